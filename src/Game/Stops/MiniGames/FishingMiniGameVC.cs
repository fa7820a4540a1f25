using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>Fishing: a ring grows round the float, and one tap while it is green lands the catch.</summary>
public class FishingMiniGameVC : MiniGameVC
{
    public const float RoundSeconds = 1.5f,
        SuccessRange = .7f;

    private const float LandingSeconds = 1.4f,
        LateUntil = .25f;

    /// <summary>
    /// Two nibbles count the bite in. It is heard a little before the ring turns green, as long as a hand needs to answer.
    /// </summary>
    private static readonly (float Progress, string Sound)[] beats = [(.24f, "Nibble"), (.45f, "Nibble"), (.66f, "Bite")];

    public FishingPond pond = null!;
    public Label verdictLabel = null!;
    public Particles drops = null!;

    /// <summary>Of the ring as the player last saw it, from 0 to 1.</summary>
    public float progress;

    private POI poi = null!;
    private float waited;

    public void Setup(POI poi)
    {
        this.poi = poi;
        pond.Setup(poi.themeConfig?.theme, OnCircleButtonPressed);
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("FishingMiniGameScreenOpened");
        gameController.tutorialController.TriggerId(TutorialId.FishingVc);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("FishingMiniGameScreenClosed");

    public override void DrawModels(RenderTarget target) => pond.Draw(target);

    public void OnCircleButtonPressed()
    {
        if (IsOver)
            return;

        bool isCaught = progress >= SuccessRange;
        var haul = Fishing.Strike(poi, isCaught);
        gameController.analyticsController.Track(isCaught ? "FishingMiniGameScreenCatched" : "FishingMiniGameScreenFailed");
        EndWith(RewardsVC.Create(gameController, haul, Texts.Get(isCaught ? "Map/FishingSuccess" : "Map/FishingFailed")), LandingSeconds);
        ShowStrike(isCaught, haul);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (!IsOver && !gameController.tutorialController.IsVisible())
            Wait(seconds);
        pond.Show(progress, IsOver ? SinceEnd : null);
    }

    private void Wait(float seconds)
    {
        float before = progress;
        waited += seconds;
        progress = waited % RoundSeconds / RoundSeconds;
        foreach (var (at, sound) in beats)
            if (before < at && at <= progress)
                gameController.sfxController.Play(sound);
    }

    private void ShowStrike(bool isCaught, Bundle haul)
    {
        gameController.sfxController.PlayFishingRod();
        gameController.sfxController.Play(isCaught ? "Splash" : "Miss");
        pond.Land(haul.bundleEntries is [var first, ..] ? Goods.Find(first.objectId) : null);
        drops.Count = isCaught ? 26 : 8;
        drops.Burst();

        bool isLate = waited > RoundSeconds && progress < LateUntil;
        verdictLabel.Text = Texts.Get(
            isCaught ? "Map/FishingSuccess"
            : isLate ? "Map/FishingTooLate"
            : "Map/FishingTooEarly"
        );
        verdictLabel.Color = Theme.Color(isCaught ? "gold" : "cream");
        verdictLabel.Play("pop");
    }

    [Sample]
    private void Waiting() => Setup(new POI { gameController = gameController, poiType = PoiType.WaterResource });
}
