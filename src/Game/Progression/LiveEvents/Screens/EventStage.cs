using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The living picture on top of an event's screen: the things and creatures of its theme, and the time that is left.</summary>
public class EventStage : Diorama
{
    private const float ViewAngle = .4f,
        SeenWidth = 5.7f,
        CreatureHeight = 1.15f,
        OpeningSeconds = .9f;

    /// <summary>Where a theme's things stand, in their order, and the room that each may fill.</summary>
    private static readonly (Vector3 At, float Width, float Height, float Aside)[] places =
    [
        (new(0, 0, 1), 2.7f, 2.15f, 8),
        (new(-2.6f, 0, 2), 1.7f, 2.1f, 16),
        (new(2.6f, 0, 2), 1.7f, 2.1f, -16),
        (new(-2.3f, 0, -.7f), .7f, .7f, 14),
        (new(2.3f, 0, -.7f), .7f, .7f, -14),
    ];

    public Particles sparks = null!;
    public Widget expirePlate = null!;
    public Label expireLabel = null!;

    private LiveEventTheme? theme;
    private float sinceOpening = -1;

    /// <summary>A present stands in front of it all.</summary>
    public bool HasParcel { get; set; }

    /// <summary>The parcel hops, because it may be opened.</summary>
    public bool IsParcelReady { get; set; }

    public bool IsParcelOpen => sinceOpening >= OpeningSeconds;

    public void Setup(LiveEventTheme theme)
    {
        this.theme = theme;
        landColours = [.. theme.headerColours.Split(' ').Select(Palette.Hex)];
        (sparks.Symbol, sparks.Color, sparks.Shade) = (theme.symbol, Theme.Color(theme.color), Theme.Color(theme.shade));
        actors.Clear();
        if (gameController.host.Graphics == null)
            return;
        if (HasParcel)
        {
            Prepare(Things.Find("Parcel"));
            Prepare(Things.Find("Parcel lid"));
        }
        foreach (var (index, id) in theme.headerCreatures.Index())
        {
            var creature = gameController
                .enemyController.GetEnemyConfig(id)!
                .CreateActor(gameController.host.Figures, theme.headerAppearance);
            float side = index == 0 ? -1 : 1;
            creature.Place = new Vector3(side * 1.45f, 0, -.6f);
            creature.Turn = Studio.Facing(side * -24);
            actors.Add(creature);
        }
    }

    public void OpenParcel()
    {
        sinceOpening = 0;
        Cheer();
    }

    public void Cheer()
    {
        sparks.Burst();
        actors.ForEach(creature => creature.Play(Motion.Attack1));
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (sinceOpening >= 0)
            sinceOpening += seconds;
        if (theme == null || gameController.host.Graphics is not { } graphics)
            return;

        things.Clear();
        for (int i = 0; i < theme.headerThings.Count; i++)
        {
            var (at, width, height, aside) = places[i];
            if (
                graphics.DioramaThings.Shape(Things.Find(theme.headerThings[i]), FigureStore.Near)
                is not { IsReady: true, Shape: var shape }
            )
                continue;
            things.Add(Place(theme.headerThings[i], at, MathF.Min(width / (shape.Max.X - shape.Min.X), height / shape.Max.Y), aside));
        }
        foreach (var creature in actors)
            if (creature.IsReady)
                creature.Size = MapCreature.SizeFor(creature, CreatureHeight);
        if (HasParcel)
            PlaceParcel();
        Frame();
    }

    private void PlaceParcel()
    {
        const float size = 1.15f;
        float open = Math.Clamp(sinceOpening / OpeningSeconds, 0, 1),
            hop = IsParcelReady && sinceOpening < 0 ? MathF.Max(0, MathF.Sin(Age * 5)) : 0,
            roll = hop * 7 * MathF.Sin(Age * 20);
        var foot = new Vector3(0, hop * .22f, -2.1f);
        var flight = new Vector3(open * .9f, MathF.Sin(open * 2.2f) * 1.3f, 0);
        things.Add(Place("Parcel", foot, size, aside: 24) with { Roll = roll });
        things.Add(Place("Parcel lid", foot + flight, size, aside: 24 + open * 90) with { Roll = roll + open * 25 });
    }

    /// <summary>Always equally wide; a higher picture shows more sky and ground.</summary>
    private void Frame()
    {
        float seenHeight = SeenWidth * Size.Y / MathF.Max(Size.X, 1),
            lookDown = HasParcel ? .2f : .12f;
        var middle = Vector3.UnitY * seenHeight * (HasParcel ? .22f : .34f);
        var back = new Vector3(0, MathF.Sin(lookDown), -MathF.Cos(lookDown));
        camera = new Camera(middle + back * seenHeight / 2 / MathF.Tan(ViewAngle / 2), middle, ViewAngle);
    }
}
