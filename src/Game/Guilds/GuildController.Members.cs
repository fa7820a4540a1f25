namespace Vornhollow.Game;

// Who is in the player's guild and who wants to be. An errand answers the term that says why it failed, or none when it is done.
public partial class GuildController
{
    public const int LargestCapacity = 24,
        SlotsPerPurchase = 3,
        MostExtraSlots = 30;

    private const string AcceptFailed = "Guilds/GuildMembersErrorAcceptFailed";

    private SlotOrder? slotOrder;
    private bool isAskingForSlots;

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

    /// <summary>For gems that are paid already. They come back when the call fails or another member has bought the places first.</summary>
    public async Task<string?> RaiseCapacity(int from)
    {
        if (await Order(new SlotOrder { total = from - MaxGuildMembers + SlotsPerPurchase, gems = GetCapacityPrice(from) }))
            return null;

        await Hear<bool>(Azure.ReloadGeneral);
        return GetGuildMembersCapacity() > from ? "Guilds/GuildMembersErrorCapacityBought" : NotConnected;
    }

    /// <summary>
    /// The guild has just told how many places it has: an order whose answer was never heard can be settled, and a coupon's places come as
    /// soon as there is room for them.
    /// </summary>
    public void GiveOwedSlots()
    {
        if (isAskingForSlots)
            return;
        int known = Azure.latestReceivedExtraMemberSlots,
            slots = Math.Min(owedSlots, MostExtraSlots - known);
        if (slotOrder is { } unheard)
        {
            if (known >= unheard.total)
                Settle(unheard, isRaised: true);
            else
                Watch(Send(unheard));
        }
        else if (slots > 0)
        {
            owedSlots -= slots;
            Watch(Order(new SlotOrder { total = known + slots, owed = slots }));
        }
    }

    /// <summary>
    /// The order is on the disk before the backend hears of it: however the game ends, the places are paid once and come once. They are
    /// ordered as a total, so asking again does no harm.
    /// </summary>
    private async Task<bool> Order(SlotOrder order)
    {
        if (slotOrder != null)
        {
            TakeBack(order);
            return false;
        }
        slotOrder = order;
        gameController.Save(async: false);
        return await Send(order);
    }

    private async Task<bool> Send(SlotOrder order)
    {
        isAskingForSlots = true;
        bool isRaised =
            !gameController.saveWriter.HasFailed
            && await Hear<bool>(ended => Azure.UpdateGuildExtraMemberSlots(order.total, syncOnly: false, ended));
        isAskingForSlots = false;
        Settle(order, isRaised);
        return isRaised;
    }

    private void Settle(SlotOrder order, bool isRaised)
    {
        slotOrder = null;
        if (!isRaised)
            TakeBack(order);
        else if (order.gems > 0)
            gameController.analyticsController.Track("GuildMemberSlotsBought");
        gameController.Save(async: true);
    }

    private void TakeBack(SlotOrder order)
    {
        owedSlots += order.owed;
        if (order.gems > 0)
            gameController.walletController.Refund(Currency.DiamondsId, order.gems);
    }
}
