namespace Vornhollow.Game;

/// <summary>
/// One thing on the map that the player can walk to and tap. Plain data: it needs no tile and no picture,
/// so a fight or a restart of the scene can keep it.
/// </summary>
public partial class POI
{
    public GameController gameController = null!;
    public MapTile? mapTile;
    public MapThemeConfig? themeConfig;
    public Vector3 position;

    /// <summary>The same for a slot of a tile day after day. It seeds every choice about the point and keys its cooldown.</summary>
    public int poiId;
    public PoiType poiType;
    public string? modelResPath; // the name of its thing; creatures and people bring their own figure
    public int level;

    public EnemyConfig? enemyConfig;
    public int enemyVariant;
    public TraderType traderType;
    public PoiNpcType questNpcType;
    public MapNpcConfig? npcConfig;
    public MapInteractionConfig? interactionConfig;
    public Building? building;
    public ExplorationConfig? explorationConfig;
    public SettlementsInfoSaveData? settlementsInfoSaveData;

    /// <summary>The region tower for which a fight here scores. A copy of the point keeps it without the tile.</summary>
    public string? RegionTowerId
    {
        get => field ?? mapTile?.RegionTowerId;
        init;
    }

    /// <summary>A building that would stand in water: it brings its own ground.</summary>
    public bool isOnIslet;

    /// <summary>Its dust is still to be shown.</summary>
    public bool isFreshlyBuilt;

    /// <summary>As of the last refresh.</summary>
    public bool isWaitingForCooldown;

    public void Setup(GameController gameController, MapTile? mapTile, int idxInTile, PoiType poiType, string? modelResPath)
    {
        this.gameController = gameController;
        this.mapTile = mapTile;
        poiId = idxInTile;
        this.poiType = poiType;
        this.modelResPath = modelResPath;
    }

    public void SetupEnemy(
        GameController gameController,
        MapTile? mapTile,
        int idxInTile,
        PoiType poiType,
        EnemyConfig? enemyConfig,
        int level,
        int enemyVariant
    )
    {
        Setup(gameController, mapTile, idxInTile, poiType, null);
        this.enemyConfig = enemyConfig;
        this.level = level;
        this.enemyVariant = enemyVariant;
    }

    public void SetupDungeon(
        GameController gameController,
        MapTile? mapTile,
        int idxInTile,
        PoiType poiType,
        int dungeonLevel,
        string? modelResPath
    )
    {
        Setup(gameController, mapTile, idxInTile, poiType, modelResPath);
        level = dungeonLevel;
    }

    public void SetupNpc(GameController gameController, MapTile? mapTile, int idxInTile, PoiType poiType, PoiNpcType questNpcType)
    {
        Setup(gameController, mapTile, idxInTile, poiType, null);
        this.questNpcType = questNpcType;
        UpdateNpc();
    }

    public void SetupInteraction(GameController gameController, MapTile? mapTile, int idxInTile, PoiType poiType)
    {
        Setup(gameController, mapTile, idxInTile, poiType, null);
        UpdateInteraction();
    }

    public void SetupBuilding(GameController gameController, MapTile? mapTile, int idxInTile, PoiType poiType, Building building)
    {
        Setup(gameController, mapTile, idxInTile, poiType, null);
        this.building = building;
    }

    public void SetupExploration(GameController gameController, MapTile? mapTile, int idxInTile, ExplorationConfig explorationConfig)
    {
        Setup(gameController, mapTile, idxInTile, PoiType.Exploration, PoiKind.Of(PoiType.Exploration)!.GetModel());
        this.explorationConfig = explorationConfig;
    }

    public void SetupTrader(
        GameController gameController,
        MapTile? mapTile,
        int idxInTile,
        PoiType poiType,
        string? modelResPath,
        TraderType traderType
    )
    {
        Setup(gameController, mapTile, idxInTile, poiType, modelResPath);
        this.traderType = traderType;
    }

    public void SetupEnemySettlement(GameController gameController, MapTile? mapTile, int idxInTile, PoiType poiType, string? modelResPath)
    {
        Setup(gameController, mapTile, idxInTile, poiType, modelResPath);
        level = gameController.progressController.level.GetValue();
        settlementsInfoSaveData = gameController.settlementsController.GetSettlementForPoi(idxInTile);
    }

    public void PlayBuildParticles() => isFreshlyBuilt = true;

    /// <summary>Picks who stands here. A quest that needs this person calls them back from a soft cooldown.</summary>
    public void UpdateNpc()
    {
        var map = gameController.mapController;
        npcConfig = gameController.npcController.GetRandomMapNpc(poiId, idToSkip: -1, questNpcType);
        if (npcConfig != null && map.EndPoiCooldowns(poiId) is { } cooldown)
        {
            if (cooldown.hardCooldown)
                npcConfig = null;
            else if (gameController.questController.GetQuestWithNpcTarget(npcConfig.id) != null)
                map.RemovePoiCooldown(poiId);
        }
        isWaitingForCooldown = map.EndPoiCooldowns(poiId) != null;
    }

    /// <summary>Picks what a quest wants used here, if that belongs to the shown world.</summary>
    public void UpdateInteraction()
    {
        var picked = gameController.interactionController.GetRandomActiveInteractionConfig(poiId);
        interactionConfig = picked?.isUnderworld == gameController.mapController.darkTheme ? picked : null;
        modelResPath = interactionConfig?.assetResPath;
    }
}
