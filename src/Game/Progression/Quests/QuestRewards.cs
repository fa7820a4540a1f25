namespace Vornhollow.Game;

/// <summary>What quests, treasures and exploration levels pay: experience, coins and a few things drawn by chance.</summary>
public static class QuestRewards
{
    private static readonly Lazy<Dictionary<QuestDeed, QuestRewardRow>> rows = new(() =>
        Table.Load<QuestRewardRow>("questRewards").ToDictionary(row => row.deed)
    );

    public static Bundle For(GameController gameController, QuestDeed deed)
    {
        var bundle = Draw(gameController, rows.Value[deed], times: 1);
        TrackingRewardDrops.AddToBundle(bundle);
        return bundle;
    }

    /// <summary>Odd levels pay double.</summary>
    public static Bundle ForExplorationLevel(GameController gameController, int level) =>
        Draw(gameController, rows.Value[QuestDeed.ExplorationLevel], times: level % 2 == 1 ? 2 : 1);

    public static void Give(GameController gameController, Bundle bundle) =>
        RewardsVC.Present(gameController, bundle, Texts.Get("Quests/QuestCompletedQuest"));

    private static Bundle Draw(GameController gameController, QuestRewardRow row, int times)
    {
        float luck = gameController.balanceController.GetCoinsLuckMultiplier();
        int coins = (int)MathF.Round(RandomUtil.Range(row.fewestCoins, row.mostCoins + 1) * luck) * times;
        var bundle = Bundle.Of(BundleEntry.OfCurrency(Currency.CoinsId, coins));
        if (row.experience > 0)
            bundle.bundleEntries.Insert(0, BundleEntry.OfExperience(row.experience * times));
        for (int i = 0; i < row.things * times; i++)
        {
            var thing = gameController.inventoryController.GetRandomRewardTemplate();
            int pieces = thing.stackable ? RandomUtil.Range(row.fewestPieces, row.mostPieces + 1) : 1;
            bundle.bundleEntries.Add(BundleEntry.Of(ObjectType.ITEM, (int)thing.id, pieces));
        }
        return bundle;
    }
}

/// <summary>A row of questRewards.json.</summary>
public class QuestRewardRow : ICheckedRow
{
    public QuestDeed deed;
    public int experience,
        fewestCoins,
        mostCoins;

    /// <summary>How many different things, and of how many pieces each if it is one that stacks.</summary>
    public int things,
        fewestPieces,
        mostPieces;

    public void Check(RowErrors errors)
    {
        if (fewestCoins < 1 || mostCoins < fewestCoins || fewestPieces < 1 || mostPieces < fewestPieces)
            errors.Add($"{deed} needs ranges of coins and pieces from 1 up");
        if (experience < 0 || things < 0)
            errors.Add($"{deed} cannot take experience or things away");
    }
}

public enum QuestDeed
{
    /// <summary>A story step or a letter, handed in to a person.</summary>
    Talk,
    SideQuest,
    Treasure,
    ExplorationLevel,
}
