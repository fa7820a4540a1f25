namespace Vornhollow.Game;

public sealed partial class Host
{
    public required IVideoService Videos { get; set; }

    /// <summary>The store that takes real money; <see cref="Store"/> is the one that keeps the save.</summary>
    public required IStore AppStore { get; set; }
}
