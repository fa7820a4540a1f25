using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>A guild in a list: in the finder with the way in, in the ranking with its place and score.</summary>
public class GuildInfoCell : GameWidget
{
    private static readonly SKColor halfActive = new(0xFF, 0xEB, 0x04);

    public Button rowButton = null!,
        joinButton = null!,
        applyButton = null!;
    public GuildBadge badge = null!;
    public Widget lockImage = null!,
        rankNode = null!,
        scoreNode = null!;
    public Label nameLabel = null!,
        subNameLabel = null!,
        pendingApprovalLabel = null!,
        rankLabel = null!,
        scoreLabel = null!;

    public GuildInfo guildInfo = null!;

    private GuildInfoCellListener? listener;

    /// <summary>From red at 0 over yellow to green at 100.</summary>
    public static string GetColorForActivity(float activity) =>
        ColorUtil.HexFromColor(
            activity <= 50
                ? ColorUtil.Lerp(SKColors.Red, halfActive, activity / 50)
                : ColorUtil.Lerp(halfActive, SKColors.Lime, activity / 50 - 1)
        );

    public void Setup(GuildInfo guild, GuildInfoCellListener? listener)
    {
        Bind(guild, listener, isRanked: false);
        string members = Coloured($"{guild.members}/{guild.membersCap}", 100f * guild.members / Math.Max(1, guild.membersCap));
        subNameLabel.Text =
            $"{StringUtil.Caption("Guilds/GuildTabMembers")}{members}\n{DescribeActivity(Math.Clamp(guild.activity, 0, 100))}";
    }

    public void SetupScoreCell(GuildInfo guild, GuildInfoCellListener? listener)
    {
        Bind(guild, listener, isRanked: true);
        subNameLabel.Text = DescribeActivity(guild.activity);
        rankNode.Look = Theme.Look(guild.rank <= 3 ? "levelEqual" : "pill");
        rankLabel.Text = $"{guild.rank}";
        scoreLabel.Text = NumUtil.Format((long)guild.score);
    }

    private static string DescribeActivity(int percent) =>
        $"{StringUtil.Caption("General/Activity")}{Coloured(NumUtil.WithPercentSign($"{percent}"), percent)}";

    private static string Coloured(string text, float percent) => $"<b><color={GetColorForActivity(percent)}>{text}</color></b>";

    private void Bind(GuildInfo guild, GuildInfoCellListener? listener, bool isRanked)
    {
        guildInfo = guild;
        this.listener = listener;
        rowButton.Look = Theme.Look(guild.id == gameController.guildController.activeGuildId ? "slipWorn" : "slip");
        nameLabel.Text = guild.name;
        badge.Show(guild.badgeIdx, guild.badgeFgIdx, guild.badgeBgIdx);
        rankNode.Active = scoreNode.Active = isRanked;
        joinButton.Active = !isRanked && guild.locked == 0;
        lockImage.Active = !isRanked && guild.locked == 1;
        applyButton.Active = lockImage.Active && guild.pendingApproval != 1;
        pendingApprovalLabel.Active = lockImage.Active && guild.pendingApproval == 1;
    }

    private void OnJoinPressed() => listener?.OnJoinPressed(this);

    private void OnApplyPressed() => listener?.OnApplyPressed(this);

    private void OnGuildInfoButtonPressed() => listener?.OnGuildInfoButtonPressed(this);

    [Sample]
    private void Locked() => Setup(GuildSamples.Guilds[1], null);
}

/// <summary>The screen that a <see cref="GuildInfoCell"/> stands on.</summary>
public interface GuildInfoCellListener
{
    void OnGuildInfoButtonPressed(GuildInfoCell cell);
    void OnJoinPressed(GuildInfoCell cell) { }
    void OnApplyPressed(GuildInfoCell cell) { }
}
