namespace Vornhollow.Game;

/// <summary>The finished boards whose reward waits for the player, newest first.</summary>
public class GuildChallengesOverviewVC : GuildScreenVC
{
    public ListView list = null!;
    public ListNotice notice = null!;
    public Label amountLabel = null!;

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "GuildChallengesOverviewOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("GuildChallengesOverviewClosed");

    public void OnClaimButtonPressed(GuildChallengesOverviewCell cell)
    {
        Click();
        if (Guild.TryClaimBoard(cell.completedBoard.id) is { } reward)
            RewardsVC.Present(gameController, reward, Texts.Get("Guilds/GuildsBoardRewardsYourReward"));
        RefreshDisplay();
    }

    private void RefreshDisplay()
    {
        var boards = Guild.GetUnclaimedBoards();
        list.Show<GuildChallengesOverviewCell>(boards.Count, (cell, i) => cell.Setup(boards[^(i + 1)], this));
        amountLabel.Text = Texts.Get("Guilds/GuildsBoardRewardsUnclaimedAmount", $"{boards.Count}");
        if (boards.Count == 0)
            notice.ShowEmpty("locked-chest", Texts.Get("Guilds/GuildsBoardRewardsNoRewards"));
        else
            notice.Hide();
    }

    [Sample]
    private void Waiting()
    {
        Guild.ApplyProfile(GuildSamples.Profile);
        Guild.activeGuildJoinedBoardIdx = 3;
        gameController.azureController.HandleReloadChallengesResult(new() { boardIdx = 12 });
    }

    [Sample]
    private void Empty() => Guild.ForgetGuild();
}
