namespace Vornhollow.Game;

// The two wheels: the abilities of the player's class and the perks of his companion.
public partial class BattleControllerHud
{
    private const float WheelSeconds = .15f,
        CardStep = 132;

    public readonly List<AbilityButton> abilityWheelButtons = [];
    public readonly List<CompanionAbilityButton> companionAbilityWheelButtons = [];
    public Button blockingOverlay = null!,
        abilitiesButton = null!,
        companionAbilitiesButton = null!;
    public Image abilitiesButtonImage = null!,
        companionAbilitiesButtonImage = null!,
        companionAbilitiesButtonImageBg = null!,
        companionAppearanceBadge = null!;
    public Widget wheelRoot = null!,
        chargesBadge = null!;
    public Label chargesBadgeText = null!;

    private bool HasAppearanceBonus => Battle.AppearanceBonus is { Eligible: true, AppearanceId: > 0 };

    public void DecreaseAbilityCooldowns() => abilityWheelButtons.ForEach(button => button.DecreaseCooldownRemaining());

    public void StartAbilityCooldown(AbilityType abilityType) => FindAbilityButton(abilityType)?.StartAbilityCooldown();

    public bool CanUseAbility(AbilityType abilityType) => FindAbilityButton(abilityType) is { IsUsable: true };

    public void OnAbilityWheelPressed() => OpenWheel(abilityWheelButtons.ConvertAll(button => button.Refresh()));

    public void OnCompanionAbilityWheelPressed()
    {
        int appearance = Battle.AppearanceBonus.AppearanceId;
        if (companionAbilityWheelButtons.Count > 0)
            OpenWheel(companionAbilityWheelButtons.ConvertAll(button => button.Refresh()));
        else
            GeneralDialogVC.ShowErrorDialog(
                SeasonalCollections.Name(appearance),
                SeasonalCollections.Perk(appearance),
                gameController,
                SeasonalCollections.Icon(appearance)
            );
    }

    public void OnAbilityPressed(Ability ability)
    {
        OnBlockingOverlayPressed();
        Battle.OnAbilityButtonPressed(ability.abilityType);
    }

    public void OnCompanionAbilityPressed(CompanionAbilityButton perkButton)
    {
        OnBlockingOverlayPressed();
        Battle.OnCompanionPerkButtonPressed(perkButton);
        RefreshCharges();
    }

    public void OnBlockingOverlayPressed()
    {
        gameController.sfxController.PlayClick();
        HideAllAbilities();
    }

    public void HideAllAbilities()
    {
        wheelRoot.Clear();
        if (blockingOverlay.Active)
            Run(MoveWheel(opens: false), nameof(MoveWheel));
    }

    private AbilityButton? FindAbilityButton(AbilityType abilityType) =>
        abilityWheelButtons.Find(button => button.ability.abilityType == abilityType);

    private void SetUpWheels()
    {
        var abilities = gameController.abilityController;
        wheelRoot.Clear();
        blockingOverlay.Active = false;
        abilityWheelButtons.Clear();
        abilityWheelButtons.AddRange(
            abilities
                .GetUnlockedActiveAbilitiesForCurrentClass(forBossBattle: Battle.Fight is { isBossBattle: true })
                .Select(ability => new AbilityButton(ability, this))
        );
        abilitiesButton.Active = abilityWheelButtons.Count > 0;
        ResourcesUtil.LoadSpriteAsync(abilities.GetCurrentClassIcon(), abilitiesButtonImage);

        // What the companion has spent stays spent through a dungeon.
        if (Battle.Fight is not { dungeonStageIdx: > 0 })
            BuildCompanionWheel();
        companionAbilitiesButton.Active =
            Battle.Fight is not { AllowsCompanion: false } && (companionAbilityWheelButtons.Count > 0 || HasAppearanceBonus);
        RefreshCharges();
    }

    private void RefreshCharges()
    {
        int charges = companionAbilityWheelButtons.Sum(button => button.UsesLeft);
        chargesBadge.Active = charges > 0;
        chargesBadgeText.Text = charges.ToString();
    }

    private void BuildCompanionWheel()
    {
        var collection = gameController.enemyCollectController;
        companionAbilityWheelButtons.Clear();
        if (collection.GetCompanionEnemyConfig() is not { } companion)
            return;

        foreach (var perk in gameController.enemyController.GetAllCompanionPerkConfigs())
            if (perk is { isActivePerk: true } && collection.GetBattleCharges(perk.id) is > 0 and int charges)
                companionAbilityWheelButtons.Add(new CompanionAbilityButton(perk, companion, charges, this));
        ResourcesUtil.LoadSpriteAsync(
            SeasonalCollections.PortraitPath(companion, collection.companionEnemyConfigVariationId),
            companionAbilitiesButtonImage
        );
        ResourcesUtil.LoadSpriteAsync(gameController.mapController.GetSpriteForEnemyConfig(companion), companionAbilitiesButtonImageBg);
        ResourcesUtil.LoadSpriteAsync(
            HasAppearanceBonus ? SeasonalCollections.Icon(Battle.AppearanceBonus.AppearanceId) : null,
            companionAppearanceBadge
        );
    }

    private void OpenWheel(List<WheelCard> cards)
    {
        gameController.sfxController.PlayClick();
        wheelRoot.Clear();
        foreach (var card in cards)
            wheelRoot.Add(card);
        blockingOverlay.Alpha = 0;
        blockingOverlay.Active = true;
        Run(MoveWheel(opens: true), nameof(MoveWheel));
    }

    /// <summary>The shade comes or goes while the cards slide up, the first of them highest.</summary>
    private IEnumerator<Wait> MoveWheel(bool opens)
    {
        float from = blockingOverlay.Alpha;
        for (float share = 0; share < 1; )
        {
            share = MathF.Min(1, share + gameController.Scene.Clock.FrameSeconds / WheelSeconds);
            blockingOverlay.Alpha = float.Lerp(from, opens ? 1 : 0, share);
            var cards = wheelRoot.Children;
            for (int i = 0; i < cards.Count; i++)
                cards[i].AnchoredPosition = new Vector2(0, (cards.Count - 1 - i) * CardStep * MathUtil.SmoothStep2(share));
            if (share < 1)
                yield return Wait.Frame;
        }
        blockingOverlay.Active = opens;
    }

    [Sample]
    private void SixCards()
    {
        FirstTurn();
        var abilities = gameController.abilityController;
        abilities.TryChooseClass(ClassType.Mage);
        var cards = abilities.GetAbilitiesForCurrentClass().FindAll(ability => ability.isActiveAbility);
        abilityWheelButtons.AddRange(cards.Select(ability => new AbilityButton(ability, this)));
        OnAbilityWheelPressed();
    }
}
