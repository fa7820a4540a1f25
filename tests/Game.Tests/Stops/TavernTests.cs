using SkiaSharp;
using static Vornhollow.Game.ChallengesController;

namespace Vornhollow.Game.Tests;

public class TavernTests
{
    [TestCase(false, 25, typeof(RewardsVC))]
    [TestCase(true, 0, typeof(GeneralDialogVC), TestName = "Healed while thinking it over, the player keeps the gems")]
    public void AFullHealIsPaidOnlyIfItHeals(bool recovers, int paid, Type shown)
    {
        using var game = new TestGame();
        var (full, gems) = (game.Balance(Currency.ManaId), game.Balance(Currency.DiamondsId));
        game.SetBalance(Currency.ManaId, full - 30);
        game.Click(Enter(game).restoreHealthAndManaButton.rowButton);
        if (recovers)
            game.SetBalance(Currency.ManaId, full);

        game.Click(game.Top<RushDialogVC>().yesButton);
        Assert.That(
            (gems - game.Balance(Currency.DiamondsId), game.Balance(Currency.ManaId), game.TopScreen!.GetType()),
            Is.EqualTo((paid, full, shown))
        );
    }

    [TestCase(ChallengeType.KillSpecificEnemy)]
    [TestCase(ChallengeType.FindTreasure)]
    public void ANewHuntOfTheWantedKindIsSoldOnlyAfterTheLastIsWon(ChallengeType wanted)
    {
        using var game = new TestGame();
        game.LoadEmptyMap();
        var hunts = game.gameController.challengesController;
        hunts.LoadSaveGame(HuntVC.SampleHunt(game.gameController, wanted));
        var tavern = Enter(game);
        var service = wanted == ChallengeType.FindTreasure ? tavern.newTreasureChallengeButton : tavern.newHuntingChallengeButton;
        Assert.That(service.IsOffered, Is.False);

        hunts.activeChallengeCompleted = true;
        Buy(game, service);
        game.Top<HuntVC>().Close();
        Assert.That((hunts.GetActiveChallengeType(), service.IsOffered), Is.EqualTo((wanted, false)));
    }

    [TestCase(50, 0)]
    [TestCase(49, 1)]
    public void TheMapIsRefreshedForThoseWhoCanPay(int gems, int cooldownsLeft)
    {
        using var game = new TestGame();
        game.SetBalance(Currency.DiamondsId, gems);
        game.gameController.mapController.AddPoiCooldown(new POI { poiId = 7 });
        Buy(game, Enter(game).resetMapCreaturesButton);
        Assert.That(game.gameController.mapController.activeCooldowns, Has.Count.EqualTo(cooldownsLeft));
    }

    [Test]
    public void OnePaymentOpensOneBoxOfThreeKinds()
    {
        using var game = new TestGame();
        game.SetBalance(Currency.DiamondsId, 1000);
        var tavern = Enter(game);
        HashSet<(int Gems, bool HasCoins)> outcomes = [];
        for (int round = 0; round < 30 && outcomes.Count < 3; round++)
        {
            var (gems, coins) = (game.Balance(Currency.DiamondsId), game.Balance(Currency.CoinsId));
            Buy(game, tavern.playBoxesGameButton);
            game.Play(1.2);
            game.Top<TavernBoxesGameVC>().boxButtons.ForEach(game.Click);
            game.Play(2);
            game.TopScreen!.Close();
            outcomes.Add((game.Balance(Currency.DiamondsId) - gems, game.Balance(Currency.CoinsId) > coins));
            Assert.That(game.TopScreen, Is.SameAs(tavern));
        }
        Assert.That(outcomes, Is.EquivalentTo(new[] { (-10, true), (10, false), (-10, false) }));
    }

    [Test]
    public void AnAbsenceDoesNotEndAGameOfBoxesThatIsPaid()
    {
        using var game = new TestGame();
        game.SetBalance(Currency.DiamondsId, 100);
        Buy(game, Enter(game).playBoxesGameButton);
        game.StayAway(TimeSpan.FromMinutes(5));
        game.Play(1.2);
        Assert.That(game.Top<TavernBoxesGameVC>().boxButtons, Is.Not.Empty);
    }

    [Test]
    public void NoBlackLineCrossesTheTavernHoweverHighItsPictureIs()
    {
        const int Width = 5,
            Dark = 20;
        using var window = new Window("Tests", 200, 200, isVisible: false);
        using var walls = Shader.Load<Diorama>("innBackdrop");
        walls.Set("aspect", 1.5f);
        for (int height = 200; height < 600; height++)
        {
            using var picture = new RenderTarget(new Texture(Width, height));
            picture.Fill(walls, new DrawState(Blend.None, Depth.Ignore));
            using var image = picture.Read();
            using var pixels = SKBitmap.FromImage(image);
            Assert.That(pixels.Pixels.Min(pixel => pixel.Red), Is.GreaterThan(Dark), $"{height} pixels high");
        }
    }

    private static TavernVC Enter(TestGame game) => game.Visit<TavernVC>(game.PutPoint(PoiType.Tavern));

    private static void Buy(TestGame game, TavernServiceCell service)
    {
        game.Click(service.priceButton);
        game.Click(game.Top<RushDialogVC>().yesButton);
    }
}
