namespace Vornhollow.Game;

// What the companion adds to a fight. No perk on its wheel costs the turn, and one that would do nothing keeps its charge.
public partial class BattleController
{
    private const double PerkWindUpSeconds = .3,
        StunAttemptSeconds = 1;

    /// <summary>How often each perk on the companion's wheel can still be used. What is spent stays spent through a dungeon.</summary>
    public readonly Dictionary<CompanionPerkId, int> companionCharges = [];

    /// <summary>The companion's shield waits for the next blow.</summary>
    public bool companionShieldActivated;

    /// <summary>The companion does nothing for the rest of the fight.</summary>
    public bool companionScared;

    public bool companionStunActivated => companionPerks.StunnedTurns > 0;

    /// <summary>The mana that the companion may still restore in this encounter.</summary>
    public int RemainingCompanionMana => Math.Max(0, CompanionManaBudget - companionPerks.ManaRestored);

    private EnemyCollectController Collection => gameController.enemyCollectController;
    private EnemyId CompanionId => Collection.companionEnemyConfigId;
    private int CompanionManaBudget => Collection.GetManaBudget(CompanionId);

    /// <summary>Charges for restoring mana are worth nothing once the companion's mana is spent.</summary>
    public int GetCompanionCharges(CompanionPerkId perkId) =>
        perkId == CompanionPerkId.RestoreMana && RemainingCompanionMana == 0 ? 0 : companionCharges.GetValueOrDefault(perkId);

    public bool CanUseCompanionPerk(CompanionPerkId perkId) =>
        !companionScared
        && GetCompanionCharges(perkId) > 0
        && perkId switch
        {
            CompanionPerkId.Shield => !companionShieldActivated,
            CompanionPerkId.Stun => !companionStunActivated,
            _ => true,
        };

    public void OnCompanionPerkButtonPressed(CompanionPerkConfig perk)
    {
        if (!allowedToFight || !CanUseCompanionPerk(perk.id))
            return;
        gameController.analyticsController.Track("CompanionPerkUsed");
        if (!TryUsePerk(perk.id))
            return;

        bool isFree =
            perk.id == CompanionPerkId.Cure
            && CompanionBattlePerks.KeepCureCharge(clearedCondition: true, Collection.IsMythicCompanion, RollPercent);
        if (!isFree)
            companionCharges[perk.id]--;
        gameController.statsController.OnCompanionAbilityUsed(perk.id);
        battleControllerHud.ShowStateIcon(perk.icon, perk.name);
        if (perk.id is not (CompanionPerkId.Attack or CompanionPerkId.ChainAttack))
            battleControllerScene.ShowCompanionAtWork();
    }

    private void SetUpCompanion()
    {
        AppearanceBonus = CompanionAppearanceBonus.Capture(gameController, Fight.AllowsCompanion);
        AppearanceBonusActive = true;
        gameController.walletController.RefreshAppearanceCaps();
        companionPerks.StartEncounter(refreshCharges: Fight.dungeonStageIdx == 0);
        if (Fight.dungeonStageIdx == 0)
            ChargeCompanionPerks();
        companionShieldActivated = false;
        companionScared = false;
        if (gameController.enemyCollectController.GetCompanionEnemyConfig() is { } companion)
            gameController.monthlyChallengesController.OnCompanionUsed(companion.id);
    }

    private void EndAppearanceBonus()
    {
        AppearanceBonusActive = false;
        gameController.walletController.RefreshAppearanceCaps();
    }

    private bool TryBlockFirstStrike()
    {
        var collection = gameController.enemyCollectController;
        if (!collection.IsCompanionPerkUnlocked(CompanionPerkId.BlockFirstStrike))
            return false;
        ShowPerk(CompanionPerkId.BlockFirstStrike);
        if (collection.GetCurrentQuality(collection.GetCompanionEnemyConfig()!.id) == EnemyQuality.Mythic)
            companionPerks.OnMythicFirstStrikeBlocked();
        return true;
    }

    /// <summary>Answers the share of a blow that gets through.</summary>
    private float UseCompanionShield()
    {
        if (!companionShieldActivated)
            return 1;
        companionShieldActivated = false;
        ShowPerk(CompanionPerkId.Shield);
        return gameController.enemyCollectController.GetShieldMultiplier();
    }

    private void ShowPerk(CompanionPerkId perkId)
    {
        if (gameController.enemyController.GetCompanionPerkConfig(perkId) is { } perk)
            battleControllerHud.ShowStateIcon(perk.icon, perk.name);
    }

    private void ChargeCompanionPerks()
    {
        companionCharges.Clear();
        foreach (var perk in gameController.enemyController.GetAllCompanionPerkConfigs())
            if (perk is { isActivePerk: true } && Collection.GetBattleCharges(perk.id) is > 0 and int charges)
                companionCharges[perk.id] = charges;
    }

    private bool TryUsePerk(CompanionPerkId perkId)
    {
        switch (perkId)
        {
            case CompanionPerkId.Heal:
                return TryRestore(Health, ApplyActiveHealing(Collection.GetHealthRestoreAmount(CompanionId)));
            case CompanionPerkId.RestoreMana:
                return TryRestore(
                    Mana,
                    companionPerks.RestoreMana(Collection.GetManaRestoreAmount(CompanionId), Missing(Mana), CompanionManaBudget)
                );
            case CompanionPerkId.Cure:
                return TryCure();
            case CompanionPerkId.Shield:
                companionShieldActivated = true;
                gameController.monthlyChallengesController.OnCompanionShielded();
                return true;
            default:
                TakeTurnFromPlayer();
                Run(perkId == CompanionPerkId.Stun ? StunCoroutine() : CompanionPerkAttackCoroutine(perkId), Turn);
                return true;
        }
    }

    /// <summary>A chain strikes all at once; a single blow goes to whom the player picks.</summary>
    private IEnumerator<Wait> CompanionPerkAttackCoroutine(CompanionPerkId perkId)
    {
        bool isChain = perkId == CompanionPerkId.ChainAttack;
        if (!isChain)
            yield return PickEnemy();
        var targets = isChain ? battleEnemies.FindAll(enemy => !enemy.IsDead) : [currentBattleEnemy];

        yield return Wait.Seconds(PerkWindUpSeconds);
        yield return battleControllerScene.StrikeWithCompanion(targets, isChain);
        foreach (var target in targets)
        {
            bool isWounded = target.enemyHealthRemaining < target.enemyHealthStart;
            int damage = Collection.GetCompanionAttackDamage(perkId, gameController.mapController.darkTheme, isWounded, RandomUtil.Value);
            target.Hurt(damage);
            battleControllerScene.ShowCompanionHit(target, damage);
            gameController.statsController.OnDamageInflicted(damage);
        }
        if (TryWin(targets))
            yield break;
        yield return targets.Exists(target => target.IsDead) ? Wait.Seconds(DyingSeconds) : battleControllerScene.BlowIsOver;
        GiveTurnToPlayer();
        gameController.Save(async: true);
    }

    private IEnumerator<Wait> StunCoroutine()
    {
        yield return Wait.Seconds(StunAttemptSeconds);
        float chance = Collection.GetStunChance(CompanionId);
        bool lands = chance >= 1 || RandomUtil.Value < chance;
        if (lands)
        {
            gameController.monthlyChallengesController.OnEnemyStunned();
            int extraPercent = CompanionProgression.ExtraStunPercent(
                (int)Collection.GetCurrentQuality(CompanionId),
                Collection.GetCompanionPerkCount(CompanionPerkId.Stun)
            );
            companionPerks.Stun(extraPercent, RollPercent);
            battleControllerScene.ShowStunned(battleEnemies);
        }
        battleControllerHud.ShowStateBanner(lands ? StateImageType.Success : StateImageType.Failed);
        yield return Wait.Seconds(StunAttemptSeconds);
        GiveTurnToPlayer();
        gameController.Save(async: true);
    }
}
