namespace Vornhollow.Game;

// The list of friends: the backend's entries, followed by the invented ones. Every handler hears once how its call ended.
public partial class FriendsController
{
    private const double SecondsToPartFromSpecialUser = .3;

    /// <param name="loaded">Hears the list, or none when the backend did not answer.</param>
    public void LoadFriends(Action<List<Friend>?> loaded) =>
        this.Ask(
            gameController.host.Backend.GetFriendsList(),
            entries => loaded([.. (entries ?? []).Select(Friend.Of), .. GetSpecialFriends()]),
            error =>
            {
                Log.Error($"[FriendsController] {error.Message}");
                loaded(null);
            }
        );

    public IEnumerable<Friend> GetSpecialFriends() =>
        specialUsers
            .Where(_ => gameController.configController.featureSpecialUsersEnabled)
            .Select(user => new Friend(user.id, user.name, user.isFriend ? FriendState.Confirmed : FriendState.WaitingApproval));

    /// <summary>Also withdraws or turns down a request.</summary>
    public void RemoveFriend(string playerId, Action<bool> ended)
    {
        if (!PlayFabController.IsSpecialUser(playerId))
        {
            gameController.azureController.RemoveFriend(playerId, ended);
            return;
        }
        After(
            SecondsToPartFromSpecialUser,
            () =>
            {
                specialUsers.RemoveAll(user => user.id == playerId);
                gameController.Save(async: true);
                ended(true);
            }
        );
    }

    /// <param name="found">Hears those who could still become friends, or none when the search failed.</param>
    public void SearchPlayers(string name, List<Friend> existingFriends, Action<List<CosmosItem>?> found)
    {
        gameController.azureController.SearchPlayers(name, players => found(players?.FindAll(IsStranger)));

        bool IsStranger(CosmosItem? item) =>
            item?.player != null
            && item.id != gameController.playfabController.uid
            && !existingFriends.Exists(friend => friend.Id == item.id)
            && !specialUsers.Exists(user => user.id == item.id)
            && (gameController.configController.featureSpecialUsersEnabled || !PlayFabController.IsSpecialUser(item.id));
    }
}
