namespace Vornhollow.Game;

/// <summary>What quests, treasures and exploration levels pay: experience, coins and a few things drawn by chance.</summary>
public static class QuestRewards
{
    /// <summary>For a story step or a delivered letter.</summary>
    public static Bundle FromPerson(GameController gameController) =>
        WithTrackingTime(Draw(gameController, experience: 50, Coins(gameController, 50, 99), things: 2, fewestPieces: 1, mostPieces: 3));

    public static Bundle ForSideQuest(GameController gameController) =>
        WithTrackingTime(Draw(gameController, experience: 100, Coins(gameController, 100, 199), things: 4, fewestPieces: 2, mostPieces: 5));

    public static Bundle ForTreasure(GameController gameController) =>
        WithTrackingTime(Draw(gameController, experience: 0, Coins(gameController, 25, 49), things: 8, fewestPieces: 1, mostPieces: 2));

    /// <summary>Odd levels pay double.</summary>
    public static Bundle ForExplorationLevel(GameController gameController, int level)
    {
        int times = level % 2 == 1 ? 2 : 1;
        return Draw(
            gameController,
            experience: 100 * times,
            Coins(gameController, 100, 199) * times,
            things: 2 * times,
            fewestPieces: 2,
            mostPieces: 3
        );
    }

    public static void Give(GameController gameController, Bundle bundle) =>
        RewardsVC.Present(gameController, bundle, Texts.Get("Quests/QuestCompletedQuest"));

    private static int Coins(GameController gameController, int fewest, int most) =>
        (int)MathF.Round(RandomUtil.Range(fewest, most + 1) * gameController.balanceController.GetCoinsLuckMultiplier());

    private static Bundle Draw(GameController gameController, int experience, int coins, int things, int fewestPieces, int mostPieces)
    {
        var bundle = Bundle.Of(BundleEntry.OfCurrency(Currency.CoinsId, coins));
        if (experience > 0)
            bundle.bundleEntries.Insert(0, BundleEntry.OfExperience(experience));
        for (int i = 0; i < things; i++)
        {
            var thing = gameController.inventoryController.GetRandomRewardTemplate();
            bundle.bundleEntries.Add(
                BundleEntry.Of(ObjectType.ITEM, (int)thing.id, thing.stackable ? RandomUtil.Range(fewestPieces, mostPieces + 1) : 1)
            );
        }
        return bundle;
    }

    private static Bundle WithTrackingTime(Bundle bundle)
    {
        TrackingRewardDrops.AddToBundle(bundle);
        return bundle;
    }
}
