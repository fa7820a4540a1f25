namespace Vornhollow.Game;

/// <summary>Shows the boss of an arena while a party gathers against him.</summary>
public class BossBattleLobbyVC()
    : BattleLobbyVC(
        "BossBattleLobby",
        new(
            Title: "Map/BossBattleModeHeader",
            Opponent: "Map/BossBattleLobbyOpponent",
            Start: "Map/BossBattleStart",
            Searching: "Map/BossBattleLobbyLoadingOpponents",
            Ready: "Map/BossBattleLobbyLoadingReady",
            Failed: "Map/BossBattleLobbyLoadingError"
        )
    )
{
    public Widget partyRow = null!;

    public EnemyConfig randomBossConfig => Fight.enemyConfigs[0];

    public void Setup(POI poi) => Fight = BattleSetup.Boss(poi, gameController.enemyController.GetRandomBossConfig(poi.poiId), []);

    protected override IEnumerator<Wait> Search()
    {
        Fight.botConfigs = BossBattleBotConfigUtil.GenerateBotConfigs(gameController);
        yield break;
    }

    protected override void RefreshDisplay()
    {
        base.RefreshDisplay();
        enemyPreviewLabel.Text = randomBossConfig.name;
        enemyPreviewDetailsLabel.Text = EnemyEncounterStartVC.DescribeStrengths(randomBossConfig);
        partyRow.Clear();
        for (int i = 0; i < BossBattleBotConfigUtil.MaxBots; i++)
        {
            var seat = ScreenLoader.Load<PartySeat>();
            partyRow.Add(seat);
            seat.Show(Fight.botConfigs.ElementAtOrDefault(i));
        }
    }

    [Sample]
    private void PartyFound()
    {
        Setup(new POI { poiType = PoiType.BossBattle });
        SearchAtOnce();
    }
}
