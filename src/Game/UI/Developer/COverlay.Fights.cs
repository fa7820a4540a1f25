namespace Vornhollow.Game;

// Each kind of fight, at a point that stands on no map, in the region where the player is.
public partial class COverlay
{
    private IEnumerable<Cheat> Fights() =>
        Enum.GetValues<BattleKind>()
            .Select(kind => new Cheat(kind == BattleKind.EnemySettlement ? "Raid" : $"{kind}", () => StartFight(kind)));

    private void StartFight(BattleKind kind)
    {
        var (screens, map) = (gameController.navigationController, gameController.mapController);
        var all = gameController.enemyController.enemyConfigs;
        List<EnemyConfig> creatures = [.. Enumerable.Range(0, BattleSetup.DungeonStages).Select(_ => all[RandomUtil.Next(all.Count)])];
        var poi = new POI
        {
            gameController = gameController,
            poiId = RandomUtil.Next(1_000_000),
            poiType = TypeOf(kind),
            level = gameController.progressController.level.GetValue(),
            enemyConfig = creatures[0],
            themeConfig = map.GetMapThemeConfig(map.CurrentTheme),
        };
        screens.PopAllViewController();
        if (kind == BattleKind.Boss)
            screens.Present<BossBattleLobbyVC>(lobby => lobby.Setup(poi));
        else if (kind == BattleKind.EnemyPvp)
            screens.Present<EnemyPVPBattleLobbyVC>(lobby => lobby.Setup(poi));
        else if (kind == BattleKind.GuildCamp)
            screens.Present<GuildCampLobbyVC>(lobby => lobby.Setup(poi));
        else
            gameController.SwitchToFightMode(new BattleSetup(kind, poi, creatures, poi.level));
    }

    private static PoiType TypeOf(BattleKind kind) =>
        kind switch
        {
            BattleKind.Creature => PoiType.Enemy,
            BattleKind.SpawnPit => PoiType.SettlementSpawnPit,
            BattleKind.Boss => PoiType.BossBattle,
            _ => Enum.Parse<PoiType>($"{kind}", ignoreCase: true),
        };
}
