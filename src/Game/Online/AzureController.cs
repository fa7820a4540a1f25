using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

/// <summary>
/// The client of the cloud functions, which keep what players share: chats, guild documents, profiles. Whoever hands
/// in a handler hears exactly once how the call ended, also when the feature is switched off.
/// </summary>
public partial class AzureController : Controller
{
    private const int SecondsBetweenProfiles = 60;

    /// <summary>The player's own document; none before the first answer.</summary>
    public Player? player;

    private double? lastPlayerProfileUpdate;

    private ConfigController Config => gameController.configController;
    private string PlayerId => gameController.playfabController.uid;
    private string PlayerName => gameController.characterController.playerName;

    public void LoadSaveGame(AzureControllerSaveData? data)
    {
        if (data == null)
            return;
        globalChatChannelReadInfo.Clear();
        foreach (var saved in data.chatReadInfo ?? [])
        {
            if (ChannelNamed(saved.channelId) is not { } channel)
                continue;
            var info = ReadInfoOf(channel);
            info.lastReceivedMessageTS = saved.lastReceivedMessageTS;
            info.lastReadMessageTS = saved.lastReadMessageTS;
        }
        mutedPlayerIds = [.. data.mutedPlayerIds ?? []];
    }

    public AzureControllerSaveData GetSaveData() =>
        new()
        {
            chatReadInfo = globalChatChannelReadInfo.ConvertAll(info => new ChatReadInfoSaveData
            {
                channelId = info.channelId.ToString(),
                lastReceivedMessageTS = info.lastReceivedMessageTS,
                lastReadMessageTS = info.lastReadMessageTS,
            }),
            mutedPlayerIds = [.. mutedPlayerIds],
        };

    /// <summary>There is no standing connection that could be lost: everything is asked for.</summary>
    public bool IsSocketAvailable() => true;

    public void RefreshPlayerProfile(bool forceUpdate)
    {
        double now = Scene.Clock.RealTime;
        if (!Config.featureFriendsEnabled || !forceUpdate && now - lastPlayerProfileUpdate < SecondsBetweenProfiles)
            return;
        lastPlayerProfileUpdate = now;

        var friends = gameController.friendsController;
        var updateFriendIds = friends
            .specialUsers.Select(user => user.id)
            .Where(id => id != "")
            .Distinct()
            .Take(FriendsController.MaxFriends);
        Call(
            "GetPlayerProfile",
            new { updateFriendIds },
            isCompressed: false,
            reply =>
            {
                if (!reply.success)
                    return;
                player = reply.GetFirstItem()?.player ?? player;
                player?.pendingGifts = player.pendingGifts?.Distinct(new PendingGiftComparer()).ToList();
                foreach (var user in friends.specialUsers)
                    user.lastOnline = reply.updatedFriends?.Find(friend => friend.id == user.id && friend.lo > 0)?.lo ?? 0;
                friends.UpdateSpecialUsers();
                friends.OnPlayerProfileUpdated();
                gameController.navigationController.Find<FriendsVC>()?.OnPlayerProfileUpdated();
            }
        );
    }

    /// <summary>Calls a function through the backend. Whatever goes wrong arrives as a reply without success.</summary>
    public void Call(string function, object parameters, bool isCompressed, Action<DefaultResponse> answered) =>
        Execute(
            function,
            parameters,
            isCompressed,
            reply =>
            {
                if (reply.success && isCompressed)
                    gameController.playfabController.UpdateStateParameters(reply);
                answered(reply);
            }
        );

    /// <summary>Calls a function directly. A failure status is a reply without success; without a readable reply there is none.</summary>
    public async Task<DefaultResponse?> Post(string function, object fields, string customText = "")
    {
        var account = gameController.playfabController;
        long ts = TimeUtil.GetServerUnixTime(gameController);
        string tk = StringUtil.ConcatStrings(PlayFabController.GameId, function, account.uid, ts, customText);
        var body = JObject.FromObject(
            new
            {
                gid = PlayFabController.GameId,
                account.uid,
                ts,
                tk,
            }
        );
        body.Merge(JObject.FromObject(fields));

        using var request = new HttpRequestMessage(HttpMethod.Post, PlayFabController.BaseUrl + function);
        request.Content = new StringContent(body.ToString(Formatting.None), System.Text.Encoding.UTF8, "application/json");
        account.Authorize(request);
        try
        {
            using var response = await gameController.host.Backend.Functions.SendAsync(request);
            if (!response.IsSuccessStatusCode)
                return new DefaultResponse { success = false };
            return ForeignJson.Read<DefaultResponse>(await response.Content.ReadAsStringAsync());
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException or JsonException)
        {
            Log.Error($"[AzureController] {function}: {e.Message}");
            return null;
        }
    }

    /// <summary>Leaves the clock alone.</summary>
    private void Execute(string function, object parameters, bool isCompressed, Action<DefaultResponse> answered) =>
        this.Ask(
            gameController.host.Backend.ExecuteFunction(function, JObject.FromObject(parameters)),
            text => answered(ReadReply(function, text, isCompressed)),
            error =>
            {
                Log.Error($"[AzureController] {function}: {error.Message}");
                answered(new DefaultResponse { success = false });
            }
        );

    private void CallIf(bool isSwitchedOn, string function, object parameters, Action<DefaultResponse> answered)
    {
        if (isSwitchedOn)
            Call(function, parameters, isCompressed: true, answered);
        else
            answered(new DefaultResponse { success = false });
    }

    private static DefaultResponse ReadReply(string function, string? text, bool isCompressed)
    {
        try
        {
            if (text != null && ForeignJson.Read<DefaultResponse>(isCompressed ? CompressUtil.DecompressString(text) : text) is { } reply)
                return reply;
        }
        catch (Exception e) when (e is InvalidDataException or JsonException)
        {
            Log.Error($"[AzureController] The reply of {function} is unreadable: {e.Message}");
        }
        return new DefaultResponse { success = false };
    }
}
