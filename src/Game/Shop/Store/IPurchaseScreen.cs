namespace Vornhollow.Game;

/// <summary>A screen that sells in the store. It only shows how a purchase has ended: what was paid is granted and saved by then.</summary>
public interface IPurchaseScreen
{
    bool Sells(PurchaseNote purchase);

    void OnPurchaseCompleted(bool success, PurchaseNote purchase);
}
