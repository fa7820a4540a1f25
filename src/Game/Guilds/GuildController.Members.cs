namespace Vornhollow.Game;

// Who is in the player's guild and who wants to be. An errand answers the term that says why it failed, or none when it is done.
public partial class GuildController
{
    public const int LargestCapacity = 24,
        SlotsPerPurchase = 3,
        MostExtraSlots = 30;

    private const string AcceptFailed = "Guilds/GuildMembersErrorAcceptFailed";

    private bool isGivingSlots;

    public static int GetCapacityPrice(int capacity) =>
        capacity switch
        {
            15 => 250,
            18 => 500,
            21 => 1000,
            _ => 100,
        };

    /// <summary>The list also tells the player's own role, which somebody else may have changed.</summary>
    public async Task<List<GuildMember>?> LoadMembers()
    {
        string guildId = activeGuildId;
        if (await ReadMembers(guildId) is not { } members || guildId != activeGuildId)
            return null;
        if (members.Find(member => member.id == Account.uid) is not { } own)
            return null;
        activeGuildRole = own.guildMemberRole;
        GuildMembersChanged(guildId, members.Count);
        return members;
    }

    /// <summary>Plain members see none. What cannot be read is left out.</summary>
    public async Task<List<GuildMember>> LoadApplications()
    {
        List<GuildMember> applicants = [];
        if (activeGuildRole == GuildMemberRole.Member)
            return applicants;

        var applications = await AnswerOf(Backend.ListGroupApplications(activeGuildId)) ?? [];
        var profiles = await Task.WhenAll(applications.Select(application => AnswerOf(Backend.GetPlayerProfile(application.PlayerId))));
        foreach (var (application, profile) in applications.Zip(profiles))
        {
            if (profile == null)
                continue;
            applicants.Add(
                new GuildMember
                {
                    id = application.PlayerId,
                    titleId = application.EntityId,
                    name = StringUtil.PlayerName(profile.DisplayName),
                    guildMemberRole = GuildMemberRole.Member,
                    joinRequest = true,
                }
            );
        }
        return applicants;
    }

    public async Task<string?> UpdateMemberRole(GuildMember member, GuildMemberRole role)
    {
        // It fails when the guild has this role already, which is just as good.
        if (role == GuildMemberRole.CoLeader)
            await Succeeds(Backend.CreateRole(activeGuildId, GuildMember.GetGuildMemberRoleId(role), "Co-Leader"));

        var (isChanged, isLastLeader) = await HearBoth(ended => Azure.ChangeGuildMemberRole(member, role, ended));
        if (!isChanged)
            return isLastLeader ? "Guilds/GuildErrorLastLeader" : "Guilds/GuildErrorSwitchRoleFailed";

        member.guildMemberRole = role;
        if (member.id == Account.uid)
            activeGuildRole = role;
        return null;
    }

    public async Task<string?> RemoveMember(GuildMember member) =>
        await Hear<bool>(ended => Azure.RemovePlayerFromGuild(member, ended)) ? null : "Guilds/GuildMembersErrorRemoveFailed";

    public async Task<string?> Reject(GuildMember applicant) =>
        await Succeeds(Backend.RemoveGroupApplication(activeGuildId, applicant.titleId)) ? null : "Guilds/GuildMembersErrorRejectFailed";

    public async Task<string?> Accept(GuildMember applicant)
    {
        if (GetRoomRefusal(await CountMembers(activeGuildId), GetGuildMembersCapacity()) is { } refusal)
            return refusal;
        bool? isElsewhere = await Hear<bool?>(ended => Account.IsInAnyGuild(applicant.titleId, ended));
        if (isElsewhere == true)
            Account.RemoveApplication(activeGuildId, applicant.titleId);
        if (isElsewhere != false || !await Succeeds(Backend.AcceptGroupApplication(activeGuildId, applicant.titleId)))
            return AcceptFailed;
        applicant.joinRequest = false;
        return null;
    }

    /// <summary>The gems are taken once the guild has the places. Another member may have bought them first.</summary>
    public async Task<string?> RaiseCapacity(int from)
    {
        if (await RaiseExtraSlots(from - MaxGuildMembers + SlotsPerPurchase))
        {
            gameController.walletController.Subtract(
                Currency.DiamondsId,
                GetCapacityPrice(from),
                AnalyticsCurrencyReason.guildsize_increase
            );
            gameController.analyticsController.Track("GuildMemberSlotsBought");
            gameController.Save(async: false);
            return null;
        }

        await Hear<bool>(Azure.ReloadGeneral);
        return GetGuildMembersCapacity() > from ? "Guilds/GuildMembersErrorCapacityBought" : NotConnected;
    }

    /// <summary>A coupon's places wait until its owner has a guild with room for them.</summary>
    public void AddOwedSlots(int slots)
    {
        owedSlots += slots;
        GiveOwedSlots();
    }

    /// <summary>Also asked whenever the guild has told how many it has.</summary>
    public void GiveOwedSlots()
    {
        int slots = Math.Min(owedSlots, MostExtraSlots - Azure.latestReceivedExtraMemberSlots);
        if (slots <= 0 || isGivingSlots || !IsInGuild || Azure.latestReceivedDataVersion == AzureController.NoGuildData)
            return;
        isGivingSlots = true;
        this.Ask(
            RaiseExtraSlots(Azure.latestReceivedExtraMemberSlots + slots),
            isRaised =>
            {
                isGivingSlots = false;
                if (!isRaised)
                    return;
                owedSlots -= slots;
                gameController.Save(async: false);
            }
        );
    }

    private Task<bool> RaiseExtraSlots(int total) => Hear<bool>(ended => Azure.UpdateGuildExtraMemberSlots(total, syncOnly: false, ended));
}
