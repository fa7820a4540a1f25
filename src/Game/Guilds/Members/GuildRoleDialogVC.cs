namespace Vornhollow.Game;

/// <summary>Asks a leader which role a member shall have. The answer comes after it has closed.</summary>
public class GuildRoleDialogVC : ViewController
{
    /// <param name="closeButton">Nothing was chosen; the role then means nothing.</param>
    public delegate void GuildRolePopupClosedEventHandler(GuildMemberRole selectedRole, bool closeButton);

    public Label descriptionText = null!;
    public Button memberButton = null!,
        coLeaderButton = null!,
        leaderButton = null!;

    private GuildRolePopupClosedEventHandler? guildRolePopupClosed;

    public void Setup(string memberName, string currentRoleString, GuildRolePopupClosedEventHandler? e)
    {
        descriptionText.Text = Texts.Highlight("Guilds/GuildMembersRoleSwitchDescription", Texts.Quote(memberName), currentRoleString);
        guildRolePopupClosed = e;
    }

    public override bool CanBeClosedByBackground() => false;

    public override bool CanBeClosedByBackKey() => true;

    public override void OnCloseButtonPressed() => Answer(GuildMemberRole.Member, closeButton: true);

    private void OnMemberPressed() => Answer(GuildMemberRole.Member);

    private void OnCoLeaderPressed() => Answer(GuildMemberRole.CoLeader);

    private void OnLeaderPressed() => Answer(GuildMemberRole.Leader);

    private void Answer(GuildMemberRole role, bool closeButton = false)
    {
        CloseWithClick();
        guildRolePopupClosed?.Invoke(role, closeButton);
    }

    [Sample]
    private void Question() => Setup(GuildSamples.NameWithTag, Texts.Get("Guilds/GuildMembersRoleMember"), null);
}
