namespace Vornhollow.Game;

/// <summary>One hint: a picture, a few words and a button to go on.</summary>
public class TutorialVC : ViewController
{
    private const float AimSeconds = 1.5f,
        HitSeconds = .7f,
        LargeRing = 190,
        SmallRing = 76,
        GlideDistance = 150;

    public Label titleText = null!,
        descriptionLabel = null!;
    public Widget medallion = null!,
        aimingNode = null!;
    public Icon symbolIcon = null!,
        fingerIcon = null!;
    public Ring targetRing = null!,
        movingCircle = null!;
    public Particles hitSparks = null!;
    public Button continueButton = null!;

    private CircleMovement? circle;
    private float aimTime;

    public void Setup(TutorialPage page)
    {
        titleText.Text = Texts.Get(page.titleTerm);
        // Only the welcome speaks of the streets and of walking.
        string streets = Texts.Get(gameController.host.HasInventedStreets ? "Tutorials/WelcomeInvented" : "Tutorials/WelcomeYourStreets");
        descriptionLabel.Text = Texts.Get(page.descriptionTerm, streets, WalkKeys.Letters);
        symbolIcon.Symbol = page.symbol;
        circle = page.circle;
        medallion.Active = circle == null;
        aimingNode.Active = circle != null;
    }

    public override void OnAppeared(bool newlyPresented) => gameController.analyticsController.Track("TutorialOpened");

    public override bool CanBeClosedByBackground() => false;

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (circle is { } movement)
            PlayAiming(movement, seconds);
    }

    /// <summary>A finger presses, the circle travels to the ring, the finger lets go: over and over.</summary>
    private void PlayAiming(CircleMovement movement, float seconds)
    {
        bool wasHeld = aimTime < AimSeconds;
        aimTime = (aimTime + seconds) % (AimSeconds + HitSeconds);
        bool isHeld = aimTime < AimSeconds;
        float way = Math.Min(aimTime / AimSeconds, 1);
        var (from, to) = movement switch
        {
            CircleMovement.Grows => (SmallRing / 2, LargeRing),
            CircleMovement.Shrinks => (LargeRing, SmallRing),
            _ => (SmallRing * 1.5f, SmallRing * 1.5f),
        };

        targetRing.SizeDelta = new Vector2(to + targetRing.Thickness);
        movingCircle.SizeDelta = new Vector2(float.Lerp(from, to, way));
        movingCircle.AnchoredPosition = new Vector2(movement == CircleMovement.Glides ? (way - 1) * GlideDistance : 0, 0);
        movingCircle.Color = Theme.Color(isHeld ? "cream" : "emerald");
        fingerIcon.LocalScale = new Vector2(isHeld ? .85f : 1.1f);
        fingerIcon.Alpha = isHeld ? 1 : .5f;
        if (wasHeld && !isHeld)
            hitSparks.Burst();
    }

    private void OnContinuePressed()
    {
        gameController.sfxController.PlayClick();
        gameController.tutorialController.HideDialog();
    }

    [Sample]
    private void Welcome() => ShowSample(TutorialId.Welcome);

    [Sample]
    private void Aiming() => ShowSample(TutorialId.BattleSphere);

    [Sample]
    private void Longest() => ShowSample(TutorialId.BuildVc);

    private void ShowSample(TutorialId id) => Setup(Table.Load<TutorialPage>("tutorials").First(page => page.id == id));
}
