namespace Vornhollow.Game;

public sealed partial class Host
{
    public required IGameBackend Backend { get; set; }

    /// <summary>For tests and tools: no question about privacy, and loading ends where the map would begin.</summary>
    public bool StartsWithoutMap { get; set; }
}
