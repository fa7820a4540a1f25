namespace Vornhollow.Game;

/// <summary>One line under an unfolded challenge: its heading, or a member and what he has done.</summary>
public class GuildChallengeContributionCell : Widget
{
    public Label centerLabel = null!,
        nameLabel = null!,
        scoreLabel = null!;

    public void SetupHeader(bool hasContributors) =>
        centerLabel.Text = Texts.Get(hasContributors ? "Guilds/GuildsChallengesContributorsAll" : "Guilds/GuildsChallengesContributorsNon");

    public void Setup(int idx, GuildChallengeContributor contributor)
    {
        nameLabel.Text = $"<color=orange>{idx + 1}.</color> {Texts.Quote(StringUtil.PlayerName(contributor.name))}";
        scoreLabel.Text = NumUtil.Format(contributor.score);
    }

    [Sample]
    private void Helper() => Setup(0, new() { name = GuildSamples.LongestName, score = 12 });
}
