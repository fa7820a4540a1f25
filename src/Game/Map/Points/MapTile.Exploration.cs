using Vornhollow.WorldMap;

namespace Vornhollow.Game;

// The tile's real places. They are the same on every day and in both worlds, and stand first among its points.
public partial class MapTile
{
    private string TileText => $"z={TileAddress.Zoom} x={goTile.Address.X} y={goTile.Address.Y}";

    private void UpdateEsriPOIs()
    {
        if (!gameController.configController.featureExplorationPoints)
        {
            TraceExploration($"SKIPPED tile {TileText}: featureExplorationPoints=false.");
            return;
        }
        var (places, roads) = ExplorationChoice.Choose(goTile.Places, goTile.Streets, goTile.Size);
        int registered = goTile.Places.Count,
            roadCandidates = goTile.Streets.Count(ExplorationChoice.IsUsableRoadLabelFeature),
            spawned = places.Count + roads.Count;
        TraceExploration($"BEGIN tile {TileText}: registered={registered}, roadCandidates={roadCandidates}.");

        foreach (var (slot, place) in places.Index())
        {
            var config = ExplorationConfig.Of(place);
            var poi = SpawnExplorationPoi(config, place.Position, slot);
            TraceExploration(
                $"SPAWNED priority={slot + 1}/{places.Count} id={poi.poiId} name='{config.name}' "
                    + $"named={ExplorationChoice.HasMeaningfulEsriPoiName(place)} type='{config.typeName}' "
                    + $"typeRank={ExplorationChoice.EsriPoiInterestRank(place.Kind)} "
                    + $"sourceType='{config.sourceLayer}/_symbol={config.sourceSymbol}' position={poi.position}."
            );
        }
        for (int slot = places.Count; slot < spawned; slot++)
        {
            var road = roads[slot - places.Count];
            var config = ExplorationConfig.Of(road);
            var poi = SpawnExplorationPoi(config, road.Middle, slot);
            TraceExploration(
                $"SPAWNED ROAD priority={slot + 1}/{spawned} id={poi.poiId} street='{config.name}' "
                    + $"sourceLayer='{config.sourceLayer}' position={poi.position}."
            );
        }
        TraceExploration(
            $"COMPLETE tile {TileText}: registered={registered}, eligible={registered}, selectedPois={places.Count}, "
                + $"roadCandidates={roadCandidates}, selectedRoads={roads.Count}, discardedByLimit={registered - places.Count}, "
                + $"spawned={spawned}, missingSourceObjects=0."
        );
    }

    /// <summary>Half of all places lie inside a house, so the point steps out of it.</summary>
    private POI SpawnExplorationPoi(ExplorationConfig config, Vector3 position, int slot)
    {
        int id = ExplorationChoice.BuildEsriExplorationSlotPoiId(TileAddress.Zoom, goTile.Address.X, goTile.Address.Y, slot);
        var poi = AddPOI(FreeSpotNear(position));
        poi.SetupExploration(gameController, this, id, config);
        return poi;
    }

    private void TraceExploration(string line)
    {
        if (gameController.host.IsDeveloper)
            Log.Info($"[MapTile][Exploration] {line}");
    }
}
