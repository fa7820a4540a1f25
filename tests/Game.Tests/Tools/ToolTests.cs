using System.Numerics;
using SkiaSharp;
using Vornhollow.Desktop;

namespace Vornhollow.Game.Tests;

/// <summary>The demonstration and the tools of the window, each from its first frame and on stepped time.</summary>
public class ToolTests
{
    private TemporaryFolder? folder;
    private HeadlessGame game = null!;

    private GameController Hub => game.gameController;
    private InventoryController Bag => Hub.inventoryController;

    [TearDown]
    public void End()
    {
        game?.Dispose();
        folder?.Dispose();
        game = null!;
        folder = null;
    }

    [Test]
    public void TheDemonstrationBeginsOnTheMapWithAHeroWhoHasComeFar()
    {
        Start(new Options { IsDemo = true, IsDeveloper = true });
        var wallet = Hub.walletController;
        Assert.That((Hub.mapNode.Active, Hub.navigationController.GetTopMostViewController()), Is.EqualTo((true, (ViewController?)null)));
        Assert.That(
            (Hub.progressController.level.GetValue(), Hub.questController.GetActiveMainQuestConfig()?.unlockLevel),
            Is.EqualTo((30, 29))
        );
        Assert.That((wallet.GetBalance(Currency.CoinsId), wallet.GetBalance(Currency.DiamondsId)), Is.EqualTo((14_325, 420)));
        Assert.That(wallet.GetBalance(Currency.EnergyId), Is.EqualTo(wallet.GetCurrency(Currency.EnergyId)!.maxBalance));
        Assert.That(Hub.skillController.skills.Select(skill => skill.level.GetValue()), Is.All.InRange(2, 5));
        Assert.That(Bag.GetSetAmount(ItemQuality.Tier7, ArmorType.Heavy), Is.EqualTo(8));

        Assert.That(
            Hub.playfabController.GetSafetyText(),
            Does.Not.Contain(Texts.QuotePath(game.Host.DataFolder)),
            "which goes with the demo"
        );

        wallet.Add(Currency.CoinsId, 5);
        Bag.items.RemoveAll(item => !item.stackable);
        game.Restart();
        Assert.That(
            (Hub.walletController.GetBalance(Currency.CoinsId), Bag.items.Exists(item => !item.stackable)),
            Is.EqualTo((14_330, false)),
            "a journey keeps what he has found and lost"
        );

        game.Scene.Press(Key.F2);
        Play(.1);
        Assert.That(
            game.Host.Canvas.Children.OfType<FPSDisplay>().Single().Text,
            Does.Match(@"^\d+\.\d ms \(\d+ fps\)\nA: \d+ R: \d+ F: \d+$")
        );
        game.Scene.Press(Key.F2);
        Play(.1);
        Assert.That(game.Host.Canvas.Children.OfType<FPSDisplay>(), Is.Empty);
    }

    [Test]
    public void TheRingHoldsFiftyOneCreaturesTwiceAndItsCameraTurns()
    {
        Start(ToolName.NewEnemiesCircle);
        var meadow = (Meadow)game.Host.View!;
        var before = meadow.Camera.Target;
        Play(2);
        Assert.That(
            meadow.Actors.CountBy(actor => (int)MathF.Round(actor.Place.Length())).Select(ring => (ring.Key, ring.Value)),
            Is.EqualTo([(100, 51), (135, 51)])
        );
        Assert.That(Vector3.Distance(before with { Y = 0 }, meadow.Camera.Target with { Y = 0 }), Is.GreaterThan(.6f));
    }

    [Test]
    public void TheStagedFightBeginsInFullGearWithoutAnyHud()
    {
        Start(ToolName.RecordBattle);
        Play(4.5);
        Assert.That(Hub.battleNode.Active, Is.False);
        Play(3);
        var fight = Hub.battleController.Fight;
        Assert.That((Hub.battleNode.Active, Hub.hudVC.Active), Is.EqualTo((true, false)));
        Assert.That(((int)fight.Opponents.Single().id, fight.enemyLevel), Is.EqualTo((40, 10)));
        Assert.That(Wears(ToolSettings.Of(ToolName.RecordBattle).outfits[0]));
    }

    [Test]
    public void TheHeroWearsEachOutfitInTurnWhileTheCameraCircles()
    {
        Start(ToolName.RecordCharactersCamera);
        Play(9.5);
        Assert.That(Yaw, Is.EqualTo(-150).Within(.01));
        foreach (var outfit in ToolSettings.Of(ToolName.RecordCharactersCamera).outfits)
            game.Scene.StepUntil(() => Wears(outfit), withinSeconds: .6);

        float before = Yaw;
        Play(2);
        Assert.That(Yaw - before, Is.EqualTo(-90).Within(.1));
    }

    [TestCase(ToolName.RecordWalkStraight, .25, 0)]
    [TestCase(ToolName.RecordRotateCamera, .05, 20 * 22.5)]
    public void TheHeroWaitsAndThenWalksTowardsTheEnd(ToolName tool, double share, double turned)
    {
        Start(tool);
        var (start, end) = (ToolSettings.Of(tool).startCoord!.Value, ToolSettings.Of(tool).endCoord!.Value);
        float yawAtStart = Yaw;
        Play(14);
        Assert.That(Hub.locationManager.currentLocation, Is.EqualTo(start));
        Play(6);
        Assert.That(
            (Hub.locationManager.currentLocation.latitude - start.latitude) / (end.latitude - start.latitude),
            Is.EqualTo(share).Within(.005)
        );
        Assert.That(Hub.mapController.avatar.animationState, Is.Not.EqualTo(AvatarAnimationState.Idle));
        Assert.That(Yaw - yawAtStart, Is.EqualTo(turned).Within(.1));
    }

    [Test]
    public void AVillageRisesAroundItsTownHall()
    {
        Start(ToolName.RecordSettlement);
        Play(6);
        Assert.That(Standing(), Is.EqualTo([BuildingId.TownHall]));
        Play(5);
        var planned = ToolSettings.Of(ToolName.RecordSettlement).buildings.Select(plot => plot.building);
        Assert.That(Standing(), Is.EquivalentTo(planned.Append(BuildingId.TownHall)));

        BuildingId[] Standing() => [.. Hub.mapController.GetAllPOIs().Where(poi => poi.building != null).Select(poi => poi.building!.Kind)];
    }

    [Test]
    public void TheMemoryTestHoldsDropsAndUnloadsAndEscapeEndsIt()
    {
        Start(ToolName.MemTest);
        var test = game.Scene.Find<MemTest>()!;
        Press(Key.B, Key.A, Key.A, Key.B);
        Assert.That((test.Meadow.Actors.Count, test.UnusedCount), Is.EqualTo((1, 1)));
        Press(Key.C);
        Assert.That((test.Meadow.Actors.Count, test.UnusedCount), Is.EqualTo((1, 0)));
        Press(Key.Escape);
        Assert.That(game.Scene.IsOver);

        void Press(params Key[] keys)
        {
            foreach (var key in keys)
            {
                game.Scene.Press(key);
                game.Scene.Step(frames: 2);
            }
        }
    }

    [TestCase(CutOut.Colouring.Plain, 0x1E_5A_B4u)]
    [TestCase(CutOut.Colouring.Grey, 0x64_64_64u)]
    [TestCase(CutOut.Colouring.White, 0xFF_FF_FFu)]
    public void ACutOutHasNoRedAtItsEdgeAndNothingInItsLowestRows(CutOut.Colouring colouring, uint rgb)
    {
        // Blue from the top to the bottom, and six pixels wide.
        SKColor[] drawn = [.. Enumerable.Range(0, 1024 * 1024).Select(i => i % 1024 < 6 ? new SKColor(30, 90, 180) : SKColors.Red)];
        using var portrait = CutOut.Make(drawn, colouring);
        var colour = new SKColor(rgb);
        Assert.That((portrait.GetPixel(0, 0), portrait.GetPixel(1, 0)), Is.EqualTo((colour.WithAlpha(255), colour.WithAlpha(128))));
        Assert.That(
            new[] { (2, 0), (0, 253), (0, 254) }.Select(at => portrait.GetPixel(at.Item1, at.Item2).Alpha),
            Is.EqualTo([0, 128, 0])
        );
    }

    private float Yaw => float.RadiansToDegrees(Hub.mapController.orbitCamera.Yaw);

    private bool Wears(Outfit outfit) =>
        Bag.GetEquippedArmorSetTier(outfit.armor) == outfit.tier
        && new[] { Bag.GetEquipedLeftHandedItem(), Bag.GetEquipedRightHandedItem() }
            .OfType<Item>()
            .Select(item => item.itemType)
            .Order()
            .SequenceEqual(outfit.weapons.Order());

    private void Play(double seconds) => game.Scene.Step((int)Math.Round(seconds / Engine.Scene.FixedStepSeconds));

    private void Start(ToolName tool)
    {
        Start(new Options { Tool = tool });
        game.Scene.Step(frames: 2);
        Assert.That((Hub.hudVC.defaultHudNode.Active, Hub.weatherController.isDay || !Hub.mapNode.Active), Is.EqualTo((false, true)));
    }

    private void Start(Options options)
    {
        folder = new TemporaryFolder();
        game = new HeadlessGame(options with { DataFolder = folder.Path });
        game.FinishLoading();
    }
}
