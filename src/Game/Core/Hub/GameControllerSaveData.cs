namespace Vornhollow.Game;

/// <summary>The hub's own part of the save.</summary>
public class GameControllerSaveData
{
    public string? lastSaveDate;
    public int gameStateVersion;
    public string? linkedEmail;
    public bool appleLinked,
        discordInviteShown;
    public int unitSystemOverride;

    /// <summary>Tells an older game which version it needs for this save.</summary>
    public string? appVersion;

    /// <summary>What time it was in the game. A start that finds an earlier one knows that a clock was wrong, and by how much.</summary>
    public long serverTime;
}
