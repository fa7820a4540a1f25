namespace Vornhollow.Game;

/// <summary>A row of creatureQualities.json: what the quality of a species means wherever it is met.</summary>
public class CreatureQuality : ICheckedRow
{
    public EnemyQuality quality;

    /// <summary>How many lots each species of this quality has when a creature is drawn for a place.</summary>
    public int lots;

    /// <summary>On its health.</summary>
    public float health;

    /// <summary>What a defeated creature adds to the collection.</summary>
    public int fewestPoints,
        mostPoints;

    /// <summary>What the first level of a companion takes; level 2 takes four times as much, level 3 nine times.</summary>
    public int pointsForFirstLevel;

    public void Check(RowErrors errors)
    {
        if (quality is < EnemyQuality.Common or > EnemyQuality.Epic)
            errors.Add($"no species is {quality}");
        if (lots < 1 || health <= 0 || pointsForFirstLevel < 1)
            errors.Add($"{quality} needs lots, health and pointsForFirstLevel above 0");
        if (fewestPoints < 1 || mostPoints < fewestPoints)
            errors.Add($"{quality} gives {fewestPoints} to {mostPoints} points; it needs a range from 1 up");
    }
}
