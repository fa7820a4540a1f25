namespace Vornhollow.Game;

// What the companion adds to a fight.
public partial class BattleController
{
    /// <summary>The companion's shield waits for the next blow.</summary>
    public bool companionShieldActivated;

    /// <summary>The companion does nothing for the rest of the fight.</summary>
    public bool companionScared;

    public bool companionStunActivated => companionPerks.StunnedTurns > 0;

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
}
