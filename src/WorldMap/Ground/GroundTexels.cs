using System.Runtime.InteropServices;

namespace Vornhollow.WorldMap;

/// <summary>
/// A square of texels with four distances each. The graphics card takes them in one piece, which is megabytes for every tile.
/// Once it has them, only blocks with something near stay here: the rest is zeros, and the game's questions get the same answers.
/// </summary>
sealed class GroundTexels(int size)
{
    private const int Channels = 4,
        BlockSide = 8,
        BlockSize = BlockSide * BlockSide;

    private Workspace? whole = MakeEmpty(size * size * Channels);
    private int[] starts = [];
    private byte[] blocks = [];

    /// <summary>Row after row, until <see cref="Release"/>.</summary>
    public Span<byte> Whole => (whole ?? throw new InvalidOperationException("These texels were released")).Of<byte>();

    /// <summary>Four distances, 255 far inside and 0 far outside.</summary>
    public Vector4 At(int x, int y)
    {
        if (whole != null)
        {
            int at = (y * size + x) * Channels;
            var texel = whole.Of<byte>().Slice(at, Channels);
            return new Vector4(texel[0], texel[1], texel[2], texel[3]);
        }
        int block = (y / BlockSide * (size / BlockSide) + x / BlockSide) * Channels,
            inside = y % BlockSide * BlockSide + x % BlockSide;
        return new Vector4(
            blocks[starts[block] + inside],
            blocks[starts[block + 1] + inside],
            blocks[starts[block + 2] + inside],
            blocks[starts[block + 3] + inside]
        );
    }

    /// <summary>Copies what is asked for after <see cref="Release"/>. It takes some milliseconds: for workers.</summary>
    public void KeepBlocks()
    {
        var texels = MemoryMarshal.Cast<byte, uint>(Whole);
        int perSide = size / BlockSide;
        starts = new int[perSide * perSide * Channels];
        using var room = new Workspace(Whole.Length);
        var kept = room.Of<byte>();
        int length = 0;
        Span<uint> block = stackalloc uint[BlockSize];
        Span<byte> distances = stackalloc byte[BlockSize];
        for (int i = 0; i < starts.Length; i += Channels)
        {
            int corner = (i / Channels / perSide * size + i / Channels % perSide) * BlockSide;
            for (int row = 0; row < BlockSide; row++)
                texels.Slice(corner + row * size, BlockSide).CopyTo(block[(row * BlockSide)..]);
            for (int channel = 0; channel < Channels; channel++)
            {
                for (int texel = 0; texel < BlockSize; texel++)
                    distances[texel] = (byte)(block[texel] >> 8 * channel);
                if (!distances.ContainsAnyExcept((byte)0))
                    continue;
                starts[i + channel] = BlockSize + length;
                distances.CopyTo(kept[length..]);
                length += BlockSize;
            }
        }
        blocks = new byte[BlockSize + length]; // first the empty block, which all empty ones share
        kept[..length].CopyTo(blocks.AsSpan(BlockSize));
    }

    public void Release()
    {
        whole?.Dispose();
        whole = null;
    }

    private static Workspace MakeEmpty(int length)
    {
        var texels = new Workspace(length);
        texels.Of<byte>().Clear();
        return texels;
    }
}
