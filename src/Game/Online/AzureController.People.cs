using System.Globalization;

namespace Vornhollow.Game;

// Other players: the members of a guild, friends, and those who came by invitation. A handler hears none for a failure.
public partial class AzureController
{
    /// <param name="handler">Leaders first, then co-leaders; never an empty list.</param>
    public void GetGuildMembers(string groupId, bool includeNames, Action<List<GuildMember>?> handler) =>
        this.Ask(
            Post("GetGuildMembers", new { GroupId = groupId, IncludeNames = includeNames }),
            reply =>
            {
                var members = ItemsOf(reply)
                    ?.Where(item => item?.player != null)
                    .Select(MemberOf)
                    .OrderBy(member => member.guildMemberRole)
                    .ToList();
                handler(members is [_, ..] ? members : null);
            }
        );

    public void RemovePlayerFromGuild(GuildMember member, Action<bool> handler) =>
        this.Ask(
            Post(
                "RemovePlayerFromGuild",
                new
                {
                    GroupId = GuildId,
                    PlayerId = member.id,
                    PlayerTitleId = member.titleId,
                },
                PlayerId + GuildId + member.id + member.titleId
            ),
            reply => handler(ItemsOf(reply) != null)
        );

    /// <param name="handler">Hears whether it was done, and if not, whether that is because the guild would have no leader left.</param>
    public void ChangeGuildMemberRole(GuildMember member, GuildMemberRole role, Action<bool, bool> handler)
    {
        string newRole = GuildMember.GetGuildMemberRoleId(role),
            oldRole = GuildMember.GetGuildMemberRoleId(member.guildMemberRole);
        var fields = new
        {
            GroupId = GuildId,
            PlayerId = member.id,
            PlayerTitleId = member.titleId,
            NewRoleId = newRole,
            OldRoleId = oldRole,
        };
        this.Ask(
            Post("ChangeGuildMemberRole", fields, PlayerId + GuildId + member.id + member.titleId + newRole + oldRole),
            reply => handler(ItemsOf(reply) != null, reply is { success: false, errorType: ErrorType.GuildMembershipUpdateFailed })
        );
    }

    /// <param name="handler">Hears a save that holds only level, experience, looks and worn items.</param>
    public void GetUserProfile(string playerId, Action<SaveGameData?> handler) =>
        this.Ask(
            Post("GetUserProfile", new { ProfileId = playerId }),
            reply => handler(reply is { success: true } ? SaveCopy.FromCloud(reply.stringData)?.Data : null)
        );

    public void SearchPlayers(string name, Action<List<CosmosItem>?> handler) =>
        Call("SearchPlayers", new { Name = name }, isCompressed: false, reply => handler(reply.success ? reply.items ?? [] : null));

    public void AddFriend(string playerId, Action<bool> handler) => ChangeFriendship("AddFriend", playerId, handler);

    public void AcceptFriend(string playerId, Action<bool> handler) => ChangeFriendship("AcceptFriend", playerId, handler);

    public void RemoveFriend(string playerId, Action<bool> handler) => ChangeFriendship("RemoveFriend", playerId, handler);

    /// <param name="handler">Hears the server's time of the gift.</param>
    public void GiveRewardToFriends(int giftType, Action<long?> handler) =>
        Call(
            "GiveRewardToFriends",
            new { GiftType = giftType, DisplayName = PlayerName },
            isCompressed: false,
            reply =>
            {
                if (reply.success)
                    gameController.playfabController.UpdateStateParameters(reply);
                handler(reply.success ? reply.ts : null);
            }
        );

    /// <param name="handler">Hears the inviter's name, which may be empty.</param>
    public void RedeemReferralCode(string code, Action<string?> handler) =>
        Call(
            "RedeemReferralCode",
            new { Code = code },
            isCompressed: false,
            reply => handler(reply.success ? reply.GetFirstItem()?.player?.name ?? "" : null)
        );

    public void GetAllReferrals(Action<List<CosmosItem>?> handler) =>
        Execute("GetAllReferrals", new { }, isCompressed: true, reply => handler(reply.success ? reply.items ?? [] : null));

    private void ChangeFriendship(string function, string playerId, Action<bool> handler) =>
        Call(function, new { FriendPlayerId = playerId }, isCompressed: false, reply => handler(reply.success));

    private static List<CosmosItem>? ItemsOf(DefaultResponse? reply) => reply is { success: true } ? reply.items : null;

    /// <summary>A last login that cannot be read stays the earliest date there is.</summary>
    private static GuildMember MemberOf(CosmosItem item) =>
        new()
        {
            id = item.id ?? "",
            titleId = item.titleId ?? "",
            name = string.IsNullOrEmpty(item.player!.name) ? Texts.Get("General/UnknownPlayer") : item.player.name,
            guildMemberRole = GuildMember.GuildMemberRoleFromString(item.player.roleId),
            lastLogin = DateTimeOffset.TryParse(item.player.lastLogin, CultureInfo.InvariantCulture, out var time)
                ? time.UtcDateTime
                : default,
        };
}
