namespace Vornhollow.Game;

/// <summary>A member or applicant in a list, with the buttons that the viewer's own role allows.</summary>
public class GuildMemberCell : GameWidget
{
    public Button rowButton = null!,
        roleButton = null!,
        acceptInviteButton = null!,
        removeButton = null!;
    public Widget slot = null!,
        statusMark = null!;
    public Icon roleIcon = null!;
    public Label nameLabel = null!,
        lastLoginLabel = null!;

    public GuildMember guildMember = null!;

    private GuildMemberCellListener? listener;

    public void Setup(GuildMember member, GuildMemberCellListener? listener, GuildMemberRole viewerRole)
    {
        guildMember = member;
        this.listener = listener;
        bool isOwn = member.id == gameController.playfabController.uid;
        var (look, symbol) = member switch
        {
            { joinRequest: true } => ("common", "envelope"),
            { guildMemberRole: GuildMemberRole.Leader } => ("legendary", "crown"),
            { guildMemberRole: GuildMemberRole.CoLeader } => ("epic", "round-star"),
            _ => ("rare", "visored-helm"),
        };
        rowButton.Look = Theme.Look(isOwn ? "slipWorn" : "slip");
        slot.Look = Theme.Look(look);
        roleIcon.Symbol = symbol;
        statusMark.Active = !member.joinRequest;
        statusMark.Look = Theme.Look(member.IsOnline(gameController) ? "levelEasy" : "levelNone");
        nameLabel.Text = member.name;
        nameLabel.Color = Theme.Color(member.joinRequest ? "faded" : "dark");
        lastLoginLabel.Text = Describe(member);

        roleButton.Active = viewerRole == GuildMemberRole.Leader && !member.joinRequest;
        acceptInviteButton.Active = member.joinRequest && viewerRole != GuildMemberRole.Member && !isOwn;
        removeButton.Active = !isOwn && member.CanBeRemovedBy(viewerRole);
    }

    private string Describe(GuildMember member)
    {
        if (member.joinRequest)
            return $"<color=orange>{Texts.Get("General/Invite")}</color>";
        string title = GuildMember.GuildMemberTitle(member.guildMemberRole, joinRequest: false, hideMemberTitle: true);
        string away = Texts.Get("Guilds/GuildsMemberLastLogin", member.GetTimeAway(gameController) ?? Texts.Get("General/Unknown"));
        return title == "" ? away : $"<color=orange>{title}</color> · {away}";
    }

    private void OnInfoPressed() => listener?.OnGuildMemberInfoPressed(this);

    private void OnRolePressed() => listener?.OnRolePressed(this);

    private void OnAcceptPressed() => listener?.OnAcceptPressed(this);

    private void OnRemovePressed() => listener?.OnRemovePressed(this);

    [Sample]
    private void SeenByTheLeader() => Setup(GuildSamples.GetMembers(gameController)[1], null, GuildMemberRole.Leader);
}

/// <summary>The screen that a <see cref="GuildMemberCell"/> stands on.</summary>
public interface GuildMemberCellListener
{
    void OnGuildMemberInfoPressed(GuildMemberCell cell);
    void OnRolePressed(GuildMemberCell cell) { }
    void OnAcceptPressed(GuildMemberCell cell) { }
    void OnRemovePressed(GuildMemberCell cell) { }
}
