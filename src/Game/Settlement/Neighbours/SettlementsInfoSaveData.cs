namespace Vornhollow.Game;

/// <summary>Another player's settlement, and when it was last raided.</summary>
public class SettlementsInfoSaveData
{
    public BuildControllerSaveData? data;
    public int id;
    public string? owner;
    public string? ownerUid;
    public long lastWin; // server time, 0 for never
    public bool canSpawn; // false for an entry that only remembers a raid
}
