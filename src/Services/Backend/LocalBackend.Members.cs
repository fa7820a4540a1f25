using Newtonsoft.Json.Linq;

namespace Vornhollow.Services;

// Who is in which guild and in what role, and who would like to be. A player is in one guild at most.
public sealed partial class LocalBackend
{
    private const int MostApplications = 5;

    private static readonly string[] Officers = [Member.Leader, Member.CoLeader];

    public Task<List<string>> ListMembership() =>
        AnswerPlayer(nameof(ListMembership), caller => GuildIdOf(caller.Id) is { } guildId ? [guildId] : new List<string>());

    public Task<List<GroupRole>> ListGroupMembers(string groupId) =>
        AnswerPlayer(
            nameof(ListGroupMembers),
            _ =>
                MembersOf(FindGuild(groupId).id)
                    .GroupBy(member => member.Role, member => member.EntityId)
                    .Select(role => new GroupRole(role.Key, [.. role]))
                    .ToList()
        );

    /// <summary>Every guild has all three roles from the start.</summary>
    public Task CreateRole(string groupId, string roleId, string roleName) =>
        AnswerPlayer(
            nameof(CreateRole),
            caller =>
            {
                GuildFor(caller, groupId, Member.Leader);
                Refusal.Unless(roleId == Member.CoLeader, ErrorType.InvalidParameters);
            }
        );

    public Task RemoveMember(string groupId, string entityId) =>
        AnswerPlayer(
            nameof(RemoveMember),
            caller =>
            {
                var members = MembersOf(GuildFor(caller, groupId).id);
                Refusal.Unless(entityId == caller.EntityId && (members.Count == 1 || HasAnotherLeader(members, caller.Id)));
                Leave(caller.Id);
            }
        );

    public Task ApplyToGroup(string groupId) =>
        AnswerPlayer(
            nameof(ApplyToGroup),
            caller =>
            {
                var open = ApplicationsOf(caller);
                Refusal.Unless(
                    MayEnter(FindGuild(groupId), caller.Id)
                        && open.Count < MostApplications
                        && !open.Exists(known => known.GroupId == groupId)
                );
                var decision = InventedPeople.FindGuild(groupId)?.Decide(caller.Id, Now);
                database.Execute(
                    "INSERT INTO applications VALUES ($0, $1, $2, $3)",
                    caller.Id,
                    groupId,
                    decision?.When,
                    decision?.IsWelcome
                );
            }
        );

    public Task<List<GroupApplication>> ListMembershipOpportunities() => AnswerPlayer(nameof(ListMembershipOpportunities), ApplicationsOf);

    public Task<List<GroupApplication>> ListGroupApplications(string groupId) =>
        AnswerPlayer(nameof(ListGroupApplications), caller => ApplicationsTo(GuildFor(caller, groupId, Officers).id));

    public Task AcceptGroupApplication(string groupId, string entityId) =>
        AnswerPlayer(
            nameof(AcceptGroupApplication),
            caller =>
            {
                var guild = GuildFor(caller, groupId, Officers);
                var application = ApplicationsTo(groupId).Find(known => known.EntityId == entityId);
                Refusal.Unless(application != null && MayEnter(guild, application.PlayerId));
                Enter(groupId, application!.PlayerId, Member.Plain, Now);
            }
        );

    public Task RemoveGroupApplication(string groupId, string entityId) =>
        AnswerPlayer(
            nameof(RemoveGroupApplication),
            caller =>
            {
                if (entityId != caller.EntityId)
                    GuildFor(caller, groupId, Officers);
                database.Execute(
                    "DELETE FROM applications WHERE guild = $0 AND account IN (SELECT id FROM accounts WHERE entity = $1)",
                    groupId,
                    entityId
                );
            }
        );

    private bool Join(Account caller, Guild guild)
    {
        if (guild.isLocked || !MayEnter(guild, caller.Id))
            return false;
        Enter(guild.id, caller.Id, Member.Plain, Now);
        return true;
    }

    private JObject ShowMemberships(Account caller, string entityId)
    {
        Refusal.Unless(database.Text("SELECT role FROM members WHERE account = $0", caller.Id) is Member.Leader or Member.CoLeader);
        var guilds = database.Texts("SELECT guild FROM members JOIN accounts ON id = account WHERE entity = $0", entityId);
        return JObject.FromObject(new { Groups = guilds.Select(id => new { Group = new { Id = id } }) });
    }

    private DefaultResponse ShowMembers(Request request) =>
        new() { items = MembersOf(FindGuild(request.Id("GroupId")).id).ConvertAll(DocumentOf) };

    private DefaultResponse RemoveFromGuild(Account caller, Request request)
    {
        string guildId = request.Id("GroupId"),
            playerId = request.Id("PlayerId");
        string? role = RoleIn(guildId, playerId);
        bool mayRemove = (RoleIn(guildId, caller.Id), role) is (Member.Leader, _) or (Member.CoLeader, Member.Plain or null);
        Refusal.Unless(mayRemove && playerId != caller.Id, ErrorType.GuildRemoveFailed);
        // Whoever has left by himself may be in another guild by now.
        if (role != null)
            Leave(playerId);
        return new();
    }

    private DefaultResponse ChangeRole(Account caller, Request request)
    {
        string guildId = GuildFor(caller, request.Id("GroupId"), Member.Leader).id,
            playerId = request.Id("PlayerId"),
            role = request.Id("NewRoleId");
        Refusal.Unless(Member.Roles.Contains(role), ErrorType.InvalidParameters);
        Refusal.Unless(RoleIn(guildId, playerId) == request.Id("OldRoleId"));
        Refusal.Unless(role == Member.Leader || HasAnotherLeader(MembersOf(guildId), playerId), ErrorType.GuildMembershipUpdateFailed);
        database.Execute("UPDATE members SET role = $1 WHERE account = $0", playerId, role);
        return new();
    }

    /// <summary>The invented leaders answer the applications whose time has come.</summary>
    private void DecideApplications()
    {
        const string Due =
            "SELECT account, guild, decided, is_welcome FROM applications WHERE decided <= $0 OR decided > $1 ORDER BY decided";
        foreach (
            var (playerId, guildId, when, isWelcome) in database.Rows(
                Due,
                row => (row.GetString(0), row.GetString(1), Math.Min(row.GetInt64(2), Now), row.GetBoolean(3)),
                Now,
                Now + Day
            )
        )
        {
            database.Execute("DELETE FROM applications WHERE account = $0 AND guild = $1", playerId, guildId);
            if (isWelcome && InventedPeople.FindGuild(guildId) != null && MayEnter(FindGuild(guildId), playerId))
                Enter(guildId, playerId, Member.Plain, when);
        }
    }

    /// <param name="when">From then on an invented guild has documents, if it had none.</param>
    private void Enter(string guildId, string playerId, string role, long when)
    {
        if (!database.Has("SELECT 1 FROM guilds WHERE id = $0", guildId))
            Store(InventedPeople.FindGuild(guildId)!.BringToLife(when));
        database.Execute("REPLACE INTO members VALUES ($0, $1, $2)", playerId, guildId, role);
        database.Execute("DELETE FROM applications WHERE account = $0", playerId);
    }

    /// <summary>A guild keeps a leader as long as it has members, and ends with the last of them.</summary>
    private void Leave(string playerId)
    {
        if (GuildIdOf(playerId) is not { } guildId)
            return;
        database.Execute("DELETE FROM members WHERE account = $0", playerId);
        var others = MembersOf(guildId);
        if (others.Count == 0)
        {
            database.Execute("DELETE FROM applications WHERE guild = $0", guildId);
            database.Execute("DELETE FROM messages WHERE channel = $0", GuildChannel(guildId));
            database.Execute("DELETE FROM guilds WHERE id = $0", guildId);
        }
        else if (!HasAnotherLeader(others, playerId))
            database.Execute(
                "UPDATE members SET role = $1 WHERE account = $0",
                (others.Find(other => other.Role == Member.CoLeader) ?? others[0]).Id,
                Member.Leader
            );
    }

    private static bool HasAnotherLeader(List<Member> members, string playerId) =>
        members.Exists(member => member.Role == Member.Leader && member.Id != playerId);

    private bool MayEnter(Guild guild, string playerId) => GuildIdOf(playerId) == null && MembersOf(guild.id).Count < guild.GetCapacity();

    /// <summary>The longest-serving first.</summary>
    private List<Member> MembersOf(string guildId) =>
        [
            .. InventedPeople.FindGuild(guildId)?.MembersAt(Now) ?? [],
            .. database
                .Rows(
                    "SELECT account, role FROM members JOIN accounts ON id = account WHERE guild = $0 ORDER BY members.rowid",
                    row => (Id: row.GetString(0), Role: row.GetString(1)),
                    guildId
                )
                .Select(member => CardOf(FindAccount(member.Id)!) with { Role = member.Role }),
        ];

    /// <summary>A membership in a guild that is gone counts for nothing.</summary>
    private string? GuildIdOf(string playerId) =>
        database.Text("SELECT guild FROM members JOIN guilds ON id = guild WHERE account = $0", playerId);

    private string? RoleIn(string guildId, string playerId) =>
        database.Text("SELECT role FROM members WHERE guild = $0 AND account = $1", guildId, playerId);

    private List<GroupApplication> ApplicationsOf(Account applicant) =>
        database
            .Texts("SELECT guild FROM applications WHERE account = $0 ORDER BY rowid", applicant.Id)
            .ConvertAll(guildId => new GroupApplication(guildId, applicant.EntityId, applicant.Id));

    private List<GroupApplication> ApplicationsTo(string guildId) =>
        database.Rows(
            "SELECT entity, id FROM applications JOIN accounts ON id = account WHERE guild = $0 ORDER BY applications.rowid",
            row => new GroupApplication(guildId, row.GetString(0), row.GetString(1)),
            guildId
        );
}
