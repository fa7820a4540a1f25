using Vornhollow.WorldMap;

namespace Vornhollow.Game;

public sealed partial class Graphics
{
    /// <summary>Draws the land. It is made when the map is first shown and serves every scene after that.</summary>
    public WorldRenderer World => field ??= new WorldRenderer();
}
