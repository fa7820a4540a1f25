namespace Vornhollow.Game;

/// <summary>One collected species, alive: its level and perks, and the buttons that train it and take it along.</summary>
public partial class CollectedEnemyDetailsVC : ViewController
{
    public CreatureStage stage = null!;
    public Label titleText = null!,
        rarityLabel = null!,
        levelLabel = null!,
        pointsRequiredLabel = null!,
        progressBarText = null!,
        appearanceButtonLabel = null!,
        selectButtonText = null!;
    public Button favButton = null!,
        leftButton = null!,
        rightButton = null!,
        specialButton = null!,
        selectButton = null!,
        unselectButton = null!;
    public Image progressBar = null!,
        specialButtonIcon = null!;
    public Icon favIcon = null!;
    public Widget activeCompanionImage = null!;
    public List<CompanionWalletView> wallets = [];
    public List<CollectedEnemyDetailsAbilityIcon> abilityIcons = [];

    public EnemyId enemyId;
    public int selectedAppearance;

    private CollectedEnemiesVC.Mode mode;
    private List<EnemyId> allEnemyIds = [];

    /// <summary>The settlement knows a creature only in its regular appearance.</summary>
    private bool IsForCompanion => mode is CollectedEnemiesVC.Mode.Default or CollectedEnemiesVC.Mode.EncounterStartScreen;

    private EnemyCollectController Collection => gameController.enemyCollectController;
    private EnemyConfig Creature => Collection.GetCompanionEnemyConfig(enemyId)!;
    private EnemyCollectInfo Info => Collection.GetCollectInfo(enemyId)!;

    /// <param name="allEnemyIds">The species that the arrows page through.</param>
    public void Setup(CollectedEnemiesVC.Mode mode, EnemyId enemyId, List<EnemyId> allEnemyIds)
    {
        this.mode = mode;
        this.enemyId = enemyId;
        this.allEnemyIds = allEnemyIds;
        PreviewAppearance(
            IsForCompanion && SeasonalCollections.Owns(Info, Info.preferredAppearanceId)
                ? Info.preferredAppearanceId
                : SeasonalCollections.Normal,
            allowLocked: true
        );
    }

    public override void OnWillAppear(bool newlyPresented) => RefreshLevelInfo();

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "CollectedEnemyDetailOpened");

    public override void DrawModels(RenderTarget target) => stage.Draw(target);

    public override void OnCloseButtonPressed() => CloseWithClick("CollectedEnemyDetailClosed");

    /// <param name="allowLocked">Also one that is not collected; it is shown, but cannot be chosen.</param>
    public void PreviewAppearance(int appearanceId, bool allowLocked = false)
    {
        if (appearanceId is < SeasonalCollections.Normal or > SeasonalCollections.Christmas)
            return;
        if (!allowLocked && !SeasonalCollections.Owns(Info, appearanceId))
            return;
        selectedAppearance = appearanceId;
        stage.Setup(Creature, appearanceId);
        RefreshLevelInfo();
    }

    private void RefreshLevelInfo()
    {
        var quality = Collection.GetCurrentQuality(enemyId);
        titleText.Text = Creature.name;
        rarityLabel.Text = InColourOf(quality, CompanionText.Rarity(quality));
        if (quality != Creature.enemyQuality)
            rarityLabel.Text +=
                " | " + InColourOf(Creature.enemyQuality, CompanionText.Get("Origin", CompanionText.Rarity(Creature.enemyQuality)));
        (favIcon.Color, favIcon.Shade) = Info.favorite
            ? (Theme.Color("ruby"), Theme.Color("rubyDark"))
            : (Theme.Color("cream"), Theme.Color("light"));
        leftButton.Active = rightButton.Active = allEnemyIds.Count > 1;

        specialButton.Active = IsForCompanion;
        appearanceButtonLabel.Text = SeasonalCollections.Name(selectedAppearance);
        ResourcesUtil.LoadSpriteAsync(SeasonalCollections.Icon(selectedAppearance), specialButtonIcon);

        wallets.ForEach(wallet => wallet.Refresh());
        RefreshChoice();
        RefreshProgress();
        RefreshPerks(quality);
        RefreshOffers(quality);
    }

    private void RefreshChoice()
    {
        activeCompanionImage.Active = enemyId == Collection.companionEnemyConfigId;
        unselectButton.Active =
            IsForCompanion && activeCompanionImage.Active && selectedAppearance == Collection.companionEnemyConfigVariationId;
        selectButton.Active = !unselectButton.Active && mode != CollectedEnemiesVC.Mode.SettlementCompanionDetails;
        bool guardsATower = IsForCompanion && Collection.IsOnGuard(enemyId);
        selectButton.Enabled = SeasonalCollections.Owns(Info, selectedAppearance) && !guardsATower;
        selectButtonText.Text = Texts.Get(
            mode switch
            {
                CollectedEnemiesVC.Mode.SettlementDefendTower => "Settlement/GuardTowerDescriptionSelectButton",
                CollectedEnemiesVC.Mode.SettlementSpawnPit => "Settlement/SpawnPitDescriptionSelectButton",
                _ => guardsATower ? "Settlement/InGuardTower" : "Enemies/CompanionsUse",
            }
        );
        // Who comes along already is only offered another look, which is lost without this button.
        if (IsForCompanion && activeCompanionImage.Active && !guardsATower)
            selectButtonText.Text += StringUtil.Colon + SeasonalCollections.Name(selectedAppearance);
    }

    private void RefreshProgress()
    {
        int collected = Collection.GetCollectedAmountInLevel(enemyId),
            required = Collection.GetRequiredAmount(enemyId);
        levelLabel.Text = Texts.Highlight("Hud/LevelX", $"{Info.level}");
        progressBarText.Text = $"{collected}/{required}";
        pointsRequiredLabel.Text =
            collected >= required
                ? $"<color=green>{Texts.Get("Enemies/CompanionsReadyLevelUp")}</color>"
                : Texts.Get("Enemies/CompanionsPointsNeeded", $"{required - collected}", $"{Info.level + 1}");
        CollectedEnemyCell.ShowProgress(progressBar, collected, required);
    }

    private void RefreshPerks(EnemyQuality quality)
    {
        foreach (var (slot, tile) in abilityIcons.Index())
        {
            tile.Active = slot < Creature.companionPerks.Count;
            if (!tile.Active || gameController.enemyController.GetCompanionPerkConfig(Creature.companionPerks[slot]) is not { } perk)
                continue;

            var needed = (EnemyQuality)CompanionProgression.SlotRarity(slot);
            string opensAt =
                quality < needed
                    ? InColourOf(needed, CompanionText.Rarity(needed))
                    : Texts.Get("Hud/LevelX", $"{CompanionProgression.SlotLevel(slot)}");
            tile.Setup(perk, () => OnAbilityButtonPressed(perk), opensAt, isLocked: !Collection.IsCompanionPerkUnlocked(enemyId, slot));
        }
    }

    private string InColourOf(EnemyQuality quality, string text) =>
        $"<color={ColorUtil.HexFromColor(gameController.enemyController.GetColorForQuality(quality))}>{text}</color>";

    private void OnAbilityButtonPressed(CompanionPerkConfig perk)
    {
        Click("CompanionAbilityInfoPressed");
        GeneralDialogVC.Tell(
            gameController,
            perk.name,
            Collection.GetDescription(perk.id, enemyId, Info.level, Creature.name),
            icon: perk.icon
        );
    }

    private void OnFavButtonPressed()
    {
        Click("CompanionAbilityFavPressed");
        Collection.ToggleFavorite(enemyId);
        favIcon.Play("pop");
        RefreshLevelInfo();
    }

    private void OnSpecialButtonPressed()
    {
        Click("CompanionSpecialPressed");
        CompanionAppearancePickerVC.Open(gameController, enemyId, selectedAppearance, picked => PreviewAppearance(picked));
    }

    private void OnLeftButtonPressed() => Page(Math.Max(0, allEnemyIds.IndexOf(enemyId)) + allEnemyIds.Count - 1);

    private void OnRightButtonPressed() => Page(allEnemyIds.IndexOf(enemyId) + 1);

    private void Page(int index)
    {
        Click("CollectedEnemyDetailOpened");
        Setup(mode, allEnemyIds[index % allEnemyIds.Count], allEnemyIds);
    }

    private void OnSelectButtonPressed()
    {
        if (!CollectedEnemiesVC.IsForBuilding(mode) && !(IsForCompanion && Collection.TryChooseCompanion(enemyId, selectedAppearance)))
            return;
        CloseWithClick("CompanionSelected");
        if (mode != CollectedEnemiesVC.Mode.Default)
            gameController.navigationController.Find<CollectedEnemiesVC>()?.HandOver(enemyId);
        gameController.Save(async: true);
    }

    private void OnUnselectButtonPressed()
    {
        Collection.DismissCompanion();
        CloseWithClick("CompanionUnselected");
    }
}
