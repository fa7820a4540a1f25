namespace Vornhollow.WorldMap;

/// <summary>Circles in which no house stands. Roads and water stay.</summary>
/// <param name="radius">Of the one around the origin of the map, where there are no trees either.</param>
/// <param name="plotRadius">Of the one in the middle of every tile.</param>
sealed class Clearing(MapFrame frame, float radius, float plotRadius)
{
    public bool Removes(Decor kind, Vector3 place) => kind is Decor.TallTree or Decor.RoundTree or Decor.Bush && place.Length() < radius;

    /// <summary>The source tile without the houses that reach into a circle.</summary>
    public VectorTile Clear(VectorTile source, TileAddress tile)
    {
        List<(Vector2 Middle, float Radius)> circles = [];
        Add(TileAddress.Exact(frame.Origin), radius);
        Add((tile.X + 0.5, tile.Y + 0.5), plotRadius);
        if (circles.Count == 0)
            return source;
        return source.With(
            "building",
            [.. source["building"].Select(house => new Feature(house.Shape, house.Properties, [.. Keep(house.Parts)]))]
        );

        // In the measure of the source tile, which is as wide as two.
        void Add((double X, double Y) spot, float metres)
        {
            if (metres > 0)
                circles.Add((new((float)(spot.X / 2 - tile.X / 2), (float)(spot.Y / 2 - tile.Y / 2)), metres / (float)frame.Spacing / 2));
        }

        // One feature may hold many houses. Each outline is followed by its courtyards, which share its fate.
        IEnumerable<Vector2[]> Keep(Vector2[][] rings)
        {
            bool stays = true;
            foreach (var ring in rings)
            {
                if (ring.Length >= 3 && Outline.Area(Array.ConvertAll(ring, p => p - ring[0])) > 0)
                    stays = !circles.Exists(circle => Outline.Reaches(ring, circle.Middle, circle.Radius));
                if (stays)
                    yield return ring;
            }
        }
    }
}
