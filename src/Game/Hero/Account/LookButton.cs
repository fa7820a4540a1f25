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
    public Button backButton = null!,
        nextButton = null!;

    /// <summary>Without it the button has one way to be pressed, and no arrows.</summary>
    /// <param name="step">Hears 1 for the next choice and -1 for the one before.</param>
    public Action<int>? Step
    {
        get;
        set
        {
            field = value;
            Click = nextButton.Click = () => Step?.Invoke(1);
            backButton.Click = () => Step?.Invoke(-1);
        }
    }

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
        backButton.Active = nextButton.Active = Enabled && Step != null;
    }
}
