namespace Vornhollow.Game;

// The two wheels: the abilities of the player's class and the perks of his companion.
public partial class BattleControllerHud
{
    private const float WheelSeconds = .15f,
        CardStep = 148;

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

    public void OnCompanionAbilityPressed(CompanionPerkConfig perk)
    {
        OnBlockingOverlayPressed();
        Battle.OnCompanionPerkButtonPressed(perk);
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

    private void SetUpWheels()
    {
        wheelRoot.Clear();
        blockingOverlay.Active = false;
        abilityWheelButtons.Clear();
        abilityWheelButtons.AddRange(Battle.FightAbilities.Select(ability => new AbilityButton(ability, this)));
        abilitiesButton.Active = abilityWheelButtons.Count > 0;
        ResourcesUtil.LoadSpriteAsync(gameController.abilityController.GetCurrentClassIcon(), abilitiesButtonImage);

        BuildCompanionWheel();
        companionAbilitiesButton.Active =
            Battle.Fight is not { AllowsCompanion: false } && (companionAbilityWheelButtons.Count > 0 || HasAppearanceBonus);
        RefreshCharges();
    }

    private void RefreshCharges()
    {
        int charges = companionAbilityWheelButtons.Sum(button => Battle.GetCompanionCharges(button.perk.id));
        chargesBadge.Active = charges > 0;
        chargesBadgeText.Text = charges.ToString();
    }

    private void BuildCompanionWheel()
    {
        var collection = gameController.enemyCollectController;
        companionAbilityWheelButtons.Clear();
        if (collection.GetCompanionEnemyConfig() is not { } companion)
            return;

        foreach (var perkId in Battle.companionCharges.Keys)
            if (gameController.enemyController.GetCompanionPerkConfig(perkId) is { } perk)
                companionAbilityWheelButtons.Add(new CompanionAbilityButton(perk, companion, this));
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
