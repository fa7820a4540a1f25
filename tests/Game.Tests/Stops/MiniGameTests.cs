namespace Vornhollow.Game.Tests;

public class MiniGameTests
{
    [TestCase(0, 19.9f, true, false)]
    [TestCase(0, 20.1f, false, false)]
    [TestCase(0, 205.9f, false, false)]
    [TestCase(0, 206.1f, false, true)]
    [TestCase(3, 13.9f, true, false)]
    [TestCase(3, 14.1f, false, false)]
    [TestCase(3, 176.1f, false, true)]
    public void HarderLocksForgiveLess(int difficulty, float distance, bool opens, bool breaks)
    {
        var chestLock = new ChestLock(difficulty);
        chestLock.Pick = chestLock.targetPos - Vector2.Normalize(chestLock.targetPos) * distance;
        Assert.That((chestLock.IsOpen, chestLock.IsBroken), Is.EqualTo((opens, breaks)));
    }

    [Test]
    public void NoLockOpensBreaksOrStrainsBeforeItIsTouched()
    {
        RandomUtil.Seed(3);
        var locks = Enumerable.Range(0, 500).Select(_ => new ChestLock(3)).ToList();
        Assert.That(locks.Select(chestLock => chestLock.Distance), Is.All.InRange(100, 175));
        Assert.That(locks.Select(chestLock => chestLock.Strain), Is.All.Zero);
    }

    [TestCase(3)]
    [TestCase(30)]
    [TestCase(500)]
    public void APickSweptOverTheSpotCatchesAtAnyFrameRate(int framesPerSecond)
    {
        RandomUtil.Seed(5);
        var chestLock = new ChestLock(3);
        for (int frame = 0; frame < framesPerSecond; frame++)
            chestLock.Pull(chestLock.targetPos * 9, 1f / framesPerSecond);
        Assert.That(chestLock.Distance, Is.InRange(12, 14));
    }

    [Test]
    public void APickedChestPaysOnceAndCostsNoLockpick()
    {
        using var game = new TestGame();
        var poi = PutChest(game, difficulty: 0);
        var chest = game.Visit<ChestMiniGameVC>(poi);
        int coins = game.Balance(Currency.CoinsId);

        Drag(game, chest, default, chest.chestLock.targetPos, seconds: 3);
        Assert.That(game.Top<RewardsVC>().Tiles, Has.Count.AtLeast(2));
        Assert.That(game.Balance(Currency.CoinsId) - coins, Is.InRange(1, 24));
        Assert.That(
            (
                Lockpicks(game),
                game.gameController.navigationController.GetStackCount(),
                game.gameController.mapController.HasActivePoiCooldown(poi.poiId)
            ),
            Is.EqualTo((2, 1, true))
        );
    }

    [Test]
    public void EveryBreakCostsOneLockpickUntilNoneIsLeft()
    {
        using var game = new TestGame();
        var chest = game.Visit<ChestMiniGameVC>(PutChest(game, difficulty: 0));
        var spot = chest.chestLock.targetPos;
        foreach (int left in (int[])[1, 0])
        {
            Drag(game, chest, default, -2 * spot, seconds: 2);
            Assert.That((Lockpicks(game), chest.chestLock.Pick, chest.chestLock.targetPos), Is.EqualTo((left, Vector2.Zero, spot)));
            game.Click(game.Top<GeneralDialogVC>().yesButton);
        }
        Drag(game, chest, default, spot, seconds: 1);
        Assert.That((chest.chestLock.Pick, chest.targetLabel.Text), Is.EqualTo((Vector2.Zero, "-")));
    }

    [TestCase(0, 210, TestName = "A press beside the plate takes no pick")]
    [TestCase(3, 0, TestName = "A lock beyond the hero's skill takes no pick")]
    public void ThePickStaysPut(int difficulty, float pressedAt)
    {
        using var game = new TestGame();
        var chest = game.Visit<ChestMiniGameVC>(PutChest(game, difficulty));
        Drag(game, chest, new Vector2(pressedAt, 0), chest.chestLock.targetPos, seconds: .5);
        Assert.That(chest.chestLock.Pick, Is.EqualTo(Vector2.Zero));
    }

    [TestCase(40, false, 0, typeof(RewardsVC))]
    [TestCase(40, true, 0, typeof(RewardsVC), TestName = "Closed while the lid springs up, the reward is shown all the same")]
    [TestCase(39, false, 39, typeof(GeneralDialogVC))]
    public void GemsOpenAnyChest(int gems, bool closesAtOnce, int gemsLeft, Type shown)
    {
        using var game = new TestGame();
        game.SetBalance(Currency.DiamondsId, gems);
        var chest = game.Visit<ChestMiniGameVC>(PutChest(game, difficulty: 2));
        game.Click(chest.gemsButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        if (closesAtOnce)
            chest.OnCloseButtonPressed();
        game.Play(1.5);
        Assert.That(
            (game.Balance(Currency.DiamondsId), game.TopScreen?.GetType(), chest.IsClosed),
            Is.EqualTo((gemsLeft, shown, gemsLeft == 0))
        );
        Assert.That(game.gameController.hudVC.grayBackground.Active, Is.True);
    }

    [TestCase(.69f, "Map/FishingTooEarly")]
    [TestCase(.7f, "Map/FishingSuccess")]
    public void OneTapUsesTheWaterUpWhateverItBrings(float progress, string verdict)
    {
        using var game = new TestGame();
        var (water, bag) = (game.PutPoint(PoiType.WaterResource), game.gameController.inventoryController);
        var fishing = game.Visit<FishingMiniGameVC>(water);
        int held = bag.items.Sum(item => item.amount.GetValue());

        fishing.progress = progress;
        fishing.OnCircleButtonPressed();
        fishing.OnCircleButtonPressed();
        game.Play(1.5);
        game.Top<RewardsVC>().OnContinueButtonPressed();

        Assert.That(
            (fishing.verdictLabel.Text, game.gameController.mapController.activeCooldowns.Count),
            Is.EqualTo((Texts.Get(verdict), 1))
        );
        Assert.That(bag.items.Sum(item => item.amount.GetValue()) - held, Is.InRange(1, 2));
        Assert.That(bag.GetAmount(ItemId.SeaJunk), Is.EqualTo(progress < .7f ? 1 : 0));
    }

    [Test]
    public void ACatchSurvivesQuittingWhileItIsReeledIn()
    {
        using var game = new TestGame();
        var fishing = game.Visit<FishingMiniGameVC>(game.PutPoint(PoiType.WaterResource));
        game.Play(.2);
        game.Click(fishing.pond);
        game.Restart();
        game.Play(.1);
        Assert.That(game.gameController.inventoryController.GetAmount(ItemId.SeaJunk), Is.EqualTo(1));
    }

    private static int Lockpicks(TestGame game) => game.gameController.inventoryController.GetAmount(ItemId.LockPick);

    private static POI PutChest(TestGame game, int difficulty) =>
        game.PutPoint(
            PoiType.Chest,
            poiId: Enumerable.Range(0, 100).First(id => new POI { poiId = id }.GetChestDifficulty() == difficulty)
        );

    /// <summary>With the pointer, between two places of the lock.</summary>
    private static void Drag(TestGame game, ChestMiniGameVC chest, Vector2 from, Vector2 to, double seconds)
    {
        game.Play(.2);
        game.Loop.Handle(new PointerPressed(0, Pixel(from), PointerButton.Left));
        game.Loop.Handle(new PointerMoved(0, Pixel(to)));
        game.Play(seconds);
        game.Loop.Handle(new PointerReleased(0, Pixel(to), PointerButton.Left));

        Vector2 Pixel(Vector2 place)
        {
            var point = chest.plate.World.MapPoint(chest.plate.Rect.MidX + place.X, chest.plate.Rect.MidY - place.Y);
            return new Vector2(point.X, point.Y);
        }
    }
}
