namespace Vornhollow.Game;

/// <summary>Finds the hero of another player for a duel and shows his level beside the player's own.</summary>
public class EnemyPVPBattleLobbyVC()
    : BattleLobbyVC(
        "EnemyPVPBattleLobby",
        new(
            Title: "Map/EnemyPVPBattleModeHeader",
            Opponent: "Map/EnemyPVPBattleLobbyOpponent",
            Start: "Map/EnemyPVPBattleStart",
            Searching: "Map/EnemyPVPBattleLobbyLoadingOpponents",
            Ready: "Map/EnemyPVPBattleLobbyLoadingReady",
            Failed: "Map/EnemyPVPBattleLobbyLoadingError"
        )
    )
{
    private const int MostTries = 50;
    private const string Nobody = "?";

    public Label ownNameLabel = null!,
        ownLevelLabel = null!,
        opponentNameLabel = null!;
    public Widget opponentLevel = null!;

    public ReceivedLobbyPlayer? botConfig => Fight.enemyPvpConfigs.FirstOrDefault();

    public void Setup(POI poi) => Fight = new BattleSetup(BattleKind.EnemyPvp, poi, [], 1);

    protected override IEnumerator<Wait> Search()
    {
        for (int i = 0; i < MostTries && gameController.cachedLocalDataController.GetRandomPlayer() is { } snapshot; i++)
        {
            if (ReceivedLobbyPlayer.TryBuild(gameController, snapshot, unnamed: Nobody) is { } opponent)
            {
                Fight.enemyPvpConfigs = [opponent];
                yield break;
            }
            yield return Wait.Frame;
        }
    }

    protected override void RefreshDisplay()
    {
        base.RefreshDisplay();
        int ownLevel = gameController.progressController.level.GetValue();
        ownNameLabel.Text = StringUtil.PlayerName(gameController.characterController.playerName);
        ownLevelLabel.Text = $"{Texts.Get("General/Level")} {ownLevel}";
        enemyPreviewLabel.Text = opponentNameLabel.Text = botConfig?.name ?? Nobody;
        enemyPreviewDetailsLabel.Text = botConfig == null ? "-" : $"{Texts.Get("General/Level")} {botConfig.level}";
        // In the colours that levels have on the map.
        opponentLevel.Look = Theme.Look(
            botConfig == null ? "pill"
            : botConfig.level > ownLevel ? "levelHard"
            : botConfig.level < ownLevel ? "levelEasy"
            : "levelEqual"
        );
    }

    [Sample]
    private void Found()
    {
        gameController.progressController.level = new SafeInt(12);
        Setup(new POI { poiType = PoiType.EnemyPVP });
        SearchAtOnce();
    }

    [Sample]
    private void NobodyFound()
    {
        gameController.cachedLocalDataController.Root = "";
        Found();
    }
}
