namespace Vornhollow.Game.Tests;

public class WalletTests : BagFixture
{
    private const AnalyticsCurrencyReason Reason = AnalyticsCurrencyReason.other;

    private long Now => TimeUtil.GetServerUnixTime(Hub);

    [Test]
    public void WhatCannotBePaidInFullIsNotPaidAtAll()
    {
        SetBalance(Currency.CoinsId, 100);
        SetBalance(Currency.DiamondsId, 4);
        bool[] paid =
        [
            Wallet.Subtract(Currency.CoinsId, 101, Reason),
            Wallet.Subtract(Currency.CoinsId, -1, Reason),
            Wallet.Subtract(99, 0, Reason),
            Wallet.TrySubtractCosts(new Dictionary<int, int> { [0] = 100, [1] = 5 }, Reason),
            Wallet.TrySubtractCosts(new Dictionary<int, int> { [0] = 100, [1] = -5 }, Reason),
        ];
        Assert.That(paid, Is.All.False);
        Assert.That(Wallet.TrySubtractCosts(new Dictionary<int, int> { [0] = 100, [1] = 3 }, Reason));
        Assert.That((Wallet.GetBalance(Currency.CoinsId), Wallet.GetBalance(Currency.DiamondsId)), Is.EqualTo((0, 1)));
    }

    [Test]
    public void AFortuneDoesNotWrapAround()
    {
        Wallet.Add(Currency.CoinsId, int.MaxValue);
        Assert.That(Wallet.GetBalance(Currency.CoinsId), Is.EqualTo(int.MaxValue));
    }

    [TestCase(0, 1, 180, 2, 120, TestName = "A step counts once its last second is over")]
    [TestCase(0, 1, 185, 3, 180)]
    [TestCase(299, 5, 185, 304, 180, TestName = "The last step may go beyond the cap")]
    [TestCase(400, 1, 185, 400, 180, TestName = "A full balance gains nothing, but its clock moves on")]
    [TestCase(0, 1, 600_000_001, 300, 600_000_000, TestName = "Years away are caught up at once")]
    public void RegenerationGoesInWholeSteps(int balance, int amount, long seconds, int expected, long clockMoved)
    {
        var movement = SetBalance(Currency.MovementId, balance);
        movement.maxBalance = 300;
        movement.regenDuration = 60;
        movement.regenAmount = amount;
        movement.regenStartTime = Now;
        long start = Now;
        game.PassSeconds(seconds);
        Assert.That((movement.balance.GetValue(), movement.regenStartTime - start), Is.EqualTo((expected, clockMoved)));
    }

    [TestCase(0L, TestName = "Saved before the server had told the time")]
    [TestCase(long.MaxValue, TestName = "Saved with a time in the future")]
    public void RegenerationWithoutAProperStartBeginsNow(long start)
    {
        Wallet.LoadSaveGame(
            new()
            {
                currencies =
                [
                    new()
                    {
                        id = Currency.EnergyId,
                        balance = -5,
                        regenStartTime = start,
                    },
                    new() { id = 99 },
                    null!,
                ],
            }
        );
        game.Scene.Step();
        Assert.That((Wallet.GetBalance(Currency.EnergyId), Wallet.GetCurrency(Currency.EnergyId)!.regenStartTime), Is.EqualTo((0, Now)));
    }

    [Test]
    public void TimeInAFightHealsNothing()
    {
        SetBalance(Currency.EnergyId, 1);
        Wallet.AllowRegen(false);
        game.PassSeconds(600);
        Wallet.AllowRegen(true);
        game.Scene.Step();
        Assert.That(Wallet.GetBalance(Currency.EnergyId), Is.EqualTo(1));
    }

    [TestCase(4, null, 6, Currency.UsingMode.Using)]
    [TestCase(15, null, 0, Currency.UsingMode.Paused, TestName = "Free movement pauses when it has run out")]
    [TestCase(4, "", 6, Currency.UsingMode.Paused, TestName = "A screen pauses free movement after charging it")]
    [TestCase(4, "FreeMovementStopDialog", 6, Currency.UsingMode.Using, TestName = "Its own question does not pause free movement")]
    public void FreeMovementRunsDownWhileTheMapIsSeen(int seconds, string? screenTag, int left, Currency.UsingMode mode)
    {
        var movement = SetBalance(Currency.MovementId, 10);
        movement.SetUsage(Currency.UsingMode.Using);
        if (screenTag != null)
            GeneralDialogVC.Tell(Hub, "", "", button: "").vcTag = screenTag;
        game.PassSeconds(seconds);
        Assert.That((movement.balance.GetValue(), movement.usingMode), Is.EqualTo((left, mode)));
    }

    [Test]
    public void LevelAndArmorMoveTheMaximumButNotTheBalance()
    {
        var health = SetBalance(Currency.EnergyId, 33);
        int before = health.maxBalance;
        Hub.progressController.level = new SafeInt(4);
        Wear(ItemId.Tier1Ring, new ItemPerk { type = ItemPerkType.ExtraHealth, delta = 8 });
        game.Scene.Step();
        Assert.That((health.maxBalance - before, health.balance.GetValue()), Is.EqualTo((3 * 2 + 8, 33)));
    }

    [Test]
    public void AnAppearanceRaisesBalanceAndMaximumForTheFightButNotInTheSave()
    {
        Wear(
            ItemId.Tier1Ring,
            new ItemPerk { type = ItemPerkType.ExtraHealth, delta = 100 - Wallet.GetCurrency(Currency.EnergyId)!.maxBalance }
        );
        Wallet.RefreshAppearanceCaps();
        var health = SetBalance(Currency.EnergyId, 50);

        (Hub.battleController.AppearanceBonus, Hub.battleController.AppearanceBonusActive) = (
            new(SeasonalCollections.Valentine, Eligible: true),
            true
        );
        Wallet.RefreshAppearanceCaps();
        var record = Wallet.GetSaveData().currencies![Currency.EnergyId];
        Assert.That((health.balance.GetValue(), health.maxBalance, record.balance, record.maxBalance), Is.EqualTo((52, 105, 50, 100)));

        Hub.battleController.AppearanceBonusActive = false;
        Wallet.RefreshAppearanceCaps();
        Assert.That((health.balance.GetValue(), health.maxBalance), Is.EqualTo((50, 100)));
    }

    [Test]
    public void BalancesSurviveARestart()
    {
        foreach (var currency in Wallet.currencies)
            SetBalance(currency.id, currency.id * 3);
        game.Restart();
        Assert.That(Wallet.currencies.Select(currency => currency.balance.GetValue()), Is.EqualTo([0, 3, 6, 9, 12, 15, 18, 21]));
    }
}
