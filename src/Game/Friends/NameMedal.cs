using System.Globalization;

namespace Vornhollow.Game;

/// <summary>Stands for a player in a list: the first letter of his name, on a colour that is always the same for that name.</summary>
public class NameMedal : Widget
{
    private static readonly string[] colours = ["B8433F", "C9772A", "3F9A62", "1F8F8A", "3F79C8", "8450C4", "B84A86"];

    public Ring enamel = null!;
    public Label letterLabel = null!;

    public void Setup(string name)
    {
        enamel.Color = ColorUtil.ColorFromHex(colours[new StableHash().Add(name).Low31Bits % colours.Length]);
        letterLabel.Text = StringInfo.GetNextTextElement(name).ToUpperInvariant();
    }

    [Sample]
    private void Maren() => Setup("Maren");
}
