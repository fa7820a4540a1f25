namespace Vornhollow.Game.Tests;

public class BuildTests
{
    [Test]
    public void LoadingLowersImpossibleLevelsAndTheRestCountsByLevel()
    {
        using var game = new TestGame();
        var build = game.gameController.buildController;
        (BuildingId Kind, int Level, int UniqueId)[] saved =
        [
            (BuildingId.WeaponCraftStation, 15, 0),
            (BuildingId.WatchTower, 11, 1),
            (BuildingId.House, 15, 3),
            (BuildingId.House, 2, 4),
            (BuildingId.Storage, 3, 5),
        ];
        build.LoadSaveGame(
            new()
            {
                settlementName = "Elmford",
                settlementLat = 48.5,
                buildings =
                [
                    null!,
                    .. saved.Select(b => new BuildingSaveData
                    {
                        buildingId = (int)b.Kind,
                        level = b.Level,
                        uniqueId = b.UniqueId,
                    }),
                ],
            }
        );
        build.LoadSaveGame(SaveGameData.FromJson(new SaveGameData { buildController = build.GetSaveData() }.ToJson()).buildController);

        Assert.That(build.activeBuildings.Select(building => building.level), Is.EqualTo(new[] { 12, 10, 15, 2, 3 }));
        Assert.That((build.settlementName, build.settlementLocation.latitude), Is.EqualTo(("Elmford", 48.5)));
        Assert.That(
            (
                build.GetMaxSettlementPopulation(),
                build.GetWarehousesInventoryCapacity(),
                build.GetTownHallLevel(),
                build.GetNextAvailableUniqueId()
            ),
            Is.EqualTo((30 + 1 + 50, 75, 1, 2))
        );
        Assert.That(
            new[] { BuildingId.WeaponCraftStation, BuildingId.House, BuildingId.EventJune2022Reward, BuildingId.EnemySettlement }.Select(
                kind => build.IsAllowedToBuildAdditionalBuilding((int)kind)
            ),
            Is.EqualTo(new[] { false, true, false, false })
        );
    }

    [Test]
    public void ATowerIsFoundAgainWhereTheSettlementWasFounded()
    {
        using var game = new TestGame();
        game.LoadEmptyMap();
        game.Settlement.BuildSettlement("-");
        game.Settlement.Build((int)BuildingId.WatchTower);

        var tower = game.Settlement.GetTowers()[0];
        Assert.That(game.Settlement.GetTower(tower), Is.SameAs(tower));
    }

    [Test]
    public void EveryBuildingHasAModelForEachLevelAndAPriceThatCanBePaid()
    {
        using var game = new TestGame();
        var build = game.gameController.buildController;

        Assert.That(
            build.buildingConfigs.Select(config => (BuildingId)config.buildingId),
            Is.EquivalentTo(Enum.GetValues<BuildingId>().Except([BuildingId.None, BuildingId.EnemySettlement]))
        );
        foreach (var config in build.buildingConfigs)
        {
            Assert.That(new[] { -1, 1, 99 }.Select(config.GetModel), Has.None.Null);
            if (config.buildingId is not ((int)BuildingId.Settlement or >= 1000))
                Assert.That(ItemCatalogue.Find(config.price0ItemId)?.stackable, Is.True, config.name);
        }
    }
}
