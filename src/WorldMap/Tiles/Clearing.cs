namespace Vornhollow.WorldMap;

/// <summary>A circle around the origin of the map in which no house and no tree stands. Roads and water stay.</summary>
sealed class Clearing(MapFrame frame, float radius)
{
    public bool Removes(Decor kind, Vector3 place) => kind is Decor.TallTree or Decor.RoundTree or Decor.Bush && place.Length() < radius;

    /// <summary>The source tile without the houses that reach into the circle.</summary>
    public VectorTile Clear(VectorTile source, TileAddress tile)
    {
        if (radius <= 0)
            return source;
        return source.With(
            "building",
            [.. source["building"].Select(house => new Feature(house.Shape, house.Properties, [.. Keep(house.Parts)]))]
        );

        // One feature may hold many houses. Each outline is followed by its courtyards, which share its fate.
        IEnumerable<Vector2[]> Keep(Vector2[][] rings)
        {
            bool stays = true;
            foreach (var ring in rings)
            {
                if (ring.Length >= 3 && Outline.Area(Array.ConvertAll(ring, p => p - ring[0])) > 0)
                    stays = Array.TrueForAll(
                        ring,
                        p => frame.Place(tile.X / 2 * 2 + p.X * 2.0, tile.Y / 2 * 2 + p.Y * 2.0).Length() > radius
                    );
                if (stays)
                    yield return ring;
            }
        }
    }
}
