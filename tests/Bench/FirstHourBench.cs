/*
 * Lets one simulated newcomer play for an hour in the first offered town of each theme, all in the
 * same seeded world, and reports a row for each.
 */
using Vornhollow.Game;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>What a <see cref="Newcomer"/> gets done within an hour, in a town of each region.</summary>
sealed class FirstHourBench : IMeasurement
{
    private const int Hour = 3600;

    public void Measure(Window window, Report report)
    {
        var world = new BuiltInWorld(seed: 7);
        report.Note(
            "Story steps done; fights lost; minutes from founding a settlement to the first meal cooked there; the minute of each new level"
        );
        foreach (var town in StartPlace.OfferedBy(world).DistinctBy(town => town.GetTheme(world)))
            Newcomer.Play(town, world, player => Play(player, town.name, report));
    }

    private static void Play(Newcomer player, string town, Report report)
    {
        // The clock is read only between acts, so the last act may end after the hour.
        while (player.Seconds < Hour)
            player.Act();
        // SettledIn is null if he founded nothing or cooked no meal there. The first entry of
        // LevelTimes is left out, and the rest turn from seconds into minutes.
        string settled = player.SettledIn is { } seconds ? $"{seconds / 60:0}" : "none",
            levels = string.Join(' ', player.LevelTimes.Skip(1).Select(began => $"{began / 60:0}"));
        report.Row(town, $"{player.StorySteps} steps", $"{player.Lost} of {player.Fights}; {settled}; {levels}");
    }
}
