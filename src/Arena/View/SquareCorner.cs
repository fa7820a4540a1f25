using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>A corner of a flat square from -1 to 1, which shaders put where they need it.</summary>
readonly record struct SquareCorner(float X, float Y) : IVertex
{
    public static ReadOnlySpan<VertexPart> Parts => new[] { VertexPart.Float2 };

    public static Mesh MakeSquare(VertexBuffer? copies = null) =>
        new(new VertexBuffer<SquareCorner>([new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)]), [0, 1, 2, 0, 2, 3], copies);
}
