namespace Vornhollow.Game;

/// <summary>Stands over a list that has no rows and says why: they are on their way, there are none, or they could not be fetched.</summary>
public class ListNotice : Widget
{
    public Icon spinner = null!,
        symbolIcon = null!;
    public Label textLabel = null!;
    public Button retryButton = null!;

    private Action? retry;

    public bool IsLoading => Active && spinner.Active;

    public void ShowLoading() => Show(null, "", null);

    public void ShowEmpty(string symbol, string text) => Show(symbol, text, null);

    public void ShowFailed(string text, Action retry) => Show("lightning-storm", text, retry);

    public void Hide() => Active = false;

    private void Show(string? symbol, string text, Action? retry)
    {
        Active = true;
        spinner.Active = symbol == null;
        symbolIcon.Active = textLabel.Active = symbol != null;
        symbolIcon.Symbol = symbol ?? "";
        textLabel.Text = text;
        retryButton.Active = retry != null;
        this.retry = retry;
    }

    private void OnRetryPressed()
    {
        GameController.Current.sfxController.PlayClick();
        retry?.Invoke();
    }

    [Sample]
    private void Failed() => ShowFailed(Texts.Get("Guilds/GuildsNotConnectedError"), () => { });
}
