namespace Vornhollow.Game;

/// <summary>One line of the tavern's board: a service and its price, or why it cannot be had.</summary>
public class TavernServiceCell : GameWidget
{
    public Button rowButton = null!,
        priceButton = null!;
    public Icon icon = null!;
    public Label captionLabel = null!,
        reasonLabel = null!,
        priceButtonText = null!;

    private Action? pressed;

    public string Symbol { get; set; } = "";

    public int Price { get; private set; }

    public bool IsOffered
    {
        get => rowButton.Enabled;
        set
        {
            rowButton.Enabled = priceButton.Enabled = value;
            reasonLabel.Active = !value;
            icon.Alpha = value ? 1 : .45f;
        }
    }

    /// <param name="reasonTerm">Shown while it is not offered.</param>
    public void Setup(string captionTerm, int price, Action onPressed, string? reasonTerm = null)
    {
        Price = price;
        pressed = onPressed;
        icon.Symbol = Symbol;
        captionLabel.Text = Texts.Get(captionTerm);
        priceButtonText.Text = $"{price}";
        priceButton.IsOutOfReach = gameController.walletController.GetBalance(Currency.DiamondsId) < price;
        reasonLabel.Text = reasonTerm == null ? "" : Texts.Get(reasonTerm);
    }

    private void OnPressed() => pressed?.Invoke();

    [Sample]
    private void Offered()
    {
        Symbol = "rolling-dices";
        Setup("Map/TavernPlayBoxesGame", 10, () => { });
    }
}
