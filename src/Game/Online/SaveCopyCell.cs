namespace Vornhollow.Game;

/// <summary>One of two saves to choose from: when it was made and how far it has come.</summary>
public class SaveCopyCell : GameWidget
{
    public Label titleText = null!,
        dateLabel = null!,
        xpText = null!,
        coinsText = null!,
        gemsText = null!;
    public Button useButton = null!;

    private Action? use;

    /// <param name="lastPlayed">None for when it was saved.</param>
    public void Setup(string title, SaveCopy? copy, Action<SaveCopy> chosen, string? lastPlayed = null)
    {
        titleText.Text = title;
        dateLabel.Text = $"{StringUtil.Caption("General/Date")}{lastPlayed ?? copy?.Date ?? Texts.Get("General/Unknown")}";
        xpText.Text = Grouped(copy?.Experience);
        coinsText.Text = Grouped(copy?.GetBalance(Currency.CoinsId));
        gemsText.Text = Grouped(copy?.GetBalance(Currency.DiamondsId));
        useButton.Enabled = copy != null;
        use = copy == null ? null : () => chosen(copy);
    }

    public static string Grouped(long? number) => (number ?? 0).ToString("#,##0", NumUtil.Culture);

    private void OnUsePressed() => use?.Invoke();

    [Sample]
    private void NewGame() =>
        Setup(Texts.Get("Account/SaveConflictThisDevice"), SaveCopy.From(gameController.GatherSaveGame().ToJson()), _ => { });
}
