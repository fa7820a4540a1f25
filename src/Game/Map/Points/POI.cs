namespace Vornhollow.Game;

/// <summary>
/// One thing on the map that the player can walk to and tap. Plain data: it needs no tile and no picture,
/// so a fight or a restart of the scene can keep it.
/// </summary>
public partial class POI
{
    public GameController gameController = null!;
    public Vector3 position;

    /// <summary>The same for a slot of a tile day after day. It seeds every choice about the point and keys its cooldown.</summary>
    public int poiId;
    public PoiType poiType;
    public string? modelResPath;        // the name of its thing; creatures and people bring their own figure
    public int level;

    public EnemyConfig? enemyConfig;
    public int enemyVariant;
    public PoiNpcType questNpcType;
    public MapNpcConfig? npcConfig;
    public MapInteractionConfig? interactionConfig;
    public Building? building;
    public SettlementsInfoSaveData? settlementsInfoSaveData;

    /// <summary>As of the last refresh.</summary>
    public bool isWaitingForCooldown;
}
