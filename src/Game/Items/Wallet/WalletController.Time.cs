namespace Vornhollow.Game;

// What comes back with time, and what runs out with it.
public partial class WalletController
{
    public bool regenNotAllowed;

    /// <summary>The question whether to stop walking is the one screen that does not stop it.</summary>
    private bool IsMapUncovered =>
        gameController.navigationController.GetStackCount() switch
        {
            0 => true,
            1 => gameController.navigationController.GetTopMostViewController()!.vcTag == "FreeMovementStopDialog",
            _ => false,
        };

    private bool MayUsageGoOn =>
        IsMapUncovered
        && !gameController.battleNode.Active
        && GameController.loadMode is not (GameController.LoadMode.Settlement or GameController.LoadMode.EnemySettlement);

    /// <summary>Either way the running step starts anew, so the time of a fight never counts.</summary>
    public void AllowRegen(bool allowed)
    {
        regenNotAllowed = !allowed;
        foreach (var currency in currencies.Where(currency => currency.regenDuration > 0))
            currency.RestartRegen();
    }

    private void UpdateRegen()
    {
        if (regenNotAllowed || !TimeUtil.HasServerTime(gameController))
            return;

        bool hasChanged = false;
        foreach (var currency in currencies)
            if (currency.regenDuration > 0)
                hasChanged |= Regenerate(currency);
        if (hasChanged)
            gameController.Save(async: true);
    }

    /// <returns>Whether the balance has grown.</returns>
    private bool Regenerate(Currency currency)
    {
        long now = TimeUtil.GetServerUnixTime(gameController);
        if (currency.regenStartTime <= 0 || currency.regenStartTime > now)
            currency.RestartRegen();

        // A step is done once its last second is over. The clock moves on at a full balance too:
        // otherwise a night's rest would be paid out in one go after the first blow of the morning.
        long steps = Math.Max(0, now - currency.regenStartTime - 1) / currency.regenDuration;
        currency.regenStartTime += steps * currency.regenDuration;

        long missing = (long)currency.maxBalance - currency.balance.GetValue();
        if (steps == 0 || missing <= 0)
            return false;

        int gain = (int)Math.Min(steps, (missing + currency.regenAmount - 1) / currency.regenAmount) * currency.regenAmount;
        currency.balance = new SafeInt(currency.balance.GetValue() + gain);
        gameController.hudVC.OnCurrencyUpdated(currency, gain);
        return true;
    }

    private void UpdateUsage()
    {
        bool hasChanged = false;
        foreach (var currency in currencies)
        {
            if (currency.usingMode != Currency.UsingMode.Using)
                continue;
            hasChanged |= ChargeUsage(currency);
            if (!MayUsageGoOn)
                currency.SetUsage(Currency.UsingMode.Paused);
        }
        if (hasChanged)
            gameController.Save(async: true);
    }

    private bool ChargeUsage(Currency currency)
    {
        int used = (int)Math.Min(TimeUtil.GetTimeSince(currency.usageStartTime, gameController), int.MaxValue);
        if (used == 0)
            return false;

        currency.balance = new SafeInt(Math.Max(0, currency.balance.GetValue() - used));
        currency.usageStartTime += used;
        if (currency.balance.GetValue() == 0)
            currency.SetUsage(Currency.UsingMode.Paused);
        gameController.hudVC.OnCurrencyUpdated(currency, used);
        return true;
    }
}
