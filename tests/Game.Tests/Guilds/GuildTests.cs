namespace Vornhollow.Game.Tests;

public class GuildTests
{
    [Test]
    public void OnlyTheLastFiveBoardsSinceJoiningWait()
    {
        using var game = new TestGame();
        var guild = game.gameController.guildController;
        guild.LoadSaveGame(
            new()
            {
                activeGuildId = "stale",
                activeGuildJoinedBoardIdx = 3,
                boardClaims = [new() { id = 4, claimed = true }, new() { id = 5 }, new() { id = 9, claimed = true }],
            }
        );
        Assert.That((guild.IsInGuild, guild.HasUnclaimedBoards()), Is.EqualTo((false, false)));

        game.gameController.azureController.HandleReloadChallengesResult(new() { boardIdx = 12 });
        Assert.That(guild.GetUnclaimedBoards().Select(claim => claim.id), Is.EqualTo(new[] { 7, 8, 10, 11 }));
        Assert.That(guild.boardClaims.Select(claim => claim.id), Is.EqualTo(new[] { 9 }));

        foreach (int board in new[] { 7, 8, 10, 11 })
            guild.RegisterBoardClaim(board);
        Assert.That(guild.HasUnclaimedBoards(), Is.False);
    }

    [Test]
    public void AFinishedGoalWaitsUntilItIsClaimed()
    {
        using var game = new TestGame();
        var guild = game.gameController.guildController;
        guild.RegisterChallengeClaim(boardIdx: 7, challengeId: 1);
        game.gameController.azureController.HandleReloadChallengesResult(
            new() { boardIdx = 8, challenges = [new() { goal = 5, amount = 4 }, new() { goal = 5, amount = 5 }] }
        );
        Assert.That(guild.HasUnclaimedChallenges(), Is.True);

        guild.RegisterChallengeClaim(boardIdx: 8, challengeId: 1);
        Assert.That((guild.HasUnclaimedChallenges(), guild.RegisterBoardClaim(8)), Is.EqualTo((false, 1)));
        Assert.That(guild.activeBoardContribution.Select(goal => goal.board), Is.All.EqualTo(8));
        Assert.That(Enumerable.Range(1, 5).Select(guild.GetChallengeCoinReward), Is.EqualTo(new[] { 10, 11, 12, 12, 12 }));
    }

    [Test]
    public void EveryBadgeCanBeDrawn()
    {
        using var game = new TestGame();
        var guild = game.gameController.guildController;
        Assert.That(guild.guidIcons.Where(path => game.Host.Sprites.Get(path) == null), Is.Empty);
        Assert.That(
            (guild.GetGuildIcon(-1), guild.GetIconFgColor(20), guild.GetIconBgColor(19)),
            Is.EqualTo((guild.guidIcons[0], SkiaSharp.SKColors.White, new SkiaSharp.SKColor(0xFF273746)))
        );
    }
}
