namespace Vornhollow.Game;

// What the point is good for, as finders, quest arrows and target icons ask it.
public partial class POI
{
    private (GroupDraw Draw, List<EnemyConfig> Members)? keptGroup;

    public bool IsDungeonPOI() => IsFree(PoiType.Dungeon);

    public bool IsChestPOI() => IsFree(PoiType.Chest);

    public bool IsTraderPOI() => IsFree(PoiType.Trader);

    public bool IsFishingPOI() => IsFree(PoiType.WaterResource);

    public bool IsForestPOI() => IsFree(PoiType.TreeResource);

    public bool IsMiningPOI() => IsFree(PoiType.MiningResource);

    public bool IsNaturalPOI() => IsFree(PoiType.NaturalResource);

    public bool IsHuntingPOI() => IsFree(PoiType.HuntingResource);

    public bool IsShipPOI() => IsFree(PoiType.Ship);

    public bool IsCavePOI() => IsFree(PoiType.Cave);

    public bool IsEnemyPvpPOI() => IsFree(PoiType.EnemyPVP);

    public bool IsGuildCampPOI() => IsFree(PoiType.GuildCamp);

    public bool IsBossBattlePOI() => IsFree(PoiType.BossBattle);

    public bool IsTavernPOI() => IsFree(PoiType.Tavern);

    public bool IsHealingPOI() => IsFree(PoiType.Energy) || IsFree(PoiType.LiveEventHealBuilding);

    public bool IsNpcPOI(bool includeWaitingForCooldown) =>
        poiType == PoiType.Quest && (includeWaitingForCooldown || !isWaitingForCooldown);

    public bool IsNpcPOI(int npcId) => IsFree(PoiType.Quest) && npcConfig?.id == npcId;

    public bool IsInteractionPOI() => IsFree(PoiType.Interaction);

    public bool IsInteractionPOI(InteractionId interactionId) => IsInteractionPOI() && interactionConfig?.id == interactionId;

    /// <summary>A trader who deals in this item and has sold none of it today.</summary>
    public bool IsItemPOI(Item? itemTemplate) =>
        itemTemplate != null
        && IsTraderPOI()
        && traderType == InventoryController.GetTraderTypeForItem(itemTemplate.itemType)
        && (gameController.mapController.GetTraderCooldown(poiId)?.GetBoughtAmount((int)itemTemplate.id) ?? 0) == 0;

    /// <summary>Another player's settlement that can be raided again.</summary>
    public bool IsSettlementPOI() =>
        IsFree(PoiType.EnemySettlement)
        && settlementsInfoSaveData is { data: not null } settlement
        && TimeUtil.GetTimeRemaining(settlement.lastWin + SettlementsController.RaidDelay, gameController) <= 0;

    public bool IsTreasureMapTargetPOI() =>
        IsFree(PoiType.TreasureHuntLocation)
        && gameController.challengesController.GetActiveChallengeType() == ChallengesController.ChallengeType.FindTreasure;

    public bool IsHuntingChallengeTargetPOI() =>
        gameController.challengesController.GetActiveChallengeType() == ChallengesController.ChallengeType.KillSpecificEnemy
        && HoldsCreature(gameController.challengesController.activeChallengeTarget);

    public bool IsEnemyPOI(bool includeRegular, bool includeRescues, bool includeDungeons, bool ignoreCooldown) =>
        (ignoreCooldown || !isWaitingForCooldown)
        && poiType switch
        {
            PoiType.Enemy => includeRegular,
            PoiType.Rescue => includeRescues,
            PoiType.Dungeon => includeDungeons,
            _ => false,
        };

    /// <summary>Whether this species can be met here, alone or in a group.</summary>
    /// <param name="appearanceId">Below 0 any appearance will do.</param>
    public bool IsEnemyPOI(EnemyConfig? enemyConfig, bool searchForRescue, bool ignoreCachedCooldown = false, int appearanceId = -1)
    {
        if (enemyConfig == null || isWaitingForCooldown && !ignoreCachedCooldown)
            return false;
        if (appearanceId >= 0 && appearanceId != (IsCreature ? enemyVariant : 0))
            return false;
        if (searchForRescue && poiType != PoiType.Rescue)
            return false;
        if (IsCreature)
            return this.enemyConfig?.id == enemyConfig.id;
        if (poiType == PoiType.EnemySettlement && gameController.settlementsController.IsClaimed(settlementsInfoSaveData))
            return false;
        if (GetGroup() is not { } group)
            return false;

        foreach (var member in group)
            if (member.id == enemyConfig.id)
                return true;
        return false;
    }

    public bool IsEnemyQualityPOI(EnemyQuality enemyQuality) =>
        poiType switch
        {
            PoiType.Enemy or PoiType.Rescue => enemyConfig?.enemyQuality == enemyQuality,
            PoiType.Dungeon or PoiType.EnemySettlement => GetGroup()!.Exists(member => member.enemyQuality == enemyQuality),
            _ => false,
        };

    /// <summary>A single creature, with or without a captive.</summary>
    public bool IsCreature => poiType is PoiType.Enemy or PoiType.Rescue;

    private bool IsFree(PoiType wanted) => poiType == wanted && !isWaitingForCooldown;

    private bool HoldsCreature(int enemyId, bool asRescue = false) =>
        IsEnemyPOI(gameController.enemyController.GetEnemyConfig((EnemyId)enemyId), asRescue);

    /// <summary>Searches ask thousands of points, so a group is kept until something changes that its draw depends on.</summary>
    private List<EnemyConfig>? GetGroup()
    {
        if (poiType is not (PoiType.Dungeon or PoiType.Cave or PoiType.Ship or PoiType.EnemySettlement))
            return null;

        var draw = new GroupDraw(
            poiId,
            poiType,
            themeConfig,
            TimeUtil.GetServerHoursSinceEpoch(gameController),
            gameController.enemyController.AreEpicCreaturesHunted(),
            settlementsInfoSaveData?.data?.buildings
        );
        if (keptGroup?.Draw != draw)
            keptGroup = (draw, DrawGroup());
        return keptGroup.Value.Members;
    }

    private List<EnemyConfig> DrawGroup() =>
        poiType switch
        {
            PoiType.Dungeon => GetDungeonEnemyConfigs(),
            PoiType.Cave => GetCaveEnemyConfigs(),
            PoiType.Ship => GetShipEnemyConfigs(),
            _ => gameController.settlementsController.GetEnemyConfigsInTowers(settlementsInfoSaveData),
        };

    private readonly record struct GroupDraw(
        int PoiId,
        PoiType Type,
        MapThemeConfig? Theme,
        int Hour,
        bool AreEpicsHunted,
        List<BuildingSaveData>? Buildings
    );
}
