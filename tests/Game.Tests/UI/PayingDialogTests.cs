namespace Vornhollow.Game.Tests;

public class PayingDialogTests
{
    [TestCase(0, true)]
    [TestCase(1, false)]
    public void ARushIsPaidOrWaitsBehindTheNewsThatMoneyIsShort(int missing, bool isPaid)
    {
        using var game = new TestGame();
        var wallet = game.gameController.walletController;
        wallet.Add(Currency.CoinsId, 10);
        int balance = wallet.GetBalance(Currency.CoinsId);
        bool? answer = null;
        var dialog = ResourcesUtil.LoadGUI<RushDialogVC>(game.gameController);
        dialog.Setup("Title", "Text", balance + missing, Currency.CoinsId, "Yes", "No", result => answer = result, default);
        game.gameController.navigationController.PresentViewController(dialog);

        game.Click(dialog.yesButton);
        Assert.That(
            (answer, dialog.IsClosed, wallet.GetBalance(Currency.CoinsId)),
            Is.EqualTo((isPaid ? true : (bool?)null, isPaid, isPaid ? 0 : balance))
        );
    }

    [Test]
    public void NoMoreCanBeBoughtThanCanBeCarriedAndPaid()
    {
        using var game = new TestGame();
        var bag = game.gameController.inventoryController;
        var stones = bag.GetItemTemplate(ItemId.BuildingResourceLargeStones)!;
        int fitting = (int)MathF.Round((bag.GetInventoryWeightLimit() - bag.GetInventoryWeight()) / stones.weight),
            bought = 0;
        var dialog = ResourcesUtil.LoadGUI<SliderDialogVC>(game.gameController);
        dialog.Setup(
            stones,
            SliderDialogMode.Buying,
            "Title",
            "Text",
            "Buy",
            "Back",
            1,
            fitting + 1,
            fitting + 1,
            (_, amount) => bought = amount
        );
        game.gameController.navigationController.PresentViewController(dialog);
        Assert.That(dialog.continueButton.Enabled, Is.False);

        dialog.slider.Value = fitting;
        game.Click(dialog.continueButton);
        game.Top<GeneralDialogVC>().OnNoPressed();
        game.gameController.walletController.Add(Currency.CoinsId, 1_000_000);
        game.Click(dialog.continueButton);
        Assert.That(bought, Is.EqualTo(fitting));
    }
}
