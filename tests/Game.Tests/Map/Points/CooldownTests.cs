namespace Vornhollow.Game.Tests;

public class CooldownTests
{
    [Test]
    public void AUsedPointIsAwayUntilItsTimeHasPassed()
    {
        using var game = new TestGame();
        var map = game.LoadEmptyMap();
        var (chest, farther) = (game.PutPoint(PoiType.Chest), game.PutPoint(PoiType.Chest, distance: 300, poiId: 2));
        map.AddPoiCooldown(chest);

        game.PassSeconds(3590);
        Assert.That((chest.isVisible, map.FindClosestChestPOI()), Is.EqualTo((false, farther)));

        game.PassSeconds(11);
        game.Play(3.1);
        Assert.That((chest.isVisible, chest.isSpawned, map.FindClosestChestPOI()), Is.EqualTo((true, true, chest)));
        Assert.That((farther.isVisible, farther.isSpawned), Is.EqualTo((true, false)), "from afar there is only the pin");
        Assert.That(map.activeCooldowns, Is.Empty);
    }

    [Test]
    public void EndingOrLiftingACooldownLeavesAllOthersAlone()
    {
        using var game = new TestGame();
        var map = game.gameController.mapController;
        map.AddPoiCooldown(7, 10, hardCooldown: false);
        map.AddPoiCooldown(7, 500, hardCooldown: true);
        map.AddPoiCooldown(7, 900, hardCooldown: false);
        map.darkTheme = true;
        Assert.That(map.HasActivePoiCooldown(7), Is.False);
        map.AddPoiCooldown(7, 700, hardCooldown: false);
        map.darkTheme = false;
        long start = map.activeCooldowns[0].endTime - 10;

        game.PassSeconds(11);
        map.EndPoiCooldowns(7);
        Assert.That(map.activeCooldowns.Select(cooldown => cooldown.endTime - start), Is.EqualTo(new[] { 500, 900, 700 }));

        map.RemovePoiCooldown(7);
        map.RemovePoiCooldown(7);
        Assert.That(map.activeCooldowns.Select(cooldown => cooldown.endTime - start), Is.EqualTo(new[] { 500, 700 }));
    }

    [Test]
    public void SomebodySentAwayComesBackEvenIfASaveDroppedTheRecord()
    {
        using var game = new TestGame();
        var map = game.LoadEmptyMap();
        var poi = game.PutPoint(PoiType.Quest);
        poi.UpdateNpc();
        var person = poi.npcConfig!;
        map.AddPoiCooldown(poi.poiId, 43200, hardCooldown: true);
        map.UpdateNpcPois();
        Assert.That(poi.npcConfig, Is.Null);

        game.Scene.Clock.Server.Receive(map.activeCooldowns[0].endTime + 1);
        map.GetSaveData();
        game.Play(.3);
        Assert.That(map.FindClosestNpcPOI(person.id), Is.SameAs(poi));
    }

    [Test]
    public void PurchasesCountForOneDayFromTheFirst()
    {
        using var game = new TestGame();
        var map = game.gameController.mapController;
        map.AddTraderCooldown(7, itemId: 100, amount: 2);
        game.PassSeconds(86000);
        map.AddTraderCooldown(7, itemId: 100, amount: 3);
        map.LoadSaveGame(SaveGameData.FromJson(new SaveGameData { mapController = map.GetSaveData() }.ToJson()).mapController);
        Assert.That(map.GetTraderCooldown(7)?.GetBoughtAmount(100), Is.EqualTo(5));

        game.PassSeconds(400);
        Assert.That(map.GetTraderCooldown(7), Is.Null);
        map.AddTraderCooldown(7, itemId: 100, amount: 1);
        Assert.That(map.GetTraderCooldown(7)?.GetBoughtAmount(100), Is.EqualTo(1));
    }

    [Test]
    public void OnlyRunningCooldownsAreKeptAndTheyKeepTheirWorld()
    {
        using var game = new TestGame();
        var map = game.gameController.mapController;
        map.darkTheme = true;
        map.AddPoiCooldown(1, 5, hardCooldown: true);
        map.AddPoiCooldown(2, 50, hardCooldown: true);
        game.PassSeconds(5);

        map.LoadSaveGame(SaveGameData.FromJson(new SaveGameData { mapController = map.GetSaveData() }.ToJson()).mapController);
        Assert.That(
            map.activeCooldowns.Select(cooldown => (cooldown.poiId, cooldown.hardCooldown, cooldown.worldId)),
            Is.EqualTo(new[] { (2L, true, 1) })
        );
    }
}
