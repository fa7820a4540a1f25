using SkiaSharp;

namespace Vornhollow.Desktop;

// What lies in front of a shared picture: a slim brass frame, and the game's name at its foot.
sealed partial class TitlePicture
{
    private static SKImage PaintOverlay(SKImage name, int height)
    {
        const float NameWidth = 212,
            Rim = 7;
        var area = SKRect.Create(ScreenshotTool.Width, height);
        using var surface = SKSurface.Create(new SKImageInfo(ScreenshotTool.Width, height));
        var canvas = surface.Canvas;

        using var dusk = new SKPaint { Shader = Downwards(height - 110, height, new(0x000B1420), new(0x900B1420)) };
        canvas.DrawRect(area, dusk);

        var opening = new SKRoundRect(SKRect.Inflate(area, -Rim, -Rim), 14);
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke };
        line.Color = new SKColor(0x70140A04);
        line.StrokeWidth = 8;
        line.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6);
        canvas.DrawRoundRect(opening, line);

        SKColor[] shine = [new(0xFFFBE6A6), new(0xFFC9953F), new(0xFFF4D68A), new(0xFFB07A30), new(0xFFE2B560)];
        using var brass = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, 0), new(area.Right, area.Bottom), shine, SKShaderTileMode.Clamp),
        };
        canvas.DrawRoundRectDifference(new SKRoundRect(area, 0), opening, brass);
        line.Color = new SKColor(0xFF3A220F);
        line.StrokeWidth = 1.5f;
        line.MaskFilter = null;
        canvas.DrawRoundRect(opening, line);
        canvas.DrawRect(SKRect.Inflate(area, -.75f, -.75f), line);

        using var ruby = new SKPaint { IsAntialias = true, Shader = Downwards(-5, 5, new(0xFFFF7A80), new(0xFF8E1B2E)) };
        foreach (float x in new[] { 15, area.Right - 15 })
        foreach (float y in new[] { 15, area.Bottom - 15 })
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(45);
            var setting = new SKRoundRect(new SKRect(-9, -9, 9, 9), 3);
            canvas.DrawRoundRect(setting, brass);
            canvas.DrawRoundRect(setting, line);
            canvas.DrawRoundRect(new SKRect(-5, -5, 5, 5), 1.5f, 1.5f, ruby);
            canvas.Restore();
        }

        float nameHeight = NameWidth * name.Height / name.Width;
        canvas.DrawImage(name, SKRect.Create(area.MidX - NameWidth / 2, height - 10 - nameHeight, NameWidth, nameHeight), Smooth);
        return surface.Snapshot();
    }
}
