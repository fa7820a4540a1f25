using static Vornhollow.Game.SeasonalCollections;

namespace Vornhollow.Game.Tests;

public class AlbumTests
{
    [TestCase("2026-11-30", Shiny, 1, "Available all year")]
    [TestCase("2026-12-01", Christmas, 2, "Ends at the end of December")]
    [TestCase("2027-10-15", Halloween, 7, "Ends at the end of October")]
    [TestCase("2027-11-15", Shiny, 7, "Available all year")]
    public void ItOpensAtTheSeasonAndOffersWhatIsReleased(string date, int shown, int tabs, string schedule)
    {
        using var game = new TestGame(date);
        var album = Open(game);
        Assert.That(
            (album.appearanceId, album.themeTabs.Children.Count(tab => tab.Active), album.scheduleLabel.Text),
            Is.EqualTo((shown, tabs, schedule))
        );
        var button = game.gameController.hudVC.seasonalCollectionsButton;
        button.Refresh();
        string nothingFound = $"0/{game.gameController.enemyController.enemyConfigs.Count}";
        Assert.That(button.Active ? button.captionLabel.Text : null, Is.EqualTo(shown == Shiny ? null : nothingFound));
    }

    [Test]
    public void AnEmptyFilterGivesWayAndANewMonthIsNoticed()
    {
        using var game = new TestGame("2026-11-30");
        var album = Open(game);
        Assert.That(album.filter, Is.EqualTo(SeasonalCollectionVC.MissingFilter));
        Assert.That(game.Shown<SeasonalCollectionCell>(album), Has.Count.InRange(6, 24), "only the cells in view are made");

        foreach (var creature in game.gameController.enemyController.enemyConfigs)
            game.gameController.enemyCollectController.UnlockedVariant(creature.id, Shiny);
        game.PassDays(1);
        game.Scene.StepUntil(() => album.themeTabs.Children[Christmas - Shiny].Active);
        Assert.That((album.filter, album.progressFill.Fill), Is.EqualTo((SeasonalCollectionVC.CollectedFilter, 1f)));
    }

    [Test]
    public void AnOwnedSpeciesOpensItsDetailsUnlessItIsOnGuard()
    {
        using var game = new TestGame("2026-12-10");
        var hub = game.gameController;
        var (guard, free, missing) = (
            hub.enemyController.enemyConfigs[0],
            hub.enemyController.enemyConfigs[1],
            hub.enemyController.enemyConfigs[2]
        );
        hub.enemyCollectController.UnlockedVariant(guard.id, Christmas);
        hub.enemyCollectController.UnlockedVariant(free.id, Christmas);
        hub.buildController.activeBuildings.Add(new() { buildingId = (int)BuildingId.DefendTower, targetId = (int)guard.id });
        var album = Open(game);
        Assert.That(album.browsableIds, Is.EqualTo([free.id]));

        album.OnCreatureButtonPressed(missing);
        Assert.That(game.TopScreen, Is.SameAs(album));
        album.OnCreatureButtonPressed(guard);
        game.Top<GeneralDialogVC>().Close();
        album.OnCreatureButtonPressed(free);
        Assert.That(game.Top<CollectedEnemyDetailsVC>().selectedAppearance, Is.EqualTo(Christmas));
    }

    [TestCase(Christmas, "Christmas 3")]
    [TestCase(Shiny, null)]
    public void WhoWasCollectedWithAHatWearsItHere(int appearance, string? hat)
    {
        using var game = new TestGame("2026-12-10");
        var hats = new HashSet<string?>();
        game.Host.Sprites.AddSource(
            "EnemyHats/",
            name =>
            {
                hats.Add(name);
                return null;
            }
        );
        game.gameController.enemyCollectController.UnlockedVariant((EnemyId)3, appearance);
        Open(game).OnThemeButtonPressed(appearance);
        game.Play(.2);
        Assert.That(hats, Is.EqualTo(hat == null ? [] : new[] { hat }));
    }

    private static SeasonalCollectionVC Open(TestGame game)
    {
        game.SkipTutorials();
        game.Click(game.gameController.navigationController.Present<CollectedEnemiesVC>().specialsButton);
        game.Play(.2);
        return game.Top<SeasonalCollectionVC>();
    }
}
