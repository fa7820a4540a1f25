using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>A guild's badge at any size: its symbol on a coloured shield with a brass rim.</summary>
public class GuildBadge : GameWidget
{
    // The shield is drawn in a square of 100.
    private static readonly SKPath shield = SKPath.ParseSvgPathData("M50 3Q68 13 91 11V46Q91 80 50 97Q9 80 9 46V11Q32 13 50 3Z");

    public Icon badgeFgImage = null!;

    private SKColor ground;

    protected override bool Paints => true;

    public void Show(int badgeIdx, int fgColorIdx, int bgColorIdx)
    {
        var guild = gameController.guildController;
        badgeFgImage.Symbol = guild.GetGuildIcon(badgeIdx);
        badgeFgImage.Color = guild.GetIconFgColor(fgColorIdx);
        if (Assign(ref ground, guild.GetIconBgColor(bgColorIdx)))
            Repaint();
    }

    public void ShowThePlayers()
    {
        var guild = gameController.guildController;
        Show(guild.activeGuildBadgeIdx, guild.activeGuildBadgeForegroundIdx, guild.activeGuildBadgeBackgroundIdx);
    }

    protected override void Paint(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(Rect.Left, Rect.Top);
        canvas.Scale(Rect.Width / 100, Rect.Height / 100);
        PaintShield(canvas, Theme.Color("brassLight"), Theme.Color("brass"), Theme.Color("brassDark"));
        canvas.Scale(.86f, .86f, 50, 49);
        PaintShield(canvas, ColorUtil.Lerp(ground, SKColors.White, .14f), ground, ColorUtil.Lerp(ground, SKColors.Black, .3f));
        canvas.Restore();
    }

    private static void PaintShield(SKCanvas canvas, params SKColor[] fromTopToFoot)
    {
        using var shading = SKShader.CreateLinearGradient(new(40, 0), new(60, 100), fromTopToFoot, SKShaderTileMode.Clamp);
        using var fill = new SKPaint { IsAntialias = true, Shader = shading };
        using var rim = new SKPaint
        {
            IsAntialias = true,
            IsStroke = true,
            StrokeWidth = 2,
            Color = Theme.Color("night"),
        };
        canvas.DrawPath(shield, fill);
        canvas.DrawPath(shield, rim);
    }

    [Sample]
    private void GoldenLion() => Show(4, 10, 0);
}
