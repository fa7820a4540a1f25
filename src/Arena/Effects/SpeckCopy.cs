using System.Runtime.InteropServices;
using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>A speck as the shader sees it, 40 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly struct SpeckCopy(Vector3 place, float turn, Vector3 along, float size, Vector4 colour, Sprite sprite, float shine) : IVertex
{
    private readonly Vector4 placeAndTurn = new(place, turn),
        alongAndSize = new(along, size);
    private readonly byte red = Byte(colour.X),
        green = Byte(colour.Y),
        blue = Byte(colour.Z),
        alpha = Byte(colour.W);
    private readonly byte sprite = (byte)sprite,
        shine = Byte(shine),
        unused1 = 0,
        unused2 = 0;

    public static ReadOnlySpan<VertexPart> Parts => new[] { VertexPart.Float4, VertexPart.Float4, VertexPart.ByteUnit4, VertexPart.Byte4 };

    private static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + .5f);
}
