using SkiaSharp;
using Vornhollow.Engine;

namespace Vornhollow.WorldMap;

/// <summary>Words as textures, for street names and signs: painted when first seen, one a frame, and let go when long unseen.</summary>
sealed class Letterings : IDisposable
{
    private const int Height = 48,
        MostKept = 96,
        MostLetters = 48;

    private static readonly TextStyle style = new()
    {
        Font = "Changa-SemiBold",
        Size = 34,
        Color = SKColors.Yellow,
        Outline = SKColors.Lime,
        OutlineWidth = 3.5f,
    };

    private readonly Dictionary<string, (Texture Texture, int LastSeen)> kept = [];
    private int frame,
        lastPainted;

    public void NextFrame() => frame++;

    /// <summary>Red is where the letters are, green also covers their rim. None while it waits for its turn.</summary>
    /// <param name="latin">Written instead where no font has the letters of the text.</param>
    public Texture? Find(string text, string latin = "")
    {
        if (!kept.TryGetValue(text, out var entry))
        {
            if (lastPainted == frame)
                return null;
            lastPainted = frame;
            if (kept.Count == MostKept)
                Forget(kept.MinBy(pair => pair.Value.LastSeen).Key);
            string written = Array.Find([text, latin], name => TextPicture.CanWrite(name, style)) ?? "";
            entry.Texture = Paint(written.Length > MostLetters ? written[..MostLetters] : written);
        }
        kept[text] = (entry.Texture, frame);
        return entry.Texture;
    }

    public void Dispose()
    {
        foreach (var (texture, _) in kept.Values)
            texture.Dispose();
    }

    private void Forget(string text)
    {
        kept[text].Texture.Dispose();
        kept.Remove(text);
    }

    private static Texture Paint(string text)
    {
        using var bitmap = TextPicture.Paint(text, style, Height, SKColors.Black);
        var texture = new Texture(bitmap.Width, Height, filter: TextureFilter.Mipmapped);
        texture.Write<byte>(bitmap.GetPixelSpan());
        return texture;
    }
}
