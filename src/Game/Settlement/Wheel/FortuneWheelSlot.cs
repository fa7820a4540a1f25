using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>One painted wedge of the wheel, with the picture and the amount of its prize.</summary>
public class FortuneWheelSlot : GameWidget
{
    private static readonly string[] colours = ["D8433C", "2FA39A", "F2B53C", "3E7FD0", "4CA85E", "B83A6E", "8450C4", "E97F33"];

    public Ring wedge = null!,
        band = null!,
        flash = null!;
    public Widget prizeNode = null!,
        spoke = null!;
    public Image itemImage = null!;
    public Label amountLabel = null!;

    public WheelPrize Prize { get; private set; } = null!;

    public void Setup(WheelPrize prize, int index, int count)
    {
        Prize = prize;
        ShowWon(false);
        float width = 360f / count;
        Rotation = -width * index;
        spoke.Rotation = width / 2;
        foreach (var ring in new[] { wedge, band, flash })
            (ring.Start, ring.Sweep) = (-width / 2, width);
        wedge.Color = ColorUtil.ColorFromHex(colours[index % colours.Length]);
        band.Color = ColorUtil.Lerp(wedge.Color, SKColors.White, .24f);
        amountLabel.Text = NumUtil.Format(prize.amount);
        ResourcesUtil.LoadSpriteAsync(GetPicture(prize), itemImage);
    }

    public void ShowWon(bool hasWon)
    {
        flash.Active = hasWon;
        if (!hasWon)
            return;
        flash.Play("blink");
        prizeNode.Play("bounce");
    }

    private string? GetPicture(WheelPrize prize) =>
        prize.type switch
        {
            FortuneWheelObjectType.ITEM => ItemPictures.PathOf((ItemId)prize.id),
            FortuneWheelObjectType.COMPANION_POINTS => gameController.enemyController.GetEnemyConfig((EnemyId)prize.id)?.iconResPath,
            _ => gameController.walletController.GetCurrencyTemplate(prize.id)?.icon,
        };

    [Sample]
    private void Coins() => Setup(gameController.fortuneWheelController.slots[0], 0, 8);
}
