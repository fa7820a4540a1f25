using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The water of the fishing game with its float, rings and fish. It answers when it is pressed, not when it is let go.</summary>
public class FishingPond : Diorama
{
    private const float LeapSeconds = .55f,
        HaulSize = 2.1f;

    private static readonly (string Thing, float X, float Z, float Size)[] bank =
    [
        ("Reeds", -2.9f, 2.9f, 1.1f),
        ("Reeds", -2.2f, 3.7f, .9f),
        ("Reeds", 3, 3.1f, 1),
        ("Reeds", -2.45f, -2.9f, .8f),
        ("Boulder", 1.9f, 4.4f, .9f),
        ("Boulder", -.9f, 4.9f, .55f),
        ("Water lilies", -1.6f, -3, .5f),
        ("Water lilies", 1.5f, 3.2f, .45f),
    ];

    private PlacedThing fishingFloat;
    private Thing? haul;
    private Action? struck;
    private float progress,
        sinceStrike = -1;
    private int rounds;

    public override bool TakesPointer => true;

    public void Setup(MapTheme? theme, Action onStrike)
    {
        struck = onStrike;
        camera = new Camera(new Vector3(0, 11, -8), new Vector3(0, 0, .15f), ViewAngle: .56f);
        ShowLand(theme);
        foreach (var (thing, x, z, size) in bank)
            Add(Place(thing, new Vector3(x, 0, z), size));
        Add(Place("Jetty", default));
        Add(fishingFloat = Place("Fishing float", default));
    }

    /// <summary>What comes up on the hook.</summary>
    public void Land(Thing? thing) => haul = thing;

    /// <param name="secondsSinceStrike">None while the player waits.</param>
    public void Show(float ringProgress, float? secondsSinceStrike)
    {
        if (ringProgress < progress)
            rounds++;
        progress = ringProgress;
        sinceStrike = secondsSinceStrike ?? -1;
        things[^1] = haul == null ? Bob() : Leap(haul);
    }

    protected override void Press(Vector2 at) => struck?.Invoke();

    protected override Shader PrepareBackdrop(Graphics graphics)
    {
        var water = graphics.Pond;
        water.Set("eye", camera.Position);
        water.Set("ahead", Vector3.Normalize(camera.Target - camera.Position));
        water.Set("lens", MathF.Tan(camera.ViewAngle / 2));
        water.Set("ground", landColours.AsSpan(^2));
        water.Set("time", Age);
        water.Set("progress", progress);
        water.Set("rounds", (float)rounds);
        water.Set("biteAt", FishingMiniGameVC.SuccessRange);
        water.Set("sinceStrike", sinceStrike);
        return water;
    }

    private PlacedThing Bob()
    {
        bool isBitten = progress >= FishingMiniGameVC.SuccessRange;
        float roll = isBitten ? 24 * MathF.Sin(Age * 26) : 7 * MathF.Sin(Age * 4.2f);
        return fishingFloat with { Roll = roll, Size = isBitten ? .7f : 1 + .04f * MathF.Sin(Age * 8.4f) };
    }

    private PlacedThing Leap(Thing thing)
    {
        if (gameController.host.Graphics?.DioramaThings.Shape(thing, FigureStore.Near) is not { IsReady: true } figure)
            return fishingFloat;

        var extent = figure.Shape.Max - figure.Shape.Min;
        var middle = (figure.Shape.Max + figure.Shape.Min) / 2;
        float rise = 1 - MathF.Pow(1 - Math.Min(sinceStrike / LeapSeconds, 1), 3);
        float scale = HaulSize * (.2f + .8f * rise) / Math.Max(extent.X, Math.Max(extent.Y, extent.Z));
        var place = new Vector3(-middle.X * scale, 2.2f * rise - middle.Y * scale, -.9f * rise);
        return new PlacedThing(
            thing,
            place,
            Size: scale / thing.MapSize,
            Roll: 22 * MathF.Sin(sinceStrike * 15) * MathF.Exp(-1.6f * sinceStrike)
        );
    }
}
