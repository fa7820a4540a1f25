using SkiaSharp;
using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>The texts that jump out of a fight. Only one slams into the picture at a time.</summary>
sealed class Captions : IDisposable
{
    public const float UsualSeconds = 1.25f;

    private readonly Shader shader = Shader.Load<Captions>("caption");
    private readonly Mesh square = SquareCorner.MakeSquare();
    private readonly List<Caption> captions = [];

    public void Rise(string text, SKColor colour, float size, Vector3 place, Vector2? spot = null) =>
        captions.Add(new Caption(text, colour, size, CaptionMotion.Rise, place) { Spot = spot });

    /// <param name="height">Of its middle, from the top, as a share of the picture.</param>
    public void Slam(string text, SKColor colour, float size, float height, float seconds)
    {
        EndSlam();
        captions.Add(
            new Caption(text, colour, size, CaptionMotion.Slam, default) { Spot = new Vector2(.5f, height), SlamSeconds = seconds }
        );
    }

    public void EndSlam() => Remove(caption => caption.Motion == CaptionMotion.Slam);

    public void Clear() => Remove(_ => true);

    public void Update(float seconds)
    {
        foreach (var caption in captions)
            caption.Update(seconds);
        Remove(caption => caption.IsOver);
    }

    public void Draw(RenderTarget target, in Camera camera)
    {
        foreach (var caption in captions)
        {
            caption.Describe(target, shader, camera);
            target.Draw(square, shader, DrawState.Overlay);
        }
    }

    public void Dispose()
    {
        Clear();
        square.Dispose();
        shader.Dispose();
    }

    private void Remove(Predicate<Caption> isGone)
    {
        foreach (var caption in captions)
            if (isGone(caption))
                caption.Dispose();
        captions.RemoveAll(isGone);
    }
}
