namespace Vornhollow.Game;

/// <summary>The small sign of a real place near the player. The map shows these only while it has no exploration points.</summary>
public class PlaceSymbol : Widget
{
    private const float Range = 160,
        FadesOver = 30,
        HeightOverGround = 6;

    public Icon icon = null!;

    public static void DrawAll(MapController map, Graphics graphics, RenderTarget target)
    {
        if (map.gameController.configController.featureExplorationPoints || MapController.IsInSettlement)
            return;
        graphics.PlaceSymbols.Begin(target);
        foreach (var tile in map.activeTiles)
            for (int i = 0; i < tile.goTile.Places.Count; i++)
            {
                var place = tile.goTile.Places[i];
                float alpha = Math.Min(1, (Range - Vector3.Distance(map.avatar.Position, place.Position)) / FadesOver);
                if (alpha <= 0 || map.orbitCamera.ToScreen(place.Position + Vector3.UnitY * HeightOverGround) is not { } foot)
                    continue;
                string? symbol = GOOpenBasemapPoiSpriteAtlas.Shipped.LoadSprite(
                    ExplorationChoice.PlaceLayer,
                    ExplorationChoice.EsriPoiSymbol(place),
                    debug: map.gameController.host.IsDeveloper
                );
                if (symbol != null)
                    graphics.PlaceSymbols.Draw(symbol, foot, scale: 1, alpha);
            }
    }

    public void Setup(string symbol) => icon.Symbol = symbol;

    [Sample]
    private void Cafe() => Setup("coffee-cup");
}
