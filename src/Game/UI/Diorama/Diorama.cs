using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// A framed, living picture in a screen: people and things before a painted backdrop. Its screen calls <see cref="Draw"/>.
/// </summary>
public class Diorama : GameWidget
{
    public ModelView modelView = null!;

    public readonly List<Actor> actors = [];
    public readonly List<PlacedThing> things = [];
    public Camera camera;

    /// <summary>None for the tavern's walls.</summary>
    protected Vector3[]? landColours;

    private bool isDesert;

    /// <summary>Seconds for which it has been shown.</summary>
    public float Age { get; private set; }

    /// <param name="size">Metres for one unit of its model.</param>
    /// <param name="aside">Degrees it turns away from the viewer.</param>
    public static PlacedThing Place(string thing, Vector3 at, float size = 1, float aside = 0)
    {
        var found = Things.Find(thing);
        return new PlacedThing(found, at, Studio.Facing(aside), size / found.MapSize);
    }

    public void ShowLand(MapTheme? theme)
    {
        landColours = [.. ColoursOf(theme).Split(' ').Select(Palette.Hex)];
        isDesert = theme == MapTheme.UpperworldDesert;
    }

    public void Add(Townsperson person, Vector3 at, float aside, float size = 1) =>
        Add(figures => figures.Townsperson(person), at, aside, size);

    public void Add(EnemyId creature, Vector3 at, float aside, float size = 1) =>
        Add(figures => figures.Creature((int)creature), at, aside, size);

    public void Add(PlacedThing placed)
    {
        things.Add(placed);
        Prepare(placed.Thing);
    }

    /// <summary>Has a thing modelled that will be needed all of a sudden.</summary>
    public void Prepare(Thing thing) => gameController.host.Graphics?.DioramaThings.Shape(thing, FigureStore.Near);

    public void Draw(RenderTarget target)
    {
        var area = SKRectI.Round(modelView.PixelRect);
        if (gameController.host.Graphics is not { } graphics || area.Width < 1 || area.Height < 1)
            return;

        target.Clear(part: area);
        var backdrop = PrepareBackdrop(graphics);
        backdrop.Set("aspect", area.Width / (float)area.Height);
        target.Fill(backdrop, new DrawState(Blend.None, Depth.Ignore) { Viewport = area });
        if (things.Count > 0)
            graphics.DioramaThings.Draw(target, camera, things, Age, FigureStore.Near, area: area);
        if (actors.Count > 0)
            graphics.DioramaFigures.Draw(target, camera, actors, area);
    }

    protected virtual Shader PrepareBackdrop(Graphics graphics)
    {
        if (landColours == null)
            return graphics.InnBackdrop;
        graphics.LandBackdrop.Set("colours", landColours);
        graphics.LandBackdrop.Set("desert", isDesert ? 1f : 0);
        return graphics.LandBackdrop;
    }

    protected override void Update(float seconds)
    {
        Age += seconds;
        foreach (var actor in actors)
            actor.Update(seconds);
    }

    private void Add(Func<FigureStore, Actor> make, Vector3 at, float aside, float size)
    {
        if (gameController.host.Graphics == null)
            return;
        var actor = make(gameController.host.Figures);
        actor.Place = at;
        actor.Turn = Studio.Facing(aside);
        actor.Size = size;
        actors.Add(actor);
    }

    /// <summary>The sky above and below, far hills, trees, and the ground far and near.</summary>
    private static string ColoursOf(MapTheme? theme) =>
        theme switch
        {
            MapTheme.UpperworldSnow => "7fb0dc e4f0f8 b8cce4 5f8f96 f2f7fc c9dbee",
            MapTheme.UpperworldDesert => "5fb0d8 ffe6b8 e6a878 b9774e f2d08e e0ac62",
            MapTheme.Underworld => "1c1430 7a3c62 4a2a58 2e1e44 5e4a74 3a2e52",
            _ => "62aee4 e0f2e6 9cc8b0 4f9660 a6d064 6fae48",
        };
}
