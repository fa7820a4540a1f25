namespace Vornhollow.Game;

// The two ways to a stronger companion: a level, and a rarity.
public partial class CollectedEnemyDetailsVC
{
    public CompanionOfferButton levelUpButton = null!,
        promotionButton = null!;
    public Particles sparks = null!;

    private string TrainingTitle =>
        Collection.GetTrainingPointsCost(enemyId) > 0 ? CompanionText.Get("Train") : Texts.Get("General/LevelUp");

    private void RefreshOffers(EnemyQuality quality)
    {
        levelUpButton.Active = Collection.IsUnlocked(enemyId);
        levelUpButton.Setup(
            TrainingTitle,
            Collection.CanTrain(enemyId),
            Collection.GetOwnedLevelUpPrice(enemyId),
            Currency.TrainingPointsId,
            Collection.GetTrainingPointsCost(enemyId)
        );

        int neededLevel = CompanionProgression.PromotionLevel((int)quality);
        promotionButton.Active = levelUpButton.Active && quality < EnemyQuality.Mythic;
        promotionButton.Setup(
            CompanionText.Get("Upgrade"),
            Collection.CanPromote(enemyId),
            CompanionProgression.PromotionCoins(Info.level),
            Currency.CompanionEssenceId,
            CompanionProgression.PromotionEssence((int)quality),
            Info.level < neededLevel ? CompanionText.Get("RequiresLevel", neededLevel) : null
        );
    }

    private void OnLevelUpButtonPressed()
    {
        var quality = Collection.GetCurrentQuality(enemyId);
        int level = Info.level,
            points = Collection.GetTrainingPointsCost(enemyId),
            coins = Collection.GetOwnedLevelUpPrice(enemyId);
        Confirm(
            TrainingTitle,
            Texts.Highlight("Enemies/CompanionsLevelUpConfirm", Creature.name),
            () =>
            {
                if (!Collection.TryTrain(enemyId, level, quality, points, coins, out var heroLevelUp))
                    return;
                Celebrate();
                RewardsVC.PresentLevelUp(gameController, heroLevelUp);
            }
        );
    }

    private void OnPromotionButtonPressed()
    {
        var (level, quality) = (Info.level, Collection.GetCurrentQuality(enemyId));
        Confirm(
            CompanionText.Get("Upgrade"),
            CompanionText.Get("PromotionConfirm", Creature.name),
            () =>
            {
                if (Collection.TryPromote(enemyId, level, quality))
                    Celebrate();
            }
        );
    }

    private void Confirm(string title, string question, Action onYes)
    {
        gameController.sfxController.PlayClick();
        string portrait = SeasonalCollections.PortraitPath(Creature, selectedAppearance);
        GeneralDialogVC.Ask(gameController, title, question, onYes, portrait).iconImage.Look = Creature.GetLandLook();
    }

    private void Celebrate()
    {
        gameController.sfxController.PlaySuccess();
        sparks.Burst();
        stage.ShowOff();
        RefreshLevelInfo();
    }
}
