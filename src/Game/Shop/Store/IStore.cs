namespace Vornhollow.Game;

/// <summary>Where things are bought for money. It answers nothing at once: whatever happens is told in <see cref="Advance"/>.</summary>
public interface IStore
{
    bool IsConnected { get; }

    /// <summary>What players should know about its money; null where it is real.</summary>
    string? AboutMoney { get; }

    /// <summary>Once a frame. The store outlives a scene, so it keeps no listener.</summary>
    void Advance(float seconds, IStoreListener listener);

    void Connect();

    void FetchProducts(IReadOnlyList<ProductDefinition> products);

    /// <summary>None before the products are fetched, and for one that the store does not know.</summary>
    StoreProduct? GetProduct(string productId);

    /// <summary>Every paid order that is not confirmed is reported again, and then all that is open or owned.</summary>
    void FetchPurchases();

    /// <param name="reference">The game's own mark for this purchase. It comes back with the order.</param>
    void Purchase(string productId, string reference);

    /// <summary>Whether the store itself has this very order, paid and not yet confirmed.</summary>
    bool IsPaid(StoreOrder order);

    /// <summary>The player has what he paid for: the order is never reported again.</summary>
    void Confirm(StoreOrder order);
}

/// <summary>What a store has to tell.</summary>
public interface IStoreListener
{
    void OnStoreConnected();
    void OnStoreDisconnected(string message);
    void OnProductsFetched(int count);

    /// <param name="open">Orders that are being decided, deferred, or paid but not confirmed.</param>
    /// <param name="owned">Products that are bought once and kept.</param>
    void OnPurchasesFetched(IReadOnlyList<StoreOrder> open, IReadOnlyList<string> owned);
    void OnPurchasesFetchFailed(string message);

    /// <summary>It is paid, and waits to be granted and confirmed.</summary>
    void OnPurchasePending(StoreOrder order);

    /// <summary>It will be paid or fail later, for instance when a parent has answered.</summary>
    void OnPurchaseDeferred(StoreOrder order);
    void OnPurchaseFailed(StoreOrder order, PurchaseFailureReason reason);
}

/// <summary>A product that the game wants to sell.</summary>
public sealed record ProductDefinition(string Id, bool IsConsumable);

/// <param name="Price">As the store writes it.</param>
public sealed record StoreProduct(string Price, bool IsAvailable);

/// <summary>One purchase, as the store knows it. A store may have lost the product or the reference.</summary>
public sealed record StoreOrder(string TransactionId, string? ProductId, string? Reference);

public enum PurchaseFailureReason
{
    UserCancelled,
    PaymentDeclined,
    ProductUnavailable,
    DuplicateTransaction,
    Unknown,
}
