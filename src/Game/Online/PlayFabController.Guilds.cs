using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

// The backend's scripts about guilds, and the player's applications. A handler hears none for a failure.
public partial class PlayFabController
{
    /// <summary>All guilds, also full ones and the player's own; without scores.</summary>
    public void GetJoinableGuilds(Action<List<ListedGuild>?> handler) =>
        RunScript("getJoinableGuilds", new { }, result => handler(ReadGuilds((result as JObject)?["guilds"])));

    /// <summary>All guilds, the best first; without members, lock and capacity.</summary>
    public void GetGuildsRanking(Action<List<ListedGuild>?> handler) =>
        RunScript("getGuildsRanking", new { }, result => handler(ReadGuilds(result)));

    public void GetGuildDescription(string guildId, string? ifMissing, Action<string?> handler) =>
        RunScript(
            "getGuildObjects",
            new { GroupId = guildId },
            result =>
                handler(
                    result?.SelectToken("Objects.profile.DataObject") is not JObject profile ? null
                    : profile["description"] is { } description ? (description as JValue)?.Value as string
                    : ifMissing
                )
        );

    /// <param name="handler">Hears false also when the guild is locked or full.</param>
    public void JoinGuild(string guildId, Action<bool> handler) =>
        RunScript("joinGuild", new { GroupId = guildId }, result => handler(result is JValue { Value: true }));

    /// <summary>For officers, about an applicant.</summary>
    public void IsInAnyGuild(string entityId, Action<bool?> handler) =>
        RunScript(
            "getGroupMemberships",
            new { playerId = entityId },
            result => handler(result is JObject answer ? answer["Groups"] is JArray { Count: > 0 } : null)
        );

    public void SendLeaderboardUpdate(int score)
    {
        var guild = gameController.guildController;
        RunScript(
            "updatGuildScore",
            new
            {
                guildId = guild.activeGuildId,
                guildName = guild.activeGuildName,
                score,
                badgeId = guild.activeGuildBadgeIdx,
                badgeFgId = guild.activeGuildBadgeForegroundIdx,
                badgeBgId = guild.activeGuildBadgeBackgroundIdx,
            },
            _ => { }
        );
    }

    public void RemoveAllGroupApplicationsForThisUser() =>
        this.Ask(
            Backend.ListMembershipOpportunities(),
            applications =>
            {
                foreach (var application in applications)
                    RemoveApplication(application.GroupId, application.EntityId);
            }
        );

    public void RemoveApplication(string guildId, string playerId) => this.Ask(Backend.RemoveGroupApplication(guildId, playerId));

    private void RunScript(string script, object parameters, Action<JToken?> answered) =>
        this.Ask(
            Backend.ExecuteEntityCloudScript(script, JObject.FromObject(parameters)),
            reply => answered(reply.Error == null ? reply.FunctionResult : null),
            error =>
            {
                Log.Error($"[PlayFabController] {script}: {error.Message}");
                answered(null);
            }
        );

    private static List<ListedGuild>? ReadGuilds(JToken? list)
    {
        try
        {
            return list is JArray
                ? ForeignJson
                    .Read<List<ListedGuild>>(list.ToString(Formatting.None))
                    ?.FindAll(guild => guild is { Id: not null, Name: not null })
                : null;
        }
        catch (JsonException e)
        {
            Log.Error($"[PlayFabController] The list of guilds is unreadable: {e.Message}");
            return null;
        }
    }
}
