namespace Vornhollow.Game;

// Level ring and counters, and what the controllers tell them.
public partial class Hud
{
    public LevelRing levelRing = null!;

    /// <summary>In the order of their currencies: coins, gems, health, mana.</summary>
    public List<HudCounter> counters = [];

    // Whatever arrives before the first look at the map is the save being loaded, and no news.
    private bool wasSeen;

    public void OnCurrencyUpdated(Currency? currency, int amount)
    {
        RefreshTopBar();
        if (wasSeen && currency != null)
            counters.ElementAtOrDefault(currency.id)?.Announce(amount);
    }

    public void OnExperienceUpdated(int amount)
    {
        RefreshTopBar();
        if (wasSeen && amount > 0)
            levelRing.Announce();
    }

    public void OnMaxEnergyAmountUpdated() => RefreshTopBar();

    public void OnMaxManaAmountUpdated() => RefreshTopBar();

    private void OnAccountButtonPressed()
    {
        gameController.sfxController.PlayClick();
        Screens.Present<AccountVC>();
    }

    private void RefreshTopBar()
    {
        bool atOnce = !wasSeen;
        var progress = gameController.progressController;
        levelRing.Show(progress.level.GetValue(), progress.GetCurrentLevelProgress(), atOnce);
        for (int id = 0; id < counters.Count; id++)
            if (gameController.walletController.GetCurrency(id) is { } currency)
                counters[id].Show(currency.balance.GetValue(), currency.maxBalance, atOnce);
    }

    private void LetTopBarPlay(bool isSeen)
    {
        if (isSeen && !wasSeen)
            RefreshTopBar();
        wasSeen |= isSeen;
        levelRing.IsSeen = isSeen;
        foreach (var counter in counters)
            counter.IsSeen = isSeen;
    }
}
