namespace Vornhollow.Game;

/// <summary>A guard tower: who stands on it, and the companion points that a day on guard earns.</summary>
public class DefendTowerVC()
    : BuildingVC(
        new("DefendTowerScreenOpened", "DefendTowerScreenClosePressed", "DefendTowerScreenUpgradePressed", "DefendTowerScreenRemovePressed")
    )
{
    public Button slotButton = null!,
        claimButton = null!;
    public Widget levelUpNode = null!;
    public Label claimButtonText = null!,
        levelUpButtonText = null!,
        levelLabel = null!;

    private EnemyConfig? Guard => Settlement.GetCreature(Building);

    public void OnSlotButtonPressed()
    {
        Click("DefendTowerScreenSlotPressed");
        CollectedEnemiesVC.OpenForBuilding(
            gameController,
            CollectedEnemiesVC.Mode.SettlementDefendTower,
            Building.level,
            id => OnEnemySelected((int)id)
        );
    }

    public void OnEnemySelected(int enemyId)
    {
        Settlement.PutOnGuard(Building, enemyId);
        RefreshDisplay();
    }

    public void OnClaimButtonPressed()
    {
        Click("DefendTowerClaimPressed");
        if (Settlement.TryClaimGuardPoints(Building) is { } points)
            RewardsVC.Present(gameController, points, Texts.Get("Settlement/Building21Title"));
    }

    public void OnCompanionDetailsButtonPressed()
    {
        if (Guard is not { } guard)
            return;
        Click();
        gameController.navigationController.Present<CollectedEnemyDetailsVC>(screen =>
            screen.Setup(CollectedEnemiesVC.Mode.SettlementCompanionDetails, guard.id, [guard.id])
        );
    }

    protected override void RefreshDisplay()
    {
        long remaining = Settlement.GetGuardTimeRemaining(Building);
        descriptionLabel.Text =
            Guard != null && remaining >= 1
                ? Texts.Highlight("Settlement/GuardTowerDescription", NumUtil.FormatRemainingTimeRough(remaining, lowerByOne: true))
                : Texts.Get("Settlement/Building21Description");
        claimButton.Active = Guard != null && remaining < 1;
        claimButtonText.Text = Texts.Get("Settlement/GuardTowerClaimButton", $"{BuildController.GetClaimableCompanionPoints(Building)}");
        slotButton.Active = !claimButton.Active;
        slotButton.Look = Theme.Look(Guard == null ? "primary" : "secondary");
        RefreshLevelInfo();
    }

    private void RefreshLevelInfo()
    {
        levelUpNode.Active = Guard != null;
        if (Guard is not { } guard)
            return;
        var collection = gameController.enemyCollectController;
        int level = collection.GetLevel(guard.id);
        string points =
            $"{collection.GetCollectedAmountInLevel(guard.id)}/{collection.GetRequiredAmountForLevelUp(guard.enemyQuality, level)}";
        levelLabel.Text = $"{Texts.Get("General/Level")} <color=orange>{level}</color>\n({StringUtil.Caption("General/Points")}{points})";
        levelUpButtonText.Text = CompanionText.Get("Details");
    }

    [Sample]
    private void OnGuard() => SetupSample(BuildingId.DefendTower, 4, targetId: 0);

    [Sample]
    private void PointsAreDue()
    {
        SetupSample(BuildingId.DefendTower, 1, targetId: 12);
        Building.lastClaim = 0;
    }
}
