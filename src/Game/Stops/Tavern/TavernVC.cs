using Vornhollow.Figures;
using ChallengeType = Vornhollow.Game.ChallengesController.ChallengeType;

namespace Vornhollow.Game;

/// <summary>The innkeeper and the five services she sells for gems.</summary>
public class TavernVC : ViewController
{
    private const int HuntPrice = 25,
        ResetPrice = 50,
        BoxesPrice = 10,
        HealPrice = 25;

    public Diorama diorama = null!;
    public Label subtitleLabel = null!,
        gemsText = null!;
    public TavernServiceCell newHuntingChallengeButton = null!,
        newTreasureChallengeButton = null!,
        resetMapCreaturesButton = null!,
        playBoxesGameButton = null!,
        restoreHealthAndManaButton = null!;

    private ChallengesController Hunts => gameController.challengesController;

    private bool NeedsHealing => IsBelowFull(Currency.EnergyId) || IsBelowFull(Currency.ManaId);

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            Furnish();
        subtitleLabel.Text = Texts.Highlight("Map/TavernDescription", gameController.characterController.NameInTexts);
        gemsText.Text = NumUtil.Format(gameController.walletController.GetBalance(Currency.DiamondsId));
        newHuntingChallengeButton.Setup(
            "Map/TavernNewHuntingChallenge",
            HuntPrice,
            OnNewHuntingChallengeButtonPressed,
            "Map/TavernHuntRunning"
        );
        newTreasureChallengeButton.Setup(
            "Map/TavernNewTreasureChallenge",
            HuntPrice,
            OnNewTreasureChallengeButtonPressed,
            "Map/TavernHuntRunning"
        );
        resetMapCreaturesButton.Setup("Map/TavernResetMapCreatures", ResetPrice, OnResetMapCreaturesButtonPressed, "Map/TavernNotNeeded");
        playBoxesGameButton.Setup("Map/TavernPlayBoxesGame", BoxesPrice, OnPlayBoxesGameButtonPressed);
        restoreHealthAndManaButton.Setup(
            "Map/TavernRestoreHealthAndMana",
            HealPrice,
            OnRestoreHealthAndManaButtonPressed,
            "Map/TavernNotNeeded"
        );
        newTreasureChallengeButton.Active = GameController.loadMode == GameController.LoadMode.Default;
        RefreshOffers();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "TavernOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("TavernClosed");

    public override void DrawModels(RenderTarget target) => diorama.Draw(target);

    public void OnNewHuntingChallengeButtonPressed() =>
        Offer(
            newHuntingChallengeButton,
            AnalyticsCurrencyReason.tavern_hunt_reset,
            "NewHuntingChallenge",
            () => StartHunt<HuntingChallengeVC>(ChallengeType.KillSpecificEnemy)
        );

    public void OnNewTreasureChallengeButtonPressed() =>
        Offer(
            newTreasureChallengeButton,
            AnalyticsCurrencyReason.tavern_treasure_reset,
            "NewTreasureChallenge",
            () => StartHunt<HuntingTreasureChallengeVC>(ChallengeType.FindTreasure)
        );

    public void OnResetMapCreaturesButtonPressed() =>
        Offer(
            resetMapCreaturesButton,
            AnalyticsCurrencyReason.tavern_reset_cooldowns,
            "ResetMapCreatures",
            () =>
            {
                gameController.mapController.RemoveAllCooldowns();
                GeneralDialogVC.Tell(gameController, Texts.Get("Map/TavernTitle"), Texts.Get("Map/TavernMapResetSuccess"));
            }
        );

    public void OnPlayBoxesGameButtonPressed() =>
        Offer(
            playBoxesGameButton,
            AnalyticsCurrencyReason.tavern_game_of_boxes,
            "GameOfBoxes",
            () =>
            {
                gameController.Save(async: true);
                gameController.navigationController.Present<TavernBoxesGameVC>();
            }
        );

    public void OnRestoreHealthAndManaButtonPressed() =>
        Offer(restoreHealthAndManaButton, AnalyticsCurrencyReason.tavern_heal, "RestoreHealthAndMana", Heal)
            .SellOnlyWhile(
                () => NeedsHealing,
                () =>
                    GeneralDialogVC.Tell(
                        gameController,
                        Texts.Get("Settlement/ResourceRewardMaxHealthAndMana"),
                        Texts.Get("Settlement/ResourceRewardMaxHealthAndManaDescription")
                    )
            );

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        RefreshOffers();
    }

    private void Furnish()
    {
        diorama.camera = new Camera(new Vector3(0, 1.4f, -5), new Vector3(0, 1.05f, 0), ViewAngle: .45f);
        diorama.Add(Diorama.Place("Tap room", new Vector3(0, 0, .5f)));
        diorama.Add(Townsperson.Innkeeper, new Vector3(-.15f, 0, -.3f), aside: 8);
    }

    private void RefreshOffers()
    {
        newHuntingChallengeButton.IsOffered = newTreasureChallengeButton.IsOffered = Hunts.activeChallengeCompleted;
        resetMapCreaturesButton.IsOffered = gameController.mapController.activeCooldowns.Count > 0;
        restoreHealthAndManaButton.IsOffered = NeedsHealing;
    }

    private bool IsBelowFull(int currencyId) =>
        gameController.walletController.GetCurrency(currencyId) is { } bar && bar.balance.GetValue() < bar.maxBalance;

    private RushDialogVC Offer(TavernServiceCell service, AnalyticsCurrencyReason reason, string tag, Action serve)
    {
        gameController.sfxController.PlayClick();
        return RushDialogVC.AskForGems(
            gameController,
            Texts.Get("General/Confirm"),
            service.captionLabel.Text,
            service.Price,
            reason,
            () =>
            {
                gameController.analyticsController.Track("TavernBought", AnalyticsParameterName.tag, tag);
                serve();
            }
        );
    }

    private void StartHunt<TScreen>(ChallengeType type)
        where TScreen : HuntVC
    {
        Hunts.StartAnew(type);
        gameController.navigationController.Present<TScreen>();
    }

    private void Heal() =>
        RewardsVC.Present(
            gameController,
            Bundle.Of(gameController.mapController.GetMissingHealthAndMana()),
            Texts.Get("Settlement/ResourceRewardMaxHealthAndManaRestored"),
            checkInventorySpace: false
        );

    [Sample]
    private void Rested() { }

    [Sample]
    private void Weary()
    {
        Hunts.activeChallengeCompleted = true;
        gameController.walletController.Subtract(Currency.ManaId, 20, default);
        gameController.mapController.AddPoiCooldown(new POI());
    }
}
