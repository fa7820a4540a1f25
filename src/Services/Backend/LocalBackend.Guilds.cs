using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Services;

// Founding a guild, how it shows itself, and the lists of all guilds.
public sealed partial class LocalBackend
{
    private const int SecondsStillActive = 2 * TimeUtil.SecondsPerDay;

    public Task<string> CreateGroup(string groupName) =>
        AnswerPlayer(
            nameof(CreateGroup),
            caller =>
            {
                Refusal.Unless(GuildIdOf(caller.Id) == null);
                string id = Chance.GetHexString(16);
                Store(
                    new Guild
                    {
                        id = id,
                        name = FreeGuildName(groupName, id, BackendError.GroupNameNotAvailable),
                        board = Boards.Draw(id, 1),
                    }
                );
                Enter(id, caller.Id, Member.Leader, Now);
                return id;
            }
        );

    public Task UpdateGroup(string groupId, string groupName) =>
        AnswerPlayer(
            nameof(UpdateGroup),
            caller =>
            {
                var guild = GuildFor(caller, groupId, Member.Leader);
                guild.name = FreeGuildName(groupName, groupId, BackendError.NameNotAvailable);
                Store(guild);
            }
        );

    public Task<JObject> GetObjects(string groupId) =>
        AnswerPlayer(nameof(GetObjects), _ => new JObject { ["profile"] = ProfileOf(FindGuild(groupId)) });

    /// <summary>What the profile leaves out stays as it is. Its name is always the group's.</summary>
    public Task SetObjects(string groupId, JObject objects) =>
        AnswerPlayer(
            nameof(SetObjects),
            caller =>
            {
                var guild = GuildFor(caller, groupId, Member.Leader);
                var profile = new Request(objects).Part("profile");
                if (profile.Has("description"))
                    guild.description = profile.Text("description", 0, Guild.LongestDescription);
                if (profile.Has("locked"))
                    guild.isLocked = profile.Flag("locked");
                if (profile.Has("badgeIdx"))
                    guild.badge = profile.Number("badgeIdx", 0, GuildController.BadgeSymbolCount - 1);
                if (profile.Has("badgeFgIdx"))
                    guild.foreground = profile.Number("badgeFgIdx", 0, GuildController.BadgeColourCount - 1);
                if (profile.Has("badgeBgIdx"))
                    guild.background = profile.Number("badgeBgIdx", 0, GuildController.BadgeColourCount - 1);
                Store(guild);
            }
        );

    /// <summary>Lists the invented people and their guilds once on a worker, so that no call has to wait for their files.</summary>
    public async Task ReadPeopleAhead(TimeSpan after)
    {
        await Task.Delay(after).ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        _ = InventedPeople.Everybody;
        long now = Clock();
        foreach (var guild in InventedPeople.Guilds)
            EntryOf(guild.Imagine(now), [.. guild.MembersAt(now)], now);
    }

    private static JObject ProfileOf(Guild guild) =>
        new()
        {
            ["name"] = guild.name,
            ["description"] = guild.description,
            ["locked"] = guild.isLocked,
            ["badgeIdx"] = guild.badge,
            ["badgeFgIdx"] = guild.foreground,
            ["badgeBgIdx"] = guild.background,
        };

    /// <summary>The best first.</summary>
    private JArray ListGuilds(params string[] letters)
    {
        var ids = database.Texts("SELECT id FROM guilds").Union(InventedPeople.Guilds.Select(guild => guild.Id));
        return new(
            ids.Select(FindGuild)
                .OrderByDescending(guild => guild.GetScore())
                .ThenBy(guild => guild.name, StringComparer.Ordinal)
                .Select(guild => EntryOf(guild, MembersOf(guild.id), Now))
                .Select(entry => new JObject(letters.Select(entry.Property)))
        );
    }

    private static JObject EntryOf(Guild guild, List<Member> members, long now) =>
        JObject.FromObject(
            new ListedGuild(
                guild.id,
                guild.name,
                members.Count,
                100 * members.Count(member => now - member.LastOnline <= SecondsStillActive) / Math.Max(1, members.Count),
                guild.isLocked ? 1 : 0,
                guild.badge,
                guild.foreground,
                guild.background,
                guild.GetCapacity(),
                guild.GetScore()
            )
        );

    private string FreeGuildName(string wanted, string guildId, BackendError whenTaken)
    {
        string name = Request.Clean(wanted, 1, Guild.LongestName);
        bool isTaken =
            database.Has("SELECT 1 FROM guilds WHERE name_key = $0 AND id != $1", KeyOf(name), guildId)
            || InventedPeople.Guilds.Any(guild => KeyOf(guild.Name) == KeyOf(name));
        return isTaken ? throw new BackendException(whenTaken, "Another guild has this name") : name;
    }

    /// <summary>For its members only, and of those for the given roles, if any are given.</summary>
    private Guild GuildFor(Account caller, string guildId, params string[] roles)
    {
        string role = RoleIn(guildId, caller.Id) ?? throw new Refusal(ErrorType.GuildListMembershipsFailed);
        Refusal.Unless(roles is [] || roles.Contains(role));
        return FindGuild(guildId);
    }

    /// <summary>As it stands now: its invented members have caught up.</summary>
    private Guild FindGuild(string id)
    {
        var invented = InventedPeople.FindGuild(id);
        if (database.Text("SELECT name_key FROM guilds WHERE id = $0", id) is not { } key)
            return invented?.Imagine(Now) ?? throw new BackendException(BackendError.GroupNotFound, "There is no such guild");

        var guild =
            database.Rows("SELECT json FROM guilds WHERE id = $0", row => Guild.From(row.GetString(0)), id).FirstOrDefault()
            ?? BeginAnew(id, key);
        guild.id = id;
        if (guild.name == "")
            guild.name = key;
        if (invented != null && guild.livedUntil != Now)
        {
            invented.Live(guild, Now);
            Store(guild);
        }
        guild.CloseOldPortals(Now);
        return guild;
    }

    /// <summary>Members and chat lie elsewhere: a guild whose own row is unreadable keeps them.</summary>
    private Guild BeginAnew(string id, string name)
    {
        var guild =
            InventedPeople.FindGuild(id)?.BringToLife(Now)
            ?? new Guild
            {
                id = id,
                name = name,
                board = Boards.Draw(id, 1),
            };
        Store(guild);
        return guild;
    }

    private void Store(Guild guild)
    {
        guild.CloseOldPortals(Now);
        database.Execute(
            "INSERT INTO guilds VALUES ($0, $1, $2) ON CONFLICT (id) DO UPDATE SET name_key = $1, json = $2",
            guild.id,
            KeyOf(guild.name),
            JsonConvert.SerializeObject(guild)
        );
    }
}
