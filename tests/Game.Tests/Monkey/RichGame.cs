namespace Vornhollow.Game.Tests;

/// <summary>The save of a hero who has come far: level 30, well off, with creatures and a settlement that has every building.</summary>
public static class RichGame
{
    public static string Save => field ??= Make();

    public static string WithFullBag()
    {
        var save = SaveGameData.FromJson(Save);
        save.inventoryController!.rewardedInventoryCapacity = 0;
        return save.ToJson();
    }

    private static string Make()
    {
        using var game = new TestGame();
        game.gameController.LoadDemoValues();
        game.SetBalance(Currency.CoinsId, 5_000_000);
        game.SetBalance(Currency.DiamondsId, 200_000);
        game.FoundSettlement();

        BuildingId[] others = [BuildingId.None, BuildingId.Settlement, BuildingId.TownHall, BuildingId.EnemySettlement];
        foreach (var (i, kind) in Enum.GetValues<BuildingId>().Except(others).Index())
            game.Raise(kind, east: i % 5 * 25 - 50, north: i / 5 * 25 + 30);

        var hub = game.gameController;
        hub.characterController.playerName = "Tilda";
        hub.inventoryController.rewardedInventoryCapacity += 10_000;
        foreach (var material in hub.inventoryController.itemTemplates.Where(item => (int)item.itemType is >= 200 and <= 207))
            hub.inventoryController.Add(material.id, 30);
        foreach (var creature in hub.enemyCollectController.enemyCollectInfos.Take(20))
            creature.amountInLevel = new SafeInt(1000);
        return hub.GatherSaveGame().ToJson();
    }
}
