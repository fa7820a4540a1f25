using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Vornhollow.Game;

/// <summary>
/// The packed form of cloud saves, replies and shipped people: Base64 of the length in four bytes and a gzip stream.
/// Whatever is wrong with a packed text is an <see cref="InvalidDataException"/>.
/// </summary>
public static class CompressUtil
{
    private const int LengthBytes = sizeof(int),
        LargestText = 64 << 20;

    public static string CompressString(string text) => Convert.ToBase64String(CompressStringRaw(text));

    public static byte[] CompressStringRaw(string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        var packed = new MemoryStream();
        new BinaryWriter(packed).Write(bytes.Length);
        using (var gzip = new GZipStream(packed, CompressionMode.Compress))
            gzip.Write(bytes);
        return packed.ToArray();
    }

    public static string DecompressString(string compressedText)
    {
        try
        {
            return DecompressStringRaw(Convert.FromBase64String(compressedText));
        }
        catch (FormatException e)
        {
            throw new InvalidDataException("The packed text is not Base64", e);
        }
    }

    public static string DecompressStringRaw(byte[] packed)
    {
        int length = packed.Length < LengthBytes ? -1 : BinaryPrimitives.ReadInt32LittleEndian(packed);
        if (length is < 0 or > LargestText)
            throw new InvalidDataException($"A packed text cannot have {length} bytes");

        using var gzip = new GZipStream(new MemoryStream(packed, LengthBytes, packed.Length - LengthBytes), CompressionMode.Decompress);
        byte[] bytes = new byte[length + 1]; // the one more shows a stream that goes on
        if (gzip.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) != length)
            throw new InvalidDataException($"The packed text does not have the {length} bytes it announces");
        return Encoding.UTF8.GetString(bytes, 0, length);
    }
}
