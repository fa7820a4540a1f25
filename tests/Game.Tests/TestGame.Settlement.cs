using System.Numerics;
using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public sealed partial class TestGame
{
    public BuildController Settlement => gameController.buildController;

    /// <summary>Founds a settlement and enters it. Its town hall stands at the origin of the map.</summary>
    public void FoundSettlement(Coordinates? place = null, ITileSource? tiles = null)
    {
        SkipTutorials();
        LoadMap(place, tiles);
        gameController.hudVC.settlementButton.Open();
        Top<GeneralDialogVC>().OnYesPressed();
        Arrive();
    }

    /// <summary>Plays the restart of a journey, until the land at its end is there.</summary>
    public void Arrive()
    {
        FinishLoading();
        var game = gameController;
        game.locationManager.useLocationServices = false;
        game.mapController.Node.Active = game.locationManager.Node.Active = game.mapNode.Active = true;
        game.locationManager.SetOrigin(GameController.loadLocation);
        Play(.3);
    }

    /// <summary>A building for nothing, so many metres east and north of the origin.</summary>
    public POI Raise(BuildingId kind, int level = 1, float east = 40, float north = 0)
    {
        var map = gameController.mapController;
        Settlement.Build((int)kind, map.goMap.convertVectorToCoordinates(new Vector3(east, 0, north)), rot: 0);
        var building = Settlement.activeBuildings[^1];
        building.level = level;
        return map.GetAllPOIs().Single(poi => poi.building == building);
    }

    public POI PointOf(BuildingId kind) => gameController.mapController.GetAllPOIs().Single(poi => poi.building?.Kind == kind);

    /// <summary>Starts anew from what is on the disk, as after a kill: nothing is saved in farewell.</summary>
    public void Kill()
    {
        Scene.Step();
        gameController.saveWriter.Finish();
        StartWithStored(Host.Store.GetText(SaveGameUtil.Key)!);
        FinishLoading();
        Scene.Step(frames: 2);
    }
}
