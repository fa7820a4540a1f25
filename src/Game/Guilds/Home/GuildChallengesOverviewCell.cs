namespace Vornhollow.Game;

/// <summary>A finished board and the button for its reward.</summary>
public class GuildChallengesOverviewCell : GameWidget
{
    public GuildBadge badge = null!;
    public Label challengeLabel = null!;
    public Button claimButton = null!;

    public BoardClaim completedBoard = null!;

    private GuildChallengesOverviewVC? overviewVC;

    public void Setup(BoardClaim completedBoard, GuildChallengesOverviewVC? overviewVC)
    {
        this.completedBoard = completedBoard;
        this.overviewVC = overviewVC;
        challengeLabel.Text = $"{Texts.Get("Guilds/GuildsBoard")} #{completedBoard.id}";
        badge.ShowThePlayers();
    }

    private void OnClaimButtonPressed() => overviewVC?.OnClaimButtonPressed(this);

    [Sample]
    private void Seventh() => Setup(new() { id = 7 }, null);
}
