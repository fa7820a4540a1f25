using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>All particles in the air, drawn with one call.</summary>
sealed class Specks : IDisposable
{
    private const int Most = 3000;

    private readonly Shader shader = Shader.Load<Specks>("speck");
    private readonly Texture sheet = SpriteSheet.Paint();
    private readonly VertexBuffer<SpeckCopy> copies = new(Most);
    private readonly Mesh squares;
    private readonly Speck[] specks = new Speck[Most];
    private readonly SpeckCopy[] visible = new SpeckCopy[Most];

    public Specks() => squares = SquareCorner.MakeSquare(copies);

    public int Count { get; private set; }

    /// <summary>When the air is full, new specks are left out.</summary>
    public void Add(in Speck speck)
    {
        if (Count < Most)
            specks[Count++] = speck;
    }

    public void Clear() => Count = 0;

    public void Update(float seconds)
    {
        int kept = 0;
        for (int i = 0; i < Count; i++)
        {
            ref var speck = ref specks[i];
            speck.Age += seconds;
            if (speck.Age >= speck.Life)
                continue;
            speck.Speed = speck.Speed * MathF.Exp(-speck.Drag * seconds) - new Vector3(0, speck.Weight * seconds, 0);
            speck.Place += speck.Speed * seconds;
            speck.Turn += speck.Spin * seconds;
            specks[kept++] = speck;
        }
        Count = kept;
    }

    public void Draw(RenderTarget target, in Camera camera)
    {
        if (Count == 0)
            return;
        for (int i = 0; i < Count; i++)
            visible[i] = Show(specks[i]);
        copies.Write(visible.AsSpan(0, Count));

        var forward = Vector3.Normalize(camera.Target - camera.Position);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        shader.Set("viewProjection", camera.ViewProjection(target.Width / (float)target.Height));
        shader.Set("eye", camera.Position);
        shader.Set("right", right);
        shader.Set("up", Vector3.Cross(forward, right));
        shader.Set("sheet", sheet);
        target.Draw(squares, shader, new DrawState(Blend.Premultiplied, Depth.Test, Cull.None));
    }

    public void Dispose()
    {
        squares.Dispose();
        sheet.Dispose();
        shader.Dispose();
    }

    private static SpeckCopy Show(in Speck speck)
    {
        float share = speck.Age / speck.Life,
            strength = speck.Strength * MathF.Min(1, (1 - share) * 2.2f);
        if (speck.FadesIn)
            strength *= MathF.Min(1, share * 5);
        // Most of the growth happens at once, like a real burst.
        float size = speck.Size * float.Lerp(1, speck.Growth, 1 - (1 - share) * (1 - share));
        var colour = speck.LastColour is { } last ? Vector3.Lerp(speck.Colour, last, share) : speck.Colour;
        return new SpeckCopy(
            speck.Place,
            speck.Turn,
            speck.Speed * speck.Stretch,
            size,
            new Vector4(colour, strength),
            speck.Sprite,
            speck.Shine
        );
    }
}
