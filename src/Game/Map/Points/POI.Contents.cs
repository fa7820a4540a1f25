namespace Vornhollow.Game;

// What waits at the point: its loot, the lock of a chest, the creatures of a dungeon, cave or wreck.
public partial class POI
{
    /// <summary>0 to 3, the same for every player.</summary>
    public int GetChestDifficulty() =>
        new MTRandom(poiId).Next(0, 100) switch
        {
            < 10 => 3,
            < 20 => 2,
            < 40 => 1,
            _ => 0,
        };

    public List<EnemyConfig> GetDungeonEnemyConfigs() =>
        [
            GetGroupMember(1, EnemyRegion.Land, EnemyQuality.Common, EnemyQuality.Rare),
            GetGroupMember(2, EnemyRegion.Land, EnemyQuality.Rare, EnemyQuality.Legendary),
            GetGroupMember(3, EnemyRegion.Land, EnemyQuality.Legendary, EnemyQuality.Epic),
        ];

    public List<EnemyConfig> GetCaveEnemyConfigs() => [GetGroupMember(1, EnemyRegion.Land), GetGroupMember(2, EnemyRegion.Land)];

    public List<EnemyConfig> GetShipEnemyConfigs() => [GetGroupMember(1, EnemyRegion.Water), GetGroupMember(2, EnemyRegion.Water)];

    public List<ItemId> GetItemRewardItemIds() => GetItemRewardItemIds(out _);

    /// <param name="companionItems">How many at the end of the list the companion has found.</param>
    public List<ItemId> GetItemRewardItemIds(out int companionItems)
    {
        var (inventory, skills) = (gameController.inventoryController, gameController.skillController);
        companionItems = gameController.enemyCollectController.RollGatheringBonus(poiType);
        int gathered = companionItems + 1;
        int mined = gathered + skills.GetAdditionalItemsFromMining(),
            foraged = gathered + skills.GetAdditionalItemsFromNaturalResources();

        return poiType switch
        {
            PoiType.MiningResource or PoiType.SettlementRockMine => Draw(mined, inventory.GetRandomMiningResourceTemplate),
            PoiType.TreeResource or PoiType.SettlementLumberField => Draw(mined, inventory.GetRandomTreeResourceTemplate),
            PoiType.NaturalResource or PoiType.SettlementFarmField => Draw(foraged, inventory.GetRandomNaturalResourceTemplate),
            PoiType.HuntingResource or PoiType.SettlementHuntingCabin => Draw(foraged, inventory.GetRandomHuntResourceTemplate),
            PoiType.WaterResource or PoiType.SettlementWaterSpot => Draw(
                gathered + skills.GetAdditionalItemsFromFishing(),
                inventory.GetRandomWaterResourceTemplate
            ),
            _ => Draw(GetLootCount(), inventory.GetRandomRewardTemplate),
        };
    }

    private int GetLootCount() =>
        poiType switch
        {
            PoiType.Chest => GetChestDifficulty() / 2 + 1,
            PoiType.Enemy or PoiType.Rescue => CarriesLootThisHour() ? 1 : 0,
            PoiType.Dungeon => 1,
            PoiType.EnemySettlement or PoiType.GuildCamp => 2,
            PoiType.BossBattle => (int)Math.Ceiling((double)gameController.configController.bossFightRewardItems),
            _ => 0,
        };

    private bool CarriesLootThisHour() =>
        new MTRandom(poiId + TimeUtil.GetServerHoursSinceEpoch(gameController)).Next(0, 100) * 0.01f
        <= gameController.balanceController.GetMissionItemChance();

    private static List<ItemId> Draw(int count, Func<Item?> pick) =>
        [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => pick()).OfType<Item>().Select(item => item.id)];

    private EnemyConfig GetGroupMember(
        int number,
        EnemyRegion region,
        EnemyQuality least = EnemyQuality.Common,
        EnemyQuality most = EnemyQuality.Epic
    )
    {
        var creatures = gameController.enemyController;
        var theme = themeConfig?.theme ?? MapTheme.UpperworldGrass;
        int playerLevel = gameController.progressController.level.GetValue();
        return creatures.GetRandomEnemyConfig(theme, playerLevel, poiId * number, region, least, most, allowWaterBased: true)
            ?? creatures.enemyConfigs[0];
    }
}
