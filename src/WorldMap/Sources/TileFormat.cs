namespace Vornhollow.WorldMap;

/// <summary>
/// The numbers by which Mapbox Vector Tile 2.1 names its fields and drawing commands: <see cref="VectorTile"/> reads them,
/// <see cref="TileLayer"/> writes them.
/// </summary>
static class TileFormat
{
    public const int Layer = 3;

    public const int LayerName = 1,
        LayerFeature = 2,
        LayerKey = 3,
        LayerValue = 4,
        LayerExtent = 5,
        LayerVersion = 15;

    public const int FeatureTags = 2,
        FeatureType = 3,
        FeatureGeometry = 4;

    public const int ValueText = 1,
        ValueFloat = 2,
        ValueDouble = 3,
        ValueInteger = 4,
        ValueZigZag = 6;

    public const int MoveTo = 1,
        LineTo = 2,
        ClosePath = 7;
}
