using Vornhollow.Engine;

namespace Vornhollow.WorldMap;

/// <summary>The ground textures of tiles left behind. The next tiles take them over, because making one is felt as a hitch.</summary>
sealed class SpareTextures : IDisposable
{
    private readonly List<Texture> spare = [];

    public Texture Take(int size)
    {
        if (spare.Find(texture => texture.Width == size) is not { } found)
            return new Texture(size, size);
        spare.Remove(found);
        return found;
    }

    public void Keep(Texture? texture)
    {
        if (texture != null)
            spare.Add(texture);
    }

    public void Dispose()
    {
        foreach (var texture in spare)
            texture.Dispose();
        spare.Clear();
    }
}
