using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>What the stand-in's calls cost without their travel, for a member of an invented guild.</summary>
sealed class BackendBench : IMeasurement
{
    public void Measure(Window window, Report report)
    {
        using var world = new SharedWorld();
        var player = world.Player("ida");
        Once("reading the people ahead, outside any call", () => player.Backend.ReadPeopleAhead(after: default).Wait());
        Once("the first call of a script", () => player.Script("syncUpdate"));
        Once("the first list of guilds", () => player.Script("getJoinableGuilds"));
        string guild = player.ListGuilds().Where(listed => listed.Locked == 0).MaxBy(listed => listed.Members)!.Id;
        player.Join(guild);

        double bare = Report.Median(() => player.Script("syncUpdate"));
        Row("seven days caught up in one call", SharedWorld.Day * 7, () => player.Call("GetGuildChallengesData", new { GuildId = guild }));
        Row("the board", 15, () => player.Call("GetGuildChallengesData", new { GuildId = guild }));
        Row("an offer", 3600, () => player.Offer(guild));
        Row("a line into a full chat", 15, () => player.Call("AddChatMessage", new { GuildId = guild, Message = new string('a', 80) }));
        Row("the members", 15, () => player.Post("GetGuildMembers", new { GroupId = guild }));
        Row("all guilds", 15, () => player.ListGuilds());
        Row("a search among all people", 15, () => player.Call("SearchPlayers", new { Name = "" }));

        void Once(string what, Action call)
        {
            var watch = System.Diagnostics.Stopwatch.StartNew();
            call();
            report.Note($"{what}: {watch.Elapsed.TotalMilliseconds:0.0} ms");
        }

        void Row(string what, int secondsBetween, Action call) =>
            report.Row(
                what,
                Report.Median(
                    () =>
                    {
                        world.Now += secondsBetween;
                        call();
                    },
                    times: 200
                ),
                "asking the time",
                bare
            );
    }
}
