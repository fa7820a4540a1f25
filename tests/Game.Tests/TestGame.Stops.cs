namespace Vornhollow.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Taps a point as a player who knows all hints, and waits until its screen stands.</summary>
    public T Visit<T>(POI poi)
        where T : ViewController
    {
        SkipTutorials();
        gameController.mapController.OnPOISelected(poi);
        Play(.2);
        return Top<T>();
    }

    public int Balance(int currencyId) => gameController.walletController.GetBalance(currencyId);

    public void SetBalance(int currencyId, int amount) =>
        gameController.walletController.GetCurrency(currencyId)!.balance = new SafeInt(amount);
}
