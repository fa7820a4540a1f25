namespace Vornhollow.Game;

/// <summary>One entry of the list of friends, real or invented.</summary>
public sealed class Friend(string id, string? name, FriendState state)
{
    public string Id => id;

    /// <summary>Empty for a player who has none.</summary>
    public string Name => name ?? "";

    public FriendState State { get; set; } = state;

    public static Friend Of(FriendInfo entry) =>
        new(
            entry.FriendPlayFabId,
            entry.TitleDisplayName,
            entry.Tags?.Contains("invited") == true ? FriendState.Invited
                : entry.Tags?.Contains("waiting_approval") == true ? FriendState.WaitingApproval
                : FriendState.Confirmed
        );
}

/// <summary>In the order of the list.</summary>
public enum FriendState
{
    /// <summary>He asks the player.</summary>
    Invited,
    Confirmed,

    /// <summary>The player has asked him.</summary>
    WaitingApproval,
}
