using Vornhollow.Figures;

namespace Vornhollow.Desktop;

/// <summary>Endless flat grass under a fine sky, for tools that show figures without the map.</summary>
public sealed class Meadow(Host host) : IWorldView
{
    /// <summary>Metres by which a figure or a tree may reach into the picture from beside it.</summary>
    private const float Margin = 25;

    private readonly List<Actor> seenActors = [];
    private readonly List<PlacedThing> seenThings = [];
    private Shader? backdrop;
    private float age;

    public List<Actor> Actors { get; } = [];
    public List<PlacedThing> Things { get; } = [];
    public Camera Camera { get; set; }

    public void Advance(float seconds)
    {
        age += seconds;
        foreach (var actor in Actors)
            actor.Update(seconds);
    }

    public void Draw(RenderTarget target)
    {
        var graphics = host.Graphics!;
        var forward = Vector3.Normalize(Camera.Target - Camera.Position);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        float high = MathF.Tan(Camera.ViewAngle / 2),
            wide = high * target.Width / target.Height;
        backdrop ??= Shader.Load<Meadow>("meadow");
        backdrop.Set("eye", Camera.Position);
        backdrop.Set("forward", forward);
        backdrop.Set("right", right * wide);
        backdrop.Set("up", Vector3.Cross(forward, right) * high);
        target.Fill(backdrop, new DrawState(Blend.None, Depth.Ignore));

        seenActors.Clear();
        seenActors.AddRange(Actors.Where(actor => Sees(actor.Place)));
        seenThings.Clear();
        seenThings.AddRange(Things.Where(thing => Sees(thing.Place)));
        // The light comes over the camera's left shoulder wherever it looks.
        graphics.Things.Sun = graphics.Figures.Sun = Vector3.Normalize(Vector3.UnitY * .8f - right * .55f - forward * .7f);
        graphics.Things.Draw(target, Camera, seenThings, age);
        graphics.Figures.Draw(target, Camera, seenActors);

        bool Sees(Vector3 place) =>
            MathF.Abs(Vector3.Dot(place - Camera.Position, right)) < Vector3.Dot(place - Camera.Position, forward) * wide + Margin;
    }
}
