using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>A picture that waits in the cache to be shared. Whoever holds it releases it.</summary>
public sealed class ShareableScreenshot
{
    public const int JpegQuality = 92;
    public const string FileType = "image/jpeg";

    private SKImage? previewSprite;

    private ShareableScreenshot(string filePath) => FilePath = filePath;

    /// <summary>None once it is released.</summary>
    public string? FilePath { get; private set; }

    /// <summary>Writes the lower left part of a picture into the folder; none when that fails. It may run on a worker.</summary>
    public static ShareableScreenshot? Capture(SKImage? source, int width, int height, string name, string folder)
    {
        if (source == null || source.Width < width || source.Height < height)
        {
            Log.Error("[Screenshots] Unable to store screenshot: the captured texture is missing or too small.");
            return null;
        }

        using var pixels = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        source.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, source.Height - height);
        using var whole = pixels.PeekPixels();
        // Colours as fine as the light: gold letters on red would bleed otherwise.
        using var jpeg = whole.Encode(
            new SKJpegEncoderOptions(JpegQuality, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore)
        );
        var screenshot = new ShareableScreenshot(Path.Combine(folder, $"Vornhollow_{name}_{Guid.NewGuid():N}.jpg"));
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(screenshot.FilePath!, jpeg!.Span);
            return screenshot;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[Screenshots] Unable to store screenshot: {e.Message}");
            screenshot.Release();
            return null;
        }
    }

    /// <summary>None when the file is gone or damaged. It lasts until <see cref="ReleasePreview"/>: no widget may show it after that.</summary>
    public SKImage? GetPreviewSprite()
    {
        if (previewSprite != null || !File.Exists(FilePath))
            return previewSprite;
        try
        {
            using var encoded = SKImage.FromEncodedData(File.ReadAllBytes(FilePath) is { Length: > 0 } bytes ? bytes : [0]);
            return previewSprite = encoded?.ToRasterImage(ensurePixelData: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[Screenshots] {FilePath} could not be read: {e.Message}");
            return null;
        }
    }

    public void ReleasePreview()
    {
        previewSprite?.Dispose();
        previewSprite = null;
    }

    /// <summary>Deletes preview and file.</summary>
    public void Release()
    {
        ReleasePreview();
        try
        {
            if (File.Exists(FilePath))
                File.Delete(FilePath);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[Screenshots] Unable to remove cached screenshot: {e.Message}");
        }
        FilePath = null;
    }
}
