namespace Vornhollow.Game;

/// <summary>Which news the player has seen, and whether he wants them shown.</summary>
public class ChangelogControllerSaveData
{
    public bool disableAutoChangeLog;
    public string? lastSeenChangelog;
    public bool wasCelebrationGiftGiven;
}
