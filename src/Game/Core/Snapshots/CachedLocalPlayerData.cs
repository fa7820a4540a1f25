namespace Vornhollow.Game;

/// <summary>One of the people who come with the game: an opponent, a neighbour, a member of a guild.</summary>
public class CachedLocalPlayerData
{
    public string? playerId;
    public BuildControllerSaveData? settlement;
    public InventoryControllerSaveData? inventory;
    public int level;
    public AbilityControllerSaveData? abilities;
    public SkillControllerSaveData? skills;
    public CharacterControllerSaveData? character;
    public string? displayName;
}

/// <summary>One of the guilds that come with the game.</summary>
public class CachedLocalGuildData
{
    public string? id;
    public string? name;
    public List<string>? playerIds;
}
