using static Vornhollow.Game.GnomeController;

namespace Vornhollow.Game.Tests;

public class GnomeTests
{
    [TestCase(GnomeRewardType.Gold, 250, 0, 0, 0)]
    [TestCase(GnomeRewardType.Diamonds, 0, 5, 0, 0)]
    [TestCase(GnomeRewardType.SkillPoint, 0, 0, 1, 0)]
    [TestCase(GnomeRewardType.Storage, 0, 0, 0, 50)]
    public void TheGiftIsGivenOnceADayAndKept(GnomeRewardType gift, int coins, int gems, int skillPoints, int storage)
    {
        using var game = new TestGame();
        var screen = game.Visit<GnomeVC>(game.PutPoint(PoiType.Gnome));
        game.gameController.gnomeController.activeGnomeRewardType = gift;
        int[] before = Belongings();

        game.Click(screen.claimButton);
        game.Top<RewardsVC>().OnContinueButtonPressed();
        game.Restart();
        game.Click(game.Visit<GnomeVC>(game.PutPoint(PoiType.Gnome)).claimButton);

        Assert.That(Belongings().Zip(before, (now, then) => now - then), Is.EqualTo(new[] { coins, gems, skillPoints, storage }));
        Assert.That(game.TopScreen, Is.TypeOf<GnomeVC>());

        int[] Belongings() =>
            [
                game.Balance(Currency.CoinsId),
                game.Balance(Currency.DiamondsId),
                game.gameController.skillController.skillPointsRemaining.GetValue(),
                game.gameController.inventoryController.rewardedInventoryCapacity,
            ];
    }

    [Test]
    public void SkillPointAndStorageComeOnlyOnceInALifetime()
    {
        using var game = new TestGame();
        var gnome = game.gameController.gnomeController;
        List<GnomeRewardType> gifts = [];
        for (int day = 0; day < 40; day++)
        {
            gnome.currentDay = null;
            gnome.UpdateDailyReward();
            gifts.Add(gnome.activeGnomeRewardType);
            Assert.That(gnome.TryClaim()!.bundleEntries, Is.Not.Empty);
        }
        Assert.That(
            gifts.Where(gift => gift >= GnomeRewardType.SkillPoint),
            Is.EquivalentTo(new[] { GnomeRewardType.SkillPoint, GnomeRewardType.Storage })
        );
    }
}
