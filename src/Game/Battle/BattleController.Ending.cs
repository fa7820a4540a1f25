namespace Vornhollow.Game;

// Victory, defeat and flight. Only the first of them counts.
public partial class BattleController
{
    /// <summary>The least health a fight is begun with, and what a lost one leaves.</summary>
    public const int LeastHealth = 5;

    private const double FallSeconds = 1.1,
        CheerSeconds = 2.2,
        DefeatSeconds = 2;

    /// <summary>The fight is won, lost or left, though it may still be on the screen.</summary>
    public bool HasEnded { get; private set; } = true;

    /// <summary>The health that running away would cost now.</summary>
    public int FlightCost => Health.balance.GetValue() / 2;

    private bool AreAllEnemiesDead => battleEnemies.TrueForAll(enemy => enemy.IsDead);

    public void Win()
    {
        if (TryEnd())
            Run(AllEnemiesDiedCoroutine());
    }

    /// <summary>For testers: a victory without a blow.</summary>
    public void FellAllOpponents()
    {
        if (HasEnded)
            return;
        foreach (var enemy in battleEnemies.FindAll(enemy => !enemy.IsDead))
        {
            enemy.enemyHealthRemaining = 0;
            battleControllerScene.ShowFall(enemy);
        }
        Win();
    }

    public void Flee()
    {
        // A boss strikes on behind the question: whoever has fallen meanwhile has lost.
        if (Health.balance.GetValue() <= 0)
        {
            Lose();
            return;
        }
        if (!TryEnd())
            return;
        gameController.SwitchToMap();
        gameController.walletController.AllowRegen(true);
        gameController.walletController.Subtract(Currency.EnergyId, FlightCost, AnalyticsCurrencyReason.other);
        gameController.Save(async: true);
    }

    private void Lose()
    {
        if (TryEnd())
            Run(PlayerDiedCoroutine());
    }

    private bool TryEnd()
    {
        if (HasEnded)
            return false;
        HasEnded = true;
        Stop(Turn);
        TakeTurnFromPlayer();
        battleControllerScene.CloseTiming();
        battleControllerHud.HideControls();
        gameController.navigationController.PopAllViewController();
        EndScreenshots();
        return true;
    }

    private IEnumerator<Wait> AllEnemiesDiedCoroutine()
    {
        gameController.analyticsController.Track("BattleWin");
        // The party may finish a boss who has just felled the player.
        if (Health.balance.GetValue() <= 0)
        {
            Health.balance = new SafeInt(LeastHealth);
            battleControllerHud.UpdatePlayerHealthDisplay(animate: true);
        }
        yield return Wait.Seconds(FallSeconds);
        // No hero cheers in the room: its last picture shows the beaten creature before it turns into light.
        if (arModeEnabled)
            OnBattleEnded();
        battleControllerHud.ShowStateBanner(StateImageType.Win);
        if (!Fight.HasNextStage)
            battleControllerScene.Celebrate();
        // Whoever has seen enough taps.
        double cheerEnd = Scene.Clock.GameTime + (Fight.HasNextStage ? 1 : CheerSeconds);
        yield return Wait.Until(() => Scene.Clock.GameTime >= cheerEnd || isHeld);
        OnBattleEnded();
        yield return Run(WaitForBattleScreenshotCapturesCoroutine());

        if (!Fight.isSpawnPit && !Fight.isEnemySettlement)
            gameController.mapController.AddPoiCooldown(Fight.poi);
        foreach (var enemy in battleEnemies)
            TrackEnemyKilled(enemy);
        lastBattleWasWonInAR = arModeEnabled;
        TrackBattleFinished(success: true);
        gameController.walletController.AllowRegen(true);
        if (Fight.HasNextStage)
        {
            BeginNextStage();
            yield break;
        }

        TrackPlaceCleared();
        yield return Run(ShowOnMap(GrantReward(success: true)));
    }

    /// <summary>A dungeon shows who comes next; the guards of a raid or camp step up at once.</summary>
    private void BeginNextStage()
    {
        if (Fight.isDungeon)
            gameController.navigationController.Present<EnemyEncounterStartVC>(encounter =>
                encounter.SetupDungeon(Fight.poi, Fight.stageIdx + 1)
            );
        else
            Setup(Fight with { stageIdx = Fight.stageIdx + 1 });
    }

    private IEnumerator<Wait> PlayerDiedCoroutine()
    {
        gameController.analyticsController.Track("BattleLose");
        Health.balance = new SafeInt(LeastHealth);
        gameController.Save(async: true);
        // Nothing is pictured before the last stage, so whoever falls earlier would have an empty frame to share.
        if (Fight.HasNextStage)
            QueueBattleScreenshot(BattleScreenshotMoment.Start);
        battleControllerHud.ShowStateBanner(StateImageType.Defeated);
        gameController.sfxController.PlayStinger("Defeat");
        yield return Wait.Seconds(DefeatSeconds);
        yield return Run(WaitForBattleScreenshotCapturesCoroutine());

        TrackWeaponUsed();
        TrackBattleFinished(success: false);
        gameController.monthlyChallengesController.OnBattleLost();
        gameController.walletController.AllowRegen(true);
        yield return Run(ShowOnMap(GrantReward(success: false)));
    }

    private BattleOutcome GetOutcome(bool success) =>
        new(Fight.kind, Fight.poi, currentBattleEnemy.enemyConfig, success)
        {
            tieredEventPointsGained = success ? tieredEventPointsGained : 0,
            appearanceBonus = AppearanceBonus,
            companionRewardId = companionRewardId,
            enemyConfigs = Fight.enemyConfigs,
        };

    /// <summary>In the frame in which the fight is counted: whoever quits during the fade has both or neither.</summary>
    private RewardsVC GrantReward(bool success)
    {
        // Health and mana are refilled up to the maximum that holds on the map.
        EndAppearanceBonus();
        var outcome = GetOutcome(success);
        if (Fight.isEnemySettlement && success)
            return gameController.settlementsController.OnRaidWon(Fight.poi, outcome with { enemyConfig = null });

        var reward = ResourcesUtil.LoadGUI<RewardsVC>(gameController);
        reward.SetupEnemyReward(outcome);
        return reward;
    }

    private IEnumerator<Wait> ShowOnMap(RewardsVC reward)
    {
        gameController.SwitchToMap();
        yield return Wait.Until(() => !IsInBattle);
        gameController.navigationController.PresentViewController(reward);
    }
}
