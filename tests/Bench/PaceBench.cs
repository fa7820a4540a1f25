/*
 * Lets a simulated newcomer climb from level to level in a seeded world and tabulates the pace.
 * Measure hands Climb to Newcomer.Play, and Climb drives the player one action at a time, with a
 * row at each milestone. The closing rows are worked out from the moments the player has recorded
 * on the way, so they must come after the last climb. Hours and minutes are the player's own
 * seconds, not the machine's.
 */
using Vornhollow.Game;
using Vornhollow.WorldMap;

namespace Vornhollow.Bench;

/// <summary>How fast a <see cref="Newcomer"/> gets on through one whole chapter. <see cref="FirstHourBench"/> looks closer at its beginning.</summary>
sealed class PaceBench : IMeasurement
{
    private const int Hour = 3600,
        LastLevel = 50,
        MostHours = 40;

    /// <summary>The story's place and level at which it asks for twenty large potions.</summary>
    private const int PotionStep = 17,
        PotionLevel = 35;

    private static readonly int[] milestones = [5, 10, 20, 35, 49];

    public void Measure(Window window, Report report)
    {
        var world = new BuiltInWorld(seed: 7);
        Newcomer.Play(StartPlace.OfferedBy(world)[0], world, player => Climb(player, report));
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

        // Entry 0 is the moment of level 1, so neighbouring moments subtracted give each level's
        // length, and the first 19 lengths are levels 1 to 19.
        var minutes = player.LevelTimes.Zip(player.LevelTimes.Skip(1), (began, ended) => (ended - began) / 60).ToList();
        report.Row("Longest level below 20", $"{minutes.Take(19).Max():0} min", "at most 30");
        report.Row("Longest level below 50", $"{minutes.Take(49).Max():0} min", "at most 60");
        report.Row("Fights lost", $"{100.0 * player.Lost / player.Fights:0} %", "under 20");
        // The wait begins at whichever came later, the step before or level 35.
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
            // The cap counts from the very beginning: past 144000 seconds the remaining milestones
            // print at once, with the level reached so far.
            while (player.Level < level && player.Seconds < MostHours * Hour)
                player.Act();
        }
    }
}
