namespace Vornhollow.Game;

// A boss fight: the round's clock and the bots' blows run beside the steps of the fight.
public partial class BattleController
{
    private const double RoundFadesSeconds = .5,
        RoundOverSeconds = 1;

    /// <summary>None in any other fight, and until everybody stands on the stage.</summary>
    public BossBattleState? bossBattleState;

    /// <summary>The player was given his turn in this round and has not finished it.</summary>
    private bool awaitsPlayer;

    public void OnBotStrikes(BotRecord bot, int damage) => Run(BotAttackCoroutine(bot, damage));

    /// <param name="bot">None for the player.</param>
    public void OnPartyAbilityUsed(BotRecord? bot, AbilityType abilityType)
    {
        battleControllerScene.ShowPartyAbility(bot, heals: abilityType == AbilityType.GroupHeal);
        if (bot != null)
            battleControllerHud.ShowPartySign(abilityType, battleControllerScene.GetHead(bot));
    }

    /// <summary>Health or mana, as much of it as fits.</summary>
    public void RestoreFromParty(int currencyId, float amount)
    {
        var bar = gameController.walletController.GetCurrency(currencyId)!;
        if ((int)MathF.Round(MathF.Min(amount, Missing(bar))) is > 0 and int gained)
            TryRestore(bar, gained);
    }

    private void AdvanceBossFight()
    {
        // The party waits for whoever reads a hint, but not for other screens.
        if (bossBattleState == null || HasEnded || gameController.hudVC.fadeTransition.transitioning || IsReadingHint)
            return;
        if (bossBattleState.CheckBossFightRoundProgress(Scene.Clock.FrameSeconds, isPlayerActing: awaitsPlayer && !allowedToFight))
            Run(OnRoundEndedDelayed(), Turn);
        battleControllerHud.UpdateBossBattleHud(bossBattleState);
    }

    private IEnumerator<Wait> OnRoundEndedDelayed()
    {
        awaitsPlayer = false;
        TakeTurnFromPlayer();
        battleControllerScene.CloseTiming();
        battleControllerHud.HideAllAbilities();
        gameController.navigationController.Find<QuickItemPickVC>()?.Close();
        yield return Wait.Seconds(RoundFadesSeconds);
        battleControllerHud.ShowStateBanner(StateImageType.RoundFinished);
        yield return Wait.Seconds(RoundOverSeconds);
        StartEnemyAttack(currentBattleEnemy, skipStartDelay: false);
    }

    private IEnumerator<Wait> BotAttackCoroutine(BotRecord bot, int damage)
    {
        var boss = currentBattleEnemy;
        yield return battleControllerScene.StrikeWithBot(bot, boss);
        if (HasEnded || boss != currentBattleEnemy)
            yield break;

        boss.Hurt(damage);
        battleControllerScene.ShowBotHit(bot, boss, damage);
        if (boss.IsDead)
            Win();
    }

    /// <summary>0 without a party or without this bonus.</summary>
    private float UsePartyBonus(AbilityType abilityType) => bossBattleState?.MarkUsedPartyBonusItem(abilityType) ?? 0;
}
