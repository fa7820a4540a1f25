using System.Net;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Services;

// The cloud functions: through the backend, and by direct call.
public sealed partial class LocalBackend
{
    private const int LongestName = 25;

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

    public async Task<string?> ExecuteFunction(string functionName, JObject parameters)
    {
        string reply = (await AnswerPlayer(functionName, player => Envelope(Run(functionName, parameters, player)))).ToString(
            Formatting.None
        );
        return PlainReplies.Contains(functionName) ? reply : CompressUtil.CompressString(reply);
    }

    private DefaultResponse Run(string function, JObject parameters, Account caller)
    {
        switch (function)
        {
            case "GetPlayerProfile":
                return new() { items = [DocumentOf(caller)], updatedFriends = [] };
            case "GetLatestGlobalChatData":
                return new() { items = [.. (parameters["ChannelIds"] as JArray ?? []).Select(channel => SilentChannel($"{channel}"))] };
            case "GetAllReferrals":
                return new();
            case "ClientRemoveAccountRequest":
                database.Execute("DELETE FROM accounts WHERE id = $0", caller.Id);
                return new();
            default:
                return Refusal(parameters.ContainsKey("GuildId") ? ErrorType.GuildListMembershipsFailed : ErrorType.InvalidRequest);
        }
    }

    private DefaultResponse RunDirect(string function, JObject body, Account caller) =>
        function switch
        {
            "RenamePlayer" => Rename(caller, TextOf(body["NewName"]).Trim()),
            "GetUserProfile" => ShowProfile(FindAccount(TextOf(body["ProfileId"]))),
            "GetRegionTowerInfo" => ShowTowers(body["TowerIds"]),
            "AddRegionTowerProgress" => AddTowerProgress(TextOf(body["TowerId"]), body["Score"], body["Resources"]),
            _ => Refusal(ErrorType.InvalidRequest),
        };

    private DefaultResponse Rename(Account caller, string name)
    {
        if (name.Length is 0 or > LongestName || name.Any(char.IsControl))
            return Refusal(ErrorType.InvalidParameters);
        if (database.Text("SELECT id FROM accounts WHERE name_key = $0 AND id != $1", KeyOf(name), caller.Id) != null)
            return Refusal(ErrorType.Unavailable);
        database.Execute("UPDATE accounts SET name = $1, name_key = $2 WHERE id = $0", caller.Id, name, KeyOf(name));
        return new() { items = [DocumentOf(caller with { Name = name })] };
    }

    private DefaultResponse ShowProfile(Account? account) =>
        account != null && SaveOf(account) is { } save
            ? new() { items = [DocumentOf(account)], stringData = CompressUtil.CompressString(PublicPartOf(save).ToJson()) }
            : Refusal(ErrorType.PlayerProfileNotFound);

    /// <summary>What others would see if they met him: nothing of his money, his address or where he has been.</summary>
    private static SaveGameData PublicPartOf(SaveGameData save) =>
        new()
        {
            progressController = save.progressController,
            characterController = save.characterController,
            inventoryController = new()
            {
                items = save.inventoryController?.items?.Where(item => item.equiped || item.equipedOffhanded).ToArray(),
            },
            skillController = save.skillController,
            abilityController = save.abilityController,
            horseController = save.horseController,
            enemyCollectController = save.enemyCollectController,
            statsController = save.statsController,
        };

    private SaveGameData? SaveOf(Account account) =>
        SaveCopy
            .FromCloud(database.Text("SELECT value FROM user_data WHERE account = $0 AND key = $1", account.Id, SaveCopy.CloudRecord))
            ?.Data;

    private CosmosItem DocumentOf(Account account) =>
        new()
        {
            id = account.Id,
            type = CosmosItemType.Player,
            player = new()
            {
                name = account.Name ?? "",
                level = SaveOf(account)?.progressController?.level ?? 1,
                lastLogin = DateTimeOffset.FromUnixTimeSeconds(account.LastLogin).ToString("o"),
                pendingGifts = [],
                referrals = [],
            },
        };

    private static CosmosItem SilentChannel(string channel) =>
        new()
        {
            type = CosmosItemType.GlobalChat,
            globalChat = new() { latestMessageTS = new() { channelId = "global_chat_" + channel } },
        };

    private static DefaultResponse Refusal(ErrorType why) => new() { success = false, errorType = why };

    private static string TextOf(JToken? value) => value is JValue { Value: string text } ? text : "";

    private JObject Envelope(DefaultResponse reply)
    {
        reply.items ??= [];
        reply.ts = Now;
        return JObject.FromObject(reply, Wire);
    }

    /// <summary>
    /// Takes the direct calls off the wire. Their uid and digest are made of public values and prove nothing: the session decides.
    /// </summary>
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
                var reply = await backend.AnswerPlayer(function, player => backend.Envelope(backend.RunDirect(function, body, player)));
                return new(HttpStatusCode.OK)
                {
                    Content = new StringContent(reply.ToString(Formatting.None), Encoding.UTF8, "application/json"),
                };
            }
            catch (JsonException)
            {
                return new(HttpStatusCode.BadRequest);
            }
            catch (BackendException e)
            {
                return e.Error switch
                {
                    BackendError.ConnectionError => throw new HttpRequestException(e.Message),
                    BackendError.NotAuthenticated or BackendError.AccountBanned => new(HttpStatusCode.Unauthorized),
                    _ => new(HttpStatusCode.InternalServerError),
                };
            }
        }
    }
}
