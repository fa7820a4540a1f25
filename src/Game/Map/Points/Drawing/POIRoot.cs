namespace Vornhollow.Game;

/// <summary>The pin over a point of interest: its symbol on its colour, with level, seasonal badge, and a name or countdown.</summary>
public class POIRoot : GameWidget
{
    public Ring enamel = null!;
    public Icon iconImage = null!;
    public Image appearanceBadge = null!;
    public Widget pin = null!,
        checkmarkIconImage = null!,
        levelLabelBg = null!,
        caption = null!;
    public Label levelLabel = null!,
        captionText = null!;

    public void Setup(in PoiSign sign)
    {
        pin.Active = sign.Symbol != null;
        iconImage.Symbol = sign.Symbol ?? "";
        enamel.Color = sign.Colour;

        levelLabelBg.Active = sign.Level > 0;
        levelLabelBg.Look = Theme.Look(
            sign.Difficulty switch
            {
                < 0 => "levelEasy",
                0 => "levelEqual",
                _ => "levelHard",
            }
        );
        levelLabel.Text = sign.Level.ToString();

        checkmarkIconImage.Active = sign.IsChecked;
        appearanceBadge.Active = sign.Badge != null;
        appearanceBadge.Picture = sign.Badge == null ? null : gameController.host.Sprites.Get(sign.Badge);

        caption.Active = sign.Caption != null;
        captionText.Text = sign.Caption ?? "";
    }

    [Sample]
    private void Creature() =>
        Setup(
            new PoiSign("crossed-swords", PoiKind.Of(PoiType.Enemy)!.Colour)
            {
                Level = 34,
                Difficulty = 1,
                Badge = SpritePath.Icon("pumpkin-lantern", "orange"),
            }
        );

    [Sample]
    private void Explored() => Setup(new PoiSign("greek-temple", PoiKind.Of(PoiType.Exploration)!.Colour) { IsChecked = true });

    [Sample]
    private void Neighbour() =>
        Setup(new PoiSign("village", PoiKind.Of(PoiType.EnemySettlement)!.Colour) { Caption = "Wilhelmina <b>Thistledown" });

    [Sample]
    private void Ready() =>
        Setup(new PoiSign("wheat", PoiKind.Of(PoiType.NaturalResource)!.Colour) { Caption = StringUtil.Exclaim("General/Ready") });
}
