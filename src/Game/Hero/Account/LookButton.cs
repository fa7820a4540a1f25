using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>One feature in the editor of looks: its name, and beside it the colour or a symbol with the number that is chosen.</summary>
public class LookButton : Button
{
    public Label captionLabel = null!,
        numberLabel = null!;
    public Widget mark = null!;
    public Icon symbolIcon = null!;
    public Ring swatch = null!;

    public void ShowColour(string caption, string hex)
    {
        Show(caption, "");
        swatch.Active = true;
        swatch.Color = SKColor.Parse(hex);
    }

    /// <param name="choice">Counted from 0; -1 is none.</param>
    public void Show(string caption, string symbol, int? choice = null)
    {
        captionLabel.Text = caption;
        symbolIcon.Symbol = symbol;
        numberLabel.Text = choice switch
        {
            null => "",
            < 0 => "–",
            _ => NumUtil.Format(choice.Value + 1),
        };
        swatch.Active = false;
    }
}
