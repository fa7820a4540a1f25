using System.Security.Cryptography;

namespace Vornhollow.Engine;

/// <summary>
/// For files that can be made again. They are not forced onto the disk, so a power cut may leave one with its full length and
/// zeros inside; the sum at its end tells.
/// </summary>
public static class Checksum
{
    private const int Length = SHA256.HashSizeInBytes;

    public static void WriteFile(string path, ReadOnlySpan<byte> content)
    {
        using var file = File.Create(path);
        file.Write(content);
        file.Write(SHA256.HashData(content));
    }

    /// <exception cref="IOException">Also when the file is not what was written.</exception>
    public static ArraySegment<byte> ReadFile(string path)
    {
        byte[] bytes = File.ReadAllBytes(path);
        if (bytes.Length < Length || !SHA256.HashData(bytes.AsSpan(..^Length)).AsSpan().SequenceEqual(bytes.AsSpan(^Length)))
            throw new IOException("The file is damaged");
        return new(bytes, 0, bytes.Length - Length);
    }
}
