using System.Runtime.InteropServices;
using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>A lit corner, 16 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly struct SceneryVertex(Vector3 place, Vector3 colour, float extra) : IVertex
{
    public readonly Vector3 Place = place;
    private readonly byte red = Byte(colour.X),
        green = Byte(colour.Y),
        blue = Byte(colour.Z),
        extra = Byte(extra);

    public static ReadOnlySpan<VertexPart> Parts => new[] { VertexPart.Float3, VertexPart.ByteUnit4 };

    private static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + .5f);
}
