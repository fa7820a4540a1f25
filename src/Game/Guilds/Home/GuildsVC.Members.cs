namespace Vornhollow.Game;

// The members and those who want to be: roles, admission, removal, leaving, and more places.
public partial class GuildsVC : GuildMemberCellListener
{
    private const string CapacityTitle = "Guilds/GuildMembersIncreaseCapacityTitle";

    public Widget membersHead = null!,
        membersFoot = null!;
    public Label membersInfoLabel = null!,
        capacityLabel = null!;
    public Button capacityButton = null!,
        leaveButton = null!;
    public List<GuildMember> membersGuildMembers = [],
        membersGuildApplications = [];

    public void OnRolePressed(GuildMemberCell cell)
    {
        Click();
        var member = cell.guildMember;
        string title = GuildMember.GuildMemberTitle(member.guildMemberRole, joinRequest: false, hideMemberTitle: false);
        Screens.Present<GuildRoleDialogVC>(dialog => dialog.Setup(member.name, title, OnChosen));

        void OnChosen(GuildMemberRole role, bool closeButton)
        {
            if (!closeButton && role != member.guildMemberRole)
                Await(Guild.UpdateMemberRole(member, role), RefreshDisplay);
        }
    }

    public void OnAcceptPressed(GuildMemberCell cell) =>
        AskAbout(
            cell.guildMember,
            "Guilds/GuildMembersAcceptApplicationTitle",
            "Guilds/GuildMembersAcceptApplicationDescription",
            Guild.Accept,
            applicant =>
            {
                membersGuildApplications.Remove(applicant);
                membersGuildMembers.Add(applicant);
                RefreshDisplay();

                // An application does not tell when its sender was last online.
                int load = latestLoad;
                Guild.Ask(TabMembersLoadMembers(), success => OnAnswered(load, success));
            }
        );

    public void OnRemovePressed(GuildMemberCell cell)
    {
        if (cell.guildMember.joinRequest)
            AskAbout(
                    cell.guildMember,
                    "Guilds/GuildMembersRejectApplicationTitle",
                    "Guilds/GuildMembersRejectApplicationDescription",
                    Guild.Reject,
                    applicant =>
                    {
                        membersGuildApplications.Remove(applicant);
                        RefreshDisplay();
                    }
                )
                .ConfirmInRed();
        else
            AskAbout(
                    cell.guildMember,
                    "General/Remove",
                    "Guilds/GuildMembersRemoveMemberDescription",
                    Guild.RemoveMember,
                    member =>
                    {
                        membersGuildMembers.Remove(member);
                        OnMembersChanged();
                    }
                )
                .ConfirmInRed();
    }

    public void OnGuildMemberInfoPressed(GuildMemberCell cell)
    {
        Click();
        Screens.Present<GuildMemberInfoVC>(card => card.Setup(cell.guildMember, allowMuting: false));
    }

    private void OnLeaveGuildButtonPressed()
    {
        Click();
        int members = membersGuildMembers.Count;
        if (Guild.activeGuildRole == GuildMemberRole.Leader && members != 1)
            Refuse("Guilds/GuildMembersErrorAdminLeave");
        else
            GeneralDialogVC
                .Ask(
                    gameController,
                    Texts.Get("General/Leave"),
                    Texts.Get(members == 1 ? "Guilds/GuildMembersLeaveLast" : "Guilds/GuildMembersLeaveDescription"),
                    () => Await(Guild.Leave(members), Screens.PopAllViewController)
                )
                .ConfirmInRed();
    }

    private void OnIncreaseGuildMembersCapButtonPressed()
    {
        Click();
        int capacity = Guild.GetGuildMembersCapacity();
        if (capacity >= GuildController.LargestCapacity)
        {
            Refuse("Guilds/GuildMembersErrorMaxCapacity");
            return;
        }
        RushDialogVC.AskForGems(
            gameController,
            Texts.Get(CapacityTitle),
            Texts.Get("Guilds/GuildMembersIncreaseCapacityDescription", $"{capacity}", $"{capacity + GuildController.SlotsPerPurchase}"),
            GuildController.GetCapacityPrice(capacity),
            AnalyticsCurrencyReason.guildsize_increase,
            () => Await(Guild.RaiseCapacity(capacity), OnCapacityRaised)
        );
    }

    private void OnCapacityRaised()
    {
        OnMembersChanged();
        gameController.sfxController.PlayCollect();
        GeneralDialogVC.Tell(
            gameController,
            Texts.Get(CapacityTitle),
            Texts.Get("Guilds/GuildMembersIncreaseCapacitySuccess", $"{Guild.GetGuildMembersCapacity()}")
        );
    }

    private GeneralDialogVC AskAbout(
        GuildMember member,
        string titleTerm,
        string questionTerm,
        Func<GuildMember, Task<string?>> errand,
        Action<GuildMember> done
    )
    {
        Click();
        return GeneralDialogVC.Ask(
            gameController,
            Texts.Get(titleTerm),
            Texts.Get(questionTerm, Texts.Quote(member.name)),
            () => Await(errand(member), () => done(member))
        );
    }

    private void OnMembersChanged()
    {
        Guild.GuildMembersChanged(Guild.activeGuildId, membersGuildMembers.Count);
        RefreshDisplay();
    }

    /// <summary>The applications come second: the members say whether the player may see them.</summary>
    private async Task<bool> TabMembersLoadMembers()
    {
        if (await Guild.LoadMembers() is not { } members)
            return false;
        membersGuildApplications = await Guild.LoadApplications();
        membersGuildMembers = members;
        return true;
    }

    private void ShowMembers()
    {
        var shown = membersGuildMembers.OrderBy(member => member.guildMemberRole).Concat(membersGuildApplications);
        var rows = shown.Select(member => ListRow.Of<GuildMemberCell>(cell => cell.Setup(member, this, Guild.activeGuildRole))).ToList();
        ShowRows(rows, "three-friends", "Guilds/GuildMembersErrorRetrieve", failureTerm: "Guilds/GuildMembersErrorRetrieve");

        string kind = Texts.Get(Guild.activeGuildLocked ? "Guilds/GuildMembersPrivateGroup" : "Guilds/GuildMembersOpenGroup");
        int capacity = Guild.GetGuildMembersCapacity();
        membersInfoLabel.Text = $"<color=orange>{kind}{StringUtil.Colon}</color>{Texts.Quote(Guild.activeGuildDescription)}";
        capacityLabel.Text = $"{StringUtil.Caption("Guilds/GuildMembersCapacity")}<color=orange>{capacity}</color>";
        capacityButton.Active = capacity < GuildController.LargestCapacity;
        capacityButton.Enabled = leaveButton.Enabled = state == TabState.Loaded;
    }
}
