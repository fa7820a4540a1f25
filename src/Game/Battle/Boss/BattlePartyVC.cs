namespace Vornhollow.Game;

/// <summary>The party of a boss fight: how each fares, and who has still to act. The fight goes on behind it.</summary>
public class BattlePartyVC : ViewController
{
    public Widget playersRoot = null!;

    private readonly List<BattlePlayerCell> spawnedPlayerCells = [];
    private BossBattleState round = null!;

    public void Setup(BossBattleState state)
    {
        round = state;
        AddCell(
            StringUtil.PlayerName(gameController.characterController.playerName),
            gameController.progressController.level.GetValue(),
            gameController.abilityController.classType
        );
        spawnedPlayerCells[0].Look = Theme.Look("slipOn");
        foreach (var bot in round.botConfigs)
            AddCell(bot.Name, bot.Level, bot.Class);
        RefreshStates();
    }

    public override void OnCloseButtonPressed() => CloseWithClick();

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        RefreshStates();
    }

    private void AddCell(string name, int level, ClassType classType)
    {
        var cell = ScreenLoader.Load<BattlePlayerCell>();
        cell.Setup(name, level, classType);
        playersRoot.Add(cell);
        spawnedPlayerCells.Add(cell);
    }

    private void RefreshStates()
    {
        var health = gameController.walletController.GetCurrency(Currency.EnergyId)!;
        int left = health.balance.GetValue();
        spawnedPlayerCells[0]
            .UpdateState(
                left < 1 ? PartyState.Dead
                    : round.currentBossFightPlayerRoundReady ? PartyState.Ready
                    : PartyState.Waiting,
                left,
                health.maxBalance
            );
        foreach (var (index, bot) in round.botConfigs.Index())
            spawnedPlayerCells[index + 1].UpdateState(StateOf(bot), bot.Health, bot.MaxHealth);
    }

    private static PartyState StateOf(BotRecord bot) =>
        bot switch
        {
            { IsDead: true } => PartyState.Dead,
            { HasDroppedOut: true } => PartyState.Disconnected,
            { HasActed: true } => PartyState.Ready,
            _ => PartyState.Waiting,
        };

    [Sample]
    private void InTheMiddleOfARound()
    {
        var party = BossBattleBotConfigUtil.GenerateBotConfigs(gameController);
        party[0].HasActed = party[3].HasActed = party[4].IsDead = party[6].HasDroppedOut = true;
        party[1].Health = 62;
        party[4].Health = 0;
        Setup(new BossBattleState(gameController, party));
    }
}
