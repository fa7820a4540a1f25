using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

// The ways into a guild and out of it. An errand answers the term that says why it failed, or none when it is done.
public partial class GuildController
{
    public const int MaxOpenApplications = 5;

    private const string ApplyFailed = "Guilds/GuildsLobbyErrorApplyFailed",
        CreateFailed = "Guilds/GuildsCreateError",
        NameUsed = "Guilds/GuildsCreateNameUsed";

    /// <summary>A player belongs to one guild: he leaves the others and withdraws his applications.</summary>
    public void EnterFirst(List<string> groups)
    {
        activeGuildId = groups[0];
        TakeUpClaims(activeGuildId);
        foreach (string other in groups.Skip(1))
            this.Ask(Backend.RemoveMember(other, Account.entityUid));
        Account.RemoveAllGroupApplicationsForThisUser();
        Azure.ReloadGeneral();
        Azure.ReloadPortals();
        Azure.ReloadGuildChallenges();
    }

    public void ApplyRoles(List<GroupRole> roles)
    {
        if (roles.FindLast(role => role.MemberEntityIds.Contains(Account.entityUid)) is { } own)
            activeGuildRole = GuildMember.GuildMemberRoleFromString(own.RoleId);
    }

    /// <summary>Enters the guild that has accepted the player's application meanwhile, if there is one.</summary>
    public async Task<bool> TryEnterAcceptingGuild()
    {
        if (await AnswerOf(Backend.ListMembership()) is not [var guildId, ..] groups)
            return false;
        var roles = await AnswerOf(Backend.ListGroupMembers(guildId));
        if (roles == null || await ReadProfile(guildId) is not { } profile)
            return false;

        BeginIn(groups, profile);
        ApplyRoles(roles);
        return true;
    }

    /// <summary>True when the backend knows the player elsewhere or in no guild; he has then lost this one.</summary>
    public async Task<bool> HasLostGuild()
    {
        if (!IsInGuild)
            return false;
        string guildId = activeGuildId;
        if (await AnswerOf(Backend.ListMembership()) is not { } groups || groups.FirstOrDefault() == guildId || activeGuildId != guildId)
            return false;
        LoseGuild();
        return true;
    }

    public async Task<string?> Join(GuildInfo guild, string description)
    {
        int members = await CountMembers(guild.id);
        if (GetRoomRefusal(members, guild.membersCap) is { } refusal)
            return refusal;
        if (!await Hear<bool>(ended => Account.JoinGuild(guild.id, ended)))
            return ApplyFailed;

        ResetGuildShopUnlockTS();
        BeginIn([guild.id], new(guild.name, description, guild.locked == 1, guild.badgeIdx, guild.badgeFgIdx, guild.badgeBgIdx));
        GuildMembersChanged(guild.id, members + 1);
        if (await ReadProfile(guild.id) is { } newest)
            ApplyProfile(newest);
        return null;
    }

    public async Task<string?> Apply(GuildInfo guild)
    {
        if (GetRoomRefusal(await CountMembers(guild.id), guild.membersCap) is { } refusal)
            return refusal;
        if (await AnswerOf(Backend.ListMembership()) is not [] || !await Succeeds(Backend.ApplyToGroup(guild.id)))
            return ApplyFailed;
        guild.pendingApproval = 1;
        return null;
    }

    /// <summary>The gems are taken once the guild exists.</summary>
    public async Task<string?> Create(GuildProfile profile)
    {
        var wallet = gameController.walletController;
        if (await AnswerOf(Backend.ListMembership()) is not [])
            return CreateFailed;
        if (wallet.GetBalance(Currency.DiamondsId) < GuildJoinCost)
            return "Guilds/GuildsCreateErrorNotEnoughGems";
        if (profile.GetRefusal() is { } refusal)
            return refusal;

        var creation = Backend.CreateGroup(profile.Name);
        if (await ErrorOf(creation) is { } error)
            return error == BackendError.GroupNameNotAvailable ? NameUsed : CreateFailed;

        BeginIn([await creation], profile);
        activeGuildRole = GuildMemberRole.Leader;
        activeGuildJoinedBoardIdx = 1;
        gameController.analyticsController.Track("GuildCreateBought");
        wallet.Subtract(Currency.DiamondsId, GuildJoinCost, AnalyticsCurrencyReason.guild_create);
        Account.SendLeaderboardUpdate(1);
        await Publish(profile, locked: profile.IsLocked ? 1 : 0, members: 1);
        return null;
    }

    public async Task<string?> Edit(GuildProfile profile)
    {
        if (profile.GetRefusal() is { } refusal)
            return refusal;
        int members = await CountMembers(activeGuildId);
        if (members == 0)
            return "Guilds/GuildsCreateInfoError";
        if (await ErrorOf(Backend.UpdateGroup(activeGuildId, profile.Name)) is { } error)
            return error == BackendError.NameNotAvailable ? NameUsed : "Guilds/GuildsCreateInfoError";

        activeGuildName = profile.Name;
        if (!await Publish(profile, profile.IsLocked, members))
            return "Guilds/GuildsCreateSaveError";
        ApplyProfile(profile);
        return null;
    }

    public async Task<string?> Leave(int members)
    {
        string guildId = activeGuildId;
        if (!await Succeeds(Backend.RemoveMember(guildId, Account.entityUid)))
            return "Guilds/GuildMembersErrorLeave";

        // With its last member a guild is gone.
        if (members > 1)
            GuildMembersChanged(guildId, members - 1);
        ResetGuildShopUnlockTS();
        LoseGuild();
        return null;
    }

    /// <summary>Brings the guild's entry in the search up to date.</summary>
    public void GuildMembersChanged(string guildIdentifier, int membersCount) =>
        this.Ask(
            ReadProfile(guildIdentifier),
            profile =>
            {
                if (profile != null)
                    SendGuildInfo(guildIdentifier, profile, membersCount);
            }
        );

    private static string? GetRoomRefusal(int members, int capacity) =>
        members == 0 ? "Guilds/GuildsLobbyErrorRetrieve"
        : members >= capacity ? "Guilds/GuildsLobbyErrorFull"
        : null;

    private void BeginIn(List<string> groups, GuildProfile profile)
    {
        if (groups[0] != guildOfClaims)
            LoseGuild();
        ApplyProfile(profile);
        EnterFirst(groups);
        Azure.SyncLatestGlobalChatMessageIds();
    }

    private void LoseGuild()
    {
        ForgetGuild();
        Azure.ClearCachedData();
        gameController.Save(async: true);
    }

    private async Task<GuildProfile?> ReadProfile(string guildId) =>
        await AnswerOf(Backend.GetObjects(guildId)) is { } objects ? GuildProfile.From(objects) : null;

    private Task<bool> Publish(GuildProfile profile, JToken locked, int members)
    {
        var writing = Succeeds(Backend.SetObjects(activeGuildId, profile.ToObjects(locked)));
        SendGuildInfo(activeGuildId, profile, members);
        return writing;
    }

    private void SendGuildInfo(string guildId, GuildProfile profile, int members) =>
        this.Ask(
            Backend.ExecuteEntityCloudScript(
                "guildInfoChanged",
                JObject.FromObject(
                    new
                    {
                        guildId,
                        guildName = profile.Name,
                        members,
                        locked = profile.IsLocked ? 1 : 0,
                        badgeId = profile.BadgeIdx,
                        badgeFgId = profile.BadgeFgIdx,
                        badgeBgId = profile.BadgeBgIdx,
                        membersCap = GetGuildMembersCapacity(),
                    }
                )
            )
        );
}
