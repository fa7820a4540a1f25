using System.Net;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Services;

// The scripts and the cloud functions by their names: through the backend, and by direct call.
public sealed partial class LocalBackend
{
    private static readonly JsonSerializer Wire = new() { NullValueHandling = NullValueHandling.Ignore };

    private static readonly HashSet<string> PlainReplies =
    [
        "GetPlayerProfile",
        "RedeemReferralCode",
        "AddFriend",
        "AcceptFriend",
        "RemoveFriend",
        "SearchPlayers",
        "GiveRewardToFriends",
        "ClientRemoveAccountRequest",
    ];

    public Task<ScriptResult> ExecuteEntityCloudScript(string functionName, JObject parameters) =>
        AnswerPlayer(functionName, caller => RunScript(functionName, new Request(parameters), caller));

    public async Task<string?> ExecuteFunction(string functionName, JObject parameters)
    {
        string reply = await AnswerFunction(functionName, caller => Run(functionName, new Request(parameters), caller));
        return PlainReplies.Contains(functionName) ? reply : CompressUtil.CompressString(reply);
    }

    private ScriptResult RunScript(string script, Request request, Account caller) =>
        script switch
        {
            "syncUpdate" => new(new JObject { ["ts"] = Now }),
            "getCouponsForPlayer" => new(
                $"[{string.Join(',', database.Texts("SELECT json FROM coupons WHERE account = $0 AND json_valid(json) ORDER BY rowid", caller.Id))}]"
            ),
            "removeCouponsForPlayer" => new(database.Execute("DELETE FROM coupons WHERE account = $0", caller.Id)),
            "joinGuild" => new(Join(caller, FindGuild(request.Id("GroupId")))),
            "getJoinableGuilds" => new(new JObject { ["guilds"] = ListGuilds("i", "n", "m", "a", "l", "b", "f", "g", "c") }),
            "getGuildsRanking" => new(ListGuilds("i", "n", "a", "s", "b", "f", "g")),
            "getGuildObjects" => new(
                JObject.FromObject(new { Objects = new { profile = new { DataObject = ProfileOf(FindGuild(request.Id("GroupId"))) } } })
            ),
            "getGroupMemberships" => new(ShowMemberships(caller, request.Id("playerId"))),
            // Both lists are computed from what is stored, so nobody's word is needed.
            "guildInfoChanged" or "updatGuildScore" => new(null),
            _ => throw Unknown(script),
        };

    private DefaultResponse Run(string function, Request request, Account caller) =>
        function switch
        {
            "GetGuildGeneralData" => WithGuild(caller, request, GeneralOf),
            "UpdateGuildExtraMemberSlots" => WithGuild(caller, request, GeneralOf, RaiseSlots),
            "GetGuildChatData" => WithGuild(caller, request, ChatOf),
            "AddChatMessage" => WithGuild(caller, request, ChatOf, AddGuildMessage),
            "GetGuildPortalsData" => WithGuild(caller, request, PortalsOf),
            "AddGuildPortal" => WithGuild(caller, request, PortalsOf, AddPortal),
            "ExtendGuildPortal" => WithGuild(caller, request, PortalsOf, ExtendPortal),
            "RenameGuildPortal" => WithGuild(caller, request, PortalsOf, RenamePortal),
            "GetGuildTradeData" => WithGuild(caller, request, TradeOf),
            "AddGuildTradeItem" => WithGuild(caller, request, TradeOf, AddOffer),
            "RemoveTradeItem" => WithGuild(caller, request, TradeOf, TakeOffer),
            "GetGuildChallengesData" => WithGuild(caller, request, BoardOf),
            "AddGuildChallengeProgress" => WithGuild(caller, request, BoardOf, AddProgress),
            "GetGlobalChatData" => WithChannel(caller, request),
            "AddGlobalChatMessage" => WithChannel(caller, request, AddMessage),
            "RemoveGlobalChatMessage" => WithChannel(caller, request, VoteToRemove),
            "GetLatestGlobalChatData" => ShowNewest(caller, request),
            "SearchPlayers" => Search(caller, request),
            "AddFriend" => AddFriend(caller, request.Id("FriendPlayerId")),
            "AcceptFriend" => AcceptFriend(caller, request.Id("FriendPlayerId")),
            "RemoveFriend" => RemoveFriend(caller, request.Id("FriendPlayerId")),
            "GiveRewardToFriends" => GiveGifts(caller, request),
            "GetPlayerProfile" => ShowOwnProfile(caller, request),
            "RedeemReferralCode" => RedeemCode(caller, request.Id("Code")),
            "GetAllReferrals" => ShowReferrals(caller),
            "ClientRemoveAccountRequest" => RemoveAccount(caller),
            _ => throw Unknown(function),
        };

    private DefaultResponse RunDirect(string function, Request request, Account caller)
    {
        CheckDigest(function, request);
        return function switch
        {
            "RenamePlayer" => Rename(caller, request),
            "GetUserProfile" => ShowProfile(request.Id("ProfileId")),
            "GetGuildMembers" => ShowMembers(request),
            "RemovePlayerFromGuild" => RemoveFromGuild(caller, request),
            "ChangeGuildMemberRole" => ChangeRole(caller, request),
            "GetRandomRegionTower" => ShowRandomTower(),
            "GetRegionTowerInfo" => ShowTowers(request),
            "AddRegionTowerProgress" => AddTowerProgress(request),
            _ => throw Unknown(function),
        };
    }

    /// <summary>No answer of the backend, but a gap in the stand-in: whoever calls shall not take it for "no".</summary>
    private static NotSupportedException Unknown(string call) =>
        new($"The stand-in does not know {call}. It learns calls in LocalBackend.Functions.cs.");

    /// <summary>It is made of public values: it shows that a request is whole, never who sends it.</summary>
    private static void CheckDigest(string function, Request request)
    {
        string custom = function switch
        {
            "RenamePlayer" => Joined("uid", "NewName"),
            "RemovePlayerFromGuild" => Joined("uid", "GroupId", "PlayerId", "PlayerTitleId"),
            "ChangeGuildMemberRole" => Joined("uid", "GroupId", "PlayerId", "PlayerTitleId", "NewRoleId", "OldRoleId"),
            "AddRegionTowerProgress" => $"{Joined("uid", "TowerId")}{request.Whole("Score")}{request.Whole("Resources")}",
            _ => "",
        };
        string digest = StringUtil.ConcatStrings(PlayFabController.GameId, function, request.Raw("uid"), request.Whole("ts"), custom);
        if (!request.Has("tk") || request.Raw("tk") != digest)
            throw new Refusal(ErrorType.InvalidRequest, "CheckDigest expects another digest");

        string Joined(params string[] names) => string.Concat(names.Select(request.Raw));
    }

    /// <summary>A function's refusal is an answer like any other.</summary>
    private async Task<string> AnswerFunction(string function, Func<Account, DefaultResponse> run) =>
        (
            await AnswerPlayer(function, caller => Envelope(run(caller)), why => Envelope(new() { success = false, errorType = why }))
        ).ToString(Formatting.None);

    private JObject Envelope(DefaultResponse reply)
    {
        reply.items ??= [];
        reply.ts = Now;
        return JObject.FromObject(reply, Wire);
    }

    /// <summary>Takes the direct calls off the wire. The session decides who calls.</summary>
    private sealed class FunctionsHandler(LocalBackend backend) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            if (request is not { Content: { } content, RequestUri.Segments: [.., var function] } || request.Method != HttpMethod.Post)
                return new(HttpStatusCode.BadRequest);
            if (
                !request.Headers.TryGetValues(PlayFabController.SessionHeader, out var tickets)
                || tickets.First() != backend.session?.SessionTicket
            )
                return new(HttpStatusCode.Unauthorized);
            try
            {
                var body =
                    JsonConvert.DeserializeObject<JObject>(
                        await content.ReadAsStringAsync(cancellationToken),
                        new JsonSerializerSettings { DateParseHandling = DateParseHandling.None }
                    ) ?? [];
                string reply = await backend.AnswerFunction(function, caller => backend.RunDirect(function, new Request(body), caller));
                return new(HttpStatusCode.OK) { Content = new StringContent(reply, Encoding.UTF8, "application/json") };
            }
            catch (JsonException)
            {
                return new(HttpStatusCode.BadRequest);
            }
            catch (BackendException e)
            {
                Engine.Log.Error($"[LocalBackend] {function}: {e.Message}"); // a status does not say why
                return e.Error switch
                {
                    BackendError.ConnectionError => throw new HttpRequestException(e.Message),
                    BackendError.NotAuthenticated or BackendError.AccountBanned => new(HttpStatusCode.Unauthorized),
                    BackendError.GroupNotFound => new(HttpStatusCode.NotFound),
                    _ => new(HttpStatusCode.InternalServerError),
                };
            }
        }
    }
}
