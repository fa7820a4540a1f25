using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>A framed view of the person the player talks to, alive, before the land they stand in.</summary>
public class PersonStage : GameWidget
{
    private const float DefaultDialogScale = 0.9f, ChildScale = 1.15f;
    private static readonly Camera camera = new(new Vector3(0, 1.3f, -4.9f), new Vector3(0, .93f, 0), ViewAngle: .46f);

    public ModelView modelView = null!;

    private readonly List<Actor> actors = [];
    private Vector3[] landColours = [];

    public void Setup(MapNpcConfig npc, MapTheme theme)
    {
        if (gameController.host.Graphics == null) return;
        var person = gameController.host.Figures.Townsperson(npc.id);
        (person.Turn, person.Size) = (Studio.Facing(12), npc.child ? ChildScale : npc.dialogScale / DefaultDialogScale);
        actors.Clear();
        actors.Add(person);
        landColours = [.. ColoursOf(theme).Split(' ').Select(Palette.Hex)];
    }

    public void Draw(RenderTarget target)
    {
        var area = SKRectI.Round(modelView.PixelRect);
        if (gameController.host.Graphics is not { } graphics || area.Width < 1 || area.Height < 1) return;

        target.Clear(part: area);
        graphics.PersonBackdrop.Set("colours", landColours);
        graphics.PersonBackdrop.Set("aspect", area.Width / (float)area.Height);
        target.Fill(graphics.PersonBackdrop, new DrawState(Blend.None, Depth.Ignore) { Viewport = area });
        graphics.PersonRenderer.Draw(target, camera, actors, area);
    }

    protected override void Update(float seconds)
    {
        foreach (var actor in actors) actor.Update(seconds);
    }

    /// <summary>The sky above and below, far hills, trees, and the ground far and near.</summary>
    private static string ColoursOf(MapTheme theme) => theme switch
    {
        MapTheme.UpperworldSnow => "7fb0dc e4f0f8 b8cce4 5f8f96 f2f7fc c9dbee",
        MapTheme.UpperworldDesert => "5fb0d8 ffe6b8 e6a878 b9774e f2d08e e0ac62",
        MapTheme.Underworld => "1c1430 7a3c62 4a2a58 2e1e44 5e4a74 3a2e52",
        _ => "62aee4 e0f2e6 9cc8b0 4f9660 a6d064 6fae48",
    };
}

public sealed partial class Graphics
{
    public Shader PersonBackdrop => field ??= Shader.Load<PersonStage>("personBackdrop");

    /// <summary>Always in daylight, whatever the hour on the map.</summary>
    public FigureRenderer PersonRenderer => field ??= new FigureRenderer();
}
