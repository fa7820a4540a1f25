namespace Vornhollow.Game;

/// <summary>Where things are bought for real money. Its answers arrive on the main thread.</summary>
public interface IStore
{
    /// <summary>The price as the store writes it; none for what cannot be bought there.</summary>
    string? GetPrice(string productId);

    /// <summary>True once it is paid.</summary>
    Task<bool> Purchase(string productId);
}
