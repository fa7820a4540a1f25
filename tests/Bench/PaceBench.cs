using Vornhollow.Game;
using Vornhollow.Game.Tests;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>How fast a <see cref="Newcomer"/> gets on: the first hour in a town of each region, and then one whole chapter.</summary>
sealed class PaceBench : IMeasurement
{
    private const int Hour = 3600,
        LastLevel = 50,
        MostHours = 40;

    /// <summary>The story's place and level at which it asks for twenty large potions.</summary>
    private const int PotionStep = 17,
        PotionLevel = 35;

    private static readonly int[] milestones = [5, 10, 20, 35, 49];

    private readonly BuiltInWorld world = new(seed: 7);

    public void Measure(Window window, Report report)
    {
        var towns = StartPlace.OfferedBy(world).DistinctBy(town => town.GetTheme(world)).ToList();
        Play(towns[0], player => Climb(player, report));
        report.Note("The first hour: story steps done; fights lost; the minute of each new level");
        foreach (var town in towns)
            Play(town, player => PlayAnHour(player, town.name, report));
    }

    private void Play(StartPlace town, Action<Newcomer> play)
    {
        using var game = new TestGame();
        var start = town.On(world);
        game.LoadMap(new Coordinates(start.latitude, start.longitude), world);
        game.SkipTutorials();
        play(new Newcomer(game));
    }

    private static void PlayAnHour(Newcomer player, string town, Report report)
    {
        while (player.Seconds < Hour)
            player.Act();
        string minutes = string.Join(' ', player.LevelTimes.Skip(1).Select(seconds => $"{seconds / 60:0}"));
        report.Row(town, $"{player.StorySteps} steps", $"{player.Lost} of {player.Fights}; {minutes}");
    }

    private static void Climb(Newcomer player, Report report)
    {
        foreach (int level in milestones)
        {
            PlayTo(level);
            report.Row(
                $"Level {player.Level}",
                $"{player.Seconds / Hour:0.0} h",
                $"{player.StorySteps} story steps, {player.SideQuests} side quests, {player.Lost} of {player.Fights} fights lost, {player.Gear}"
            );
        }
        PlayTo(LastLevel);

        var minutes = player.LevelTimes.Zip(player.LevelTimes.Skip(1), (began, ended) => (ended - began) / 60).ToList();
        report.Row("Longest level below 20", $"{minutes.Take(19).Max():0} min", "at most 30");
        report.Row("Longest level below 50", $"{minutes.Take(49).Max():0} min", "at most 60");
        report.Row("Fights lost", $"{100.0 * player.Lost / player.Fights:0} %", "under 20");
        double potionsAsked = Math.Max(player.StepTimes[PotionStep - 1], player.LevelTimes[PotionLevel - 1]);
        report.Row(
            "Twenty large potions for the story",
            $"{(player.StepTimes[PotionStep] - potionsAsked) / 60:0} min",
            "about an hour; brewed, bottles and all"
        );
        report.Note($"Minutes of each level: {string.Join(' ', minutes.Select(length => $"{length:0}"))}");
        report.Note($"Hour of each story step: {string.Join(' ', player.StepTimes.Select(seconds => $"{seconds / Hour:0.0}"))}");

        void PlayTo(int level)
        {
            while (player.Level < level && player.Seconds < MostHours * Hour)
                player.Act();
        }
    }
}
