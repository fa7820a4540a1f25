namespace Vornhollow.Game;

/// <summary>The player's eight currencies. Everybody earns and pays through here; saving afterwards is their business.</summary>
public partial class WalletController : Controller
{
    public readonly List<Currency> currencyTemplates = Table.Load<Currency>("currencies");
    public List<Currency> currencies = []; // empty until the game is loaded

    private bool applicationPaused,
        applicationFocused = true;

    /// <summary>None until the game is loaded.</summary>
    public CreatureTrackingController? Tracking { get; private set; }

    public void LoadSaveGame(WalletControllerSaveData? data)
    {
        healthAppearanceMultiplier = manaAppearanceMultiplier = 1;
        currencies = [.. currencyTemplates.Select(template => new Currency(template, gameController))];
        foreach (var record in data?.currencies ?? [])
        {
            if (record == null || GetCurrency(record.id) is not { } currency)
                continue;
            currency.balance = new SafeInt(Math.Max(0, record.balance));
            currency.regenStartTime = record.regenStartTime;
            if (currency.dynamicMaxBalance)
                currency.maxBalance = Math.Max(1, record.maxBalance);
        }
        Tracking = new CreatureTrackingController(gameController, this, data?.creatureTracking);
    }

    public void LoadDemoValues()
    {
        GetCurrency(Currency.CoinsId)!.balance = new SafeInt(14_325);
        GetCurrency(Currency.DiamondsId)!.balance = new SafeInt(420);
        RefreshAppearanceCaps();
        var health = GetCurrency(Currency.EnergyId)!;
        health.balance = new SafeInt(health.maxBalance);
    }

    public WalletControllerSaveData GetSaveData() =>
        new() { currencies = [.. currencies.Select(ToRecord)], creatureTracking = Tracking?.Session.Copy() };

    public Currency? GetCurrency(int id) => Find(currencies, id);

    public Currency? GetCurrencyTemplate(int id) => Find(currencyTemplates, id);

    public int GetBalance(int id) => GetCurrency(id)?.balance.GetValue() ?? 0;

    /// <param name="isEarned">False for what may yet be taken back; <see cref="CountAsEarned"/> follows when it is not.</param>
    public void Add(int id, int amount, bool isEarned = true)
    {
        if (GetCurrency(id) is not { } currency)
            return;

        currency.balance = new SafeInt((int)Math.Clamp((long)currency.balance.GetValue() + amount, 0, int.MaxValue));
        gameController.hudVC.OnCurrencyUpdated(currency, amount);
        if (isEarned)
            CountAsEarned(id, amount);
    }

    public void CountAsEarned(int id, int amount)
    {
        gameController.monthlyChallengesController.OnCurrencyCollected(GetCurrency(id)!, amount);
        gameController.statsController.OnCurrencyCollected(id, amount);
        gameController.analyticsController.TrackCurrencyEarned(id, amount);
    }

    public bool Subtract(int id, int amount, AnalyticsCurrencyReason reason)
    {
        if (!CanPay(id, amount))
            return false;

        Take(id, amount);
        ReportSpent(id, amount, reason);
        return true;
    }

    /// <summary>Gives back what was paid in vain. It does not count as earned.</summary>
    public void Refund(int id, int amount)
    {
        Take(id, -amount);
        gameController.hudVC.OnCurrencyUpdated(GetCurrency(id)!, amount);
    }

    /// <summary>Pays all of the amounts, by currency id, or none.</summary>
    public bool TrySubtractCosts(IReadOnlyDictionary<int, int> costs, AnalyticsCurrencyReason reason)
    {
        if (!costs.All(cost => CanPay(cost.Key, cost.Value)))
            return false;

        foreach (var (id, amount) in costs)
            Take(id, amount);
        foreach (var (id, amount) in costs.Where(cost => cost.Value != 0))
            ReportSpent(id, amount, reason);
        return true;
    }

    protected override void OnFrame()
    {
        if (Tracking == null)
            return;

        RefreshAppearanceCaps();
        UpdateUsage();
        Tracking.Tick(Scene.Clock.RealFrameSeconds, !applicationPaused && applicationFocused);
        UpdateRegen();
    }

    protected override void OnPause(bool isPaused)
    {
        applicationPaused = isPaused;
        OnAttentionChanged(isPlayerAway: isPaused);
    }

    protected override void OnFocus(bool hasFocus)
    {
        applicationFocused = hasFocus;
        OnAttentionChanged(isPlayerAway: !hasFocus);
    }

    protected override void OnQuit()
    {
        if (Tracking != null)
            gameController.Save(async: false);
    }

    /// <summary>
    /// The search for creatures rests, and the game is saved: who logs off turns to another window first, and Windows may not leave time
    /// for more.
    /// </summary>
    private void OnAttentionChanged(bool isPlayerAway)
    {
        if (Tracking == null)
            return;

        Tracking.Suspend();
        if (isPlayerAway)
            gameController.Save(async: false);
    }

    private static Currency? Find(List<Currency> among, int id)
    {
        foreach (var currency in among)
            if (currency.id == id)
                return currency;
        return null;
    }

    private bool CanPay(int id, int amount) => amount >= 0 && GetCurrency(id)?.balance.GetValue() >= amount;

    private void Take(int id, int amount) => GetCurrency(id)!.balance = new SafeInt(GetBalance(id) - amount);

    private void ReportSpent(int id, int amount, AnalyticsCurrencyReason reason)
    {
        gameController.hudVC.OnCurrencyUpdated(GetCurrency(id)!, -amount);
        gameController.analyticsController.TrackCurrencySpend(id, amount, reason);
    }
}
