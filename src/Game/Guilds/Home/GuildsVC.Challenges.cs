namespace Vornhollow.Game;

// The board: what the members work on together, and its rewards.
public partial class GuildsVC : GuildChallengeCellListener
{
    public Widget challengesFoot = null!,
        rewardsHint = null!;
    public Image boardBar = null!;
    public Label boardInfoLabel = null!;
    public Button rewardsButton = null!;

    /// <summary>The challenges whose helpers are listed, by board and position.</summary>
    private readonly HashSet<(int, int)> unfolded = [];

    public void OnClaimPressed(GuildChallengeCell cell) =>
        OnClaimed(Guild.TryClaimChallenge(cell.challengeContribution.board, cell.challengeContribution.id));

    public void OnClaimAllPressed() => OnClaimed(Guild.TryClaimAllChallenges());

    public void OnContributionsPressed(GuildChallengeCell cell)
    {
        Click();
        var place = (cell.challengeContribution.board, cell.challengeContribution.id);
        if (!unfolded.Remove(place))
            unfolded.Add(place);
        RefreshDisplay();
    }

    private void OnCompletedChallengesPressed()
    {
        Click();
        Screens.Present<GuildChallengesOverviewVC>();
    }

    private void OnClaimed(bool isPaid)
    {
        Click();
        if (isPaid)
            CelebrateCoins();
        RefreshDisplay();
    }

    private void ShowChallenges()
    {
        var board = Azure.latestReceivedChallengeData;
        var challenges = board?.challenges ?? [];
        var rows = challenges
            .Index()
            .OrderBy(entry => Guild.IsChallengeCompleted(entry.Item))
            .Select(entry => RowOf(entry.Item, entry.Index))
            .ToList();
        if (Guild.GetClaimableChallenges().Count is > 0 and int claimable)
            rows.Insert(0, ListRow.Of<GuildChallengeClaimAllCell>(cell => cell.Setup(this, claimable)));
        ShowRows(rows, "tied-scroll", "Guilds/GuildChallengesNoItems");

        int finished = challenges.Count(Guild.IsChallengeCompleted);
        boardInfoLabel.Text =
            challenges.Count == 0
                ? "-"
                : Texts.Get("Guilds/GuildChallengesBoardInfo", $"{board!.boardIdx}", $"{finished}", $"{challenges.Count}");
        boardBar.Fill = finished / (float)Math.Max(1, challenges.Count);
        rewardsHint.Active = Guild.HasUnclaimedBoards();

        ListRow RowOf(GuildChallenge challenge, int position)
        {
            var claim = Guild.GetContribitionInfo(board!.boardIdx, position);
            bool isUnfolded = unfolded.Contains((board.boardIdx, position));
            return ListRow.Of<GuildChallengeCell>(cell => cell.Setup(challenge, claim, isUnfolded, this)) with
            {
                Height = GuildChallengeCell.HeightOf(challenge, isUnfolded),
            };
        }
    }
}
