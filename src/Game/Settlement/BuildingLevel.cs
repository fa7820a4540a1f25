namespace Vornhollow.Game;

/// <summary>
/// One row of buildingLevels.json: what a level is worth to each kind of building. What a row leaves out is as it stands
/// here, and so is everything at a level without a row.
/// </summary>
public class BuildingLevel : ICheckedRow
{
    public int level;

    /// <summary>How many the settlement needs before its town hall reaches this level.</summary>
    public int townHallVillagers = 1;

    /// <summary>How many live in a house.</summary>
    public int houseVillagers = 1;

    /// <summary>From one harvest to the next; at the well half of it.</summary>
    public int claimSeconds = int.MaxValue;

    /// <summary>How much more the player carries for a storehouse.</summary>
    public int storageRoom = 1;

    /// <summary>How many more items a marketplace lets him offer to his guild.</summary>
    public int marketOffers;

    public void Check(RowErrors errors)
    {
        if (level < 1)
            errors.Add($"there is no level {level}; they begin with 1");
        if (claimSeconds < 1)
            errors.Add($"level {level} would yield every {claimSeconds} seconds");
    }
}
