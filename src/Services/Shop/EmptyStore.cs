namespace Vornhollow.Services;

/// <summary>Stands in for a store. It sells nothing: the game takes no money.</summary>
public sealed class EmptyStore : IStore
{
    public string? GetPrice(string productId) => null;

    public Task<bool> Purchase(string productId) => Task.FromResult(false);
}
