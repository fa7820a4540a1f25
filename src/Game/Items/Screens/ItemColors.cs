using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>An item's dyes as a row of dots, and on shields and capes the coat of arms.</summary>
public class ItemColors : Widget
{
    public List<Ring> colorCircles = [];
    public Widget decal = null!;
    public Image decalImage = null!;

    public static bool ShouldShowColors(Item item) => item.color0 > 0 || item.color1 > 0 || item.color2 > 0 || item.BearsDecal;

    public void Setup(Item item)
    {
        // Where there is a coat of arms, the third dye is its colour.
        ReadOnlySpan<int> dyes = [item.color0, item.color1, item.BearsDecal ? 0 : item.color2];
        for (int i = 0; i < dyes.Length; i++)
        {
            colorCircles[i].Parent!.Active = dyes[i] > 0 && i < item.ColorCount;
            colorCircles[i].Color = GetColor(dyes[i]);
        }

        decal.Active = item.BearsDecal && item.decalId >= 0;
        decalImage.Tint = item.color2 > 0 ? GetColor(item.color2) : SKColors.Red;
        ResourcesUtil.LoadSpriteAsync(decal.Active ? ItemPictures.PathOfDecal(item.decalId) : null, decalImage);
    }

    private static SKColor GetColor(int dye) => ColorUtil.ColorFromHex(Item.GetCustomArmorColor(dye));

    [Sample]
    private void DyedShield() =>
        Setup(
            new Item
            {
                itemType = ItemType.Shield,
                color0 = 2,
                color1 = 3,
                color2 = 36,
                decalId = 4,
            }
        );
}
