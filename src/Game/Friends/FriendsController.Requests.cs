namespace Vornhollow.Game;

// Asking somebody to be friends. Real players are asked through the backend, invented ones right here.
public partial class FriendsController
{
    /// <summary>So long at most an invented friend waits before he begins to think of gifts.</summary>
    public const int LongestHoursToFirstGifts = 5;

    private const double SecondsToAskAnInventedFriend = .3;

    /// <param name="handler">Hears none when the list of friends could not be read.</param>
    public void ReadFriendship(string playerId, Action<Friendship?> handler) =>
        this.Ask(
            gameController.host.Backend.GetFriendsList(),
            friends =>
            {
                var real = friends.Find(friend => friend.FriendPlayFabId == playerId);
                var invented = specialUsers.Find(user => user.id == playerId);
                handler(new(real != null || invented != null, invented?.isFriend ?? real?.Tags is [], friends.Count + specialUsers.Count));
            },
            error =>
            {
                Log.Error($"[FriendsController] The friends could not be read: {error.Message}");
                handler(null);
            }
        );

    /// <returns>How the two stand afterwards; none when the request did not go through.</returns>
    public Task<Friendship?> AddFriend(string playerId, string name, Friendship before)
    {
        var answer = new TaskCompletionSource<Friendship?>();
        if (PlayFabController.IsSpecialUser(playerId))
            After(SecondsToAskAnInventedFriend, () => answer.SetResult(AddSpecialUser(playerId, name, before)));
        else
            gameController.azureController.AddFriend(
                playerId,
                isSent =>
                {
                    if (!isSent)
                        answer.SetResult(null);
                    else
                        // Whoever had asked himself is a friend already.
                        ReadFriendship(playerId, known => answer.SetResult(OnRequestSent(before, known?.IsFriend == true)));
                }
            );
        return answer.Task;
    }

    private Friendship? AddSpecialUser(string playerId, string name, Friendship before)
    {
        if (specialUsers.Find(user => user.id == playerId) is { } known)
            return before with { IsListed = true, IsFriend = known.isFriend };
        if (before.FriendsCount >= MaxFriends)
            return null;

        long now = TimeUtil.GetServerUnixTime(gameController);
        specialUsers.Add(
            new()
            {
                id = playerId,
                name = name,
                addTs = now,
                giftType = NoGift,
                giftTs = now + RandomUtil.Range(1, LongestHoursToFirstGifts + 1) * TimeUtil.SecondsPerHour,
            }
        );
        return OnRequestSent(before);
    }

    private Friendship OnRequestSent(Friendship before, bool isFriend = false)
    {
        gameController.achievementsController.OnFriendAdded();
        gameController.Save(async: true);
        gameController.navigationController.Find<FriendsVC>()?.ReloadFriends();
        return new(IsListed: true, isFriend, before.FriendsCount + 1);
    }
}

/// <summary>How the player stands to another.</summary>
/// <param name="IsListed">They are friends, or one has asked the other.</param>
/// <param name="FriendsCount">All entries of the player's list, invented ones included.</param>
public sealed record Friendship(bool IsListed, bool IsFriend, int FriendsCount);
