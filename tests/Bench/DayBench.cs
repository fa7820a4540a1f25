using Vornhollow.Game;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>
/// One sitting of a whole day: fights on the real stage, walks, stops and quests as a <see cref="Newcomer"/> lives through them, and now
/// and then all screens and a journey. DAY_HOURS makes it shorter or longer. <see cref="Wear"/> tells what has become of the game.
/// </summary>
sealed class DayBench : IMeasurement
{
    private const int Hour = 3600,
        HoursBetweenJourneys = 8,
        HoursBetweenNotes = 4;

    private const string Time = "time in which something stood still or failed",
        Belongings = "belongings on a journey";

    private readonly Wear wear = new(Time, Belongings);

    public void Measure(Window window, Report report)
    {
        double hours = double.TryParse(Environment.GetEnvironmentVariable("DAY_HOURS"), out double wanted) ? wanted : 24;
        var world = new BuiltInWorld(seed: 7);
        using var game = new TestGame(window: window);
        SitAtARealComputer(game);
        var start = StartPlace.OfferedBy(world)[0].On(world);
        game.LoadMap(new Coordinates(start.latitude, start.longitude), world);
        game.SkipTutorials();
        var player = new Newcomer(game) { LivesThroughAll = true };

        for (int hour = 0; hour < hours; hour++)
        {
            if (hour % HoursBetweenJourneys == HoursBetweenJourneys - 1)
                Try(game, () => Travel(game));
            while (player.Seconds < (hour + 1) * Hour)
                Try(game, player.Act);
            LookAtScreens(game);
            wear.Read(game);
            wear.Note("milliseconds to draw the map", Report.Frame(window, () => game.Loop.Draw(window.Picture, 0), times: 15));
            if ((hour + 1) % HoursBetweenNotes == 0)
                report.Note($"{hour + 1} hours: {player.Fights} fights, level {player.Level}, {player.StorySteps} steps of the story");
        }
        wear.Tell(report);
    }

    /// <summary>Its frames are never quite alike, and its other threads keep up with them.</summary>
    private static void SitAtARealComputer(TestGame game)
    {
        var (frame, unrest) = (game.Scene.OwnFrame!, new Random(1));
        game.Scene.OwnFrame = seconds =>
        {
            frame(seconds * (.8 + .4 * unrest.NextDouble()));
            Workers.WaitUntilIdle();
        };
    }

    private void LookAtScreens(TestGame game)
    {
        var hud = game.gameController.hudVC;
        foreach (
            var button in (HudButton[])
                [
                    hud.inventoryButton,
                    hud.skillsButton,
                    hud.questsButton,
                    hud.shopButton,
                    hud.friendsButton,
                    hud.guildsButton,
                    hud.settingsButton,
                ]
        )
            Try(
                game,
                () =>
                {
                    button.Open();
                    game.Play(2);
                    game.gameController.navigationController.PopAllViewController();
                    game.Play(1);
                }
            );
    }

    /// <summary>To the settlement and home. What he owns must come along.</summary>
    private void Travel(TestGame game)
    {
        var (hub, home, land) = (game.gameController, game.gameController.locationManager.currentLocation, game.Host.Tiles);
        if (game.Settlement.HasSettlement)
        {
            Journey.ToSettlement(hub);
            game.Arrive();
        }
        else
            game.FoundSettlement(home, land);
        var before = Wealth.Of(game.gameController);
        game.gameController.RestartGame(returnToDefaultMode: true);
        game.FinishLoading();
        if (Wealth.Of(game.gameController).DifferenceFrom(before) is not "" and var difference)
            wear.Lose(Belongings, difference);
        game.LoadMap(home, land);
    }

    /// <summary>Whatever stands still, fails or logs an error is noted, and he goes on from the map.</summary>
    private void Try(TestGame game, Action deed)
    {
        using var errors = new ErrorLog();
        try
        {
            deed();
            errors.ThrowIfAny(forgivesComplaints: false);
        }
        catch (Exception e)
        {
            wear.Lose(
                Time,
                $"{(game.Battle.HasEnded ? game.TopScreen?.GetType().Name ?? "map" : "fight")} at {game.Scene.Clock.GameTime / Hour:0.0} h: {e.Message}"
            );
            if (!game.Battle.HasEnded)
                game.Battle.Flee();
            game.Play(5);
            game.gameController.navigationController.PopAllViewController();
        }
    }
}
