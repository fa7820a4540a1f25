namespace Vornhollow.Game;

// What finished challenges and boards pay. Only the board as it was last received says what is finished.
public partial class GuildController
{
    private const int ItemsPerBoard = 5;

    /// <summary>The positions on the board.</summary>
    public List<int> GetClaimableChallenges() =>
        Board is { challenges: { } challenges, boardIdx: int boardIdx }
            ? [.. Enumerable.Range(0, challenges.Count).Where(i => IsChallengeCompleted(challenges[i]) && !IsChallengeClaimed(boardIdx, i))]
            : [];

    public bool TryClaimChallenge(int boardIdx, int position) =>
        Board?.boardIdx == boardIdx && TryPayFor(GetClaimableChallenges().FindAll(claimable => claimable == position));

    public bool TryClaimAllChallenges() => TryPayFor(GetClaimableChallenges());

    /// <summary>Notes the claim and answers the reward, which the caller grants at once; none for a board that does not wait.</summary>
    public Bundle? TryClaimBoard(int boardIdx)
    {
        if (GetUnclaimedBoards().Find(claim => claim.id == boardIdx) is not { } waiting)
            return null;

        var reward = DrawBoardReward(waiting);
        gameController.monthlyChallengesController.ClaimGuildBoard();
        RegisterBoardClaim(boardIdx);
        gameController.statsController.OnGuildBoardClaimed();
        gameController.Save(async: true);
        return reward;
    }

    private bool TryPayFor(List<int> positions)
    {
        if (positions.Count == 0 || Board is not { boardIdx: int boardIdx })
            return false;
        foreach (int position in positions)
        {
            RegisterChallengeClaim(boardIdx, position);
            gameController.monthlyChallengesController.ClaimGuildChallenge();
        }
        gameController.walletController.Add(Currency.CoinsId, positions.Count * GetChallengeCoinReward(boardIdx));
        gameController.Save(async: true);
        return true;
    }

    /// <summary>It makes up for the challenges that were not claimed one by one.</summary>
    private Bundle DrawBoardReward(BoardClaim board)
    {
        int experience = 2 * board.id + 20;
        int coins = GetChallengeCoinReward(board.id) * Math.Max(ChallengeBoardCount - board.challengesClaimed, 0) + 2 * experience;
        var reward = Bundle.Of(BundleEntry.OfExperience(experience), BundleEntry.OfCurrency(Currency.CoinsId, coins));

        // The amounts belong to the board, the kinds to luck. Each item takes two numbers, whether it needs them or not.
        var random = RandomUtil.NewRandomMT(board.id);
        for (int i = 0; i < ItemsPerBoard; i++)
        {
            random.Next();
            int amount = random.Next(1, 4);
            var template = Inventory.GetRandomRewardTemplate();
            reward.bundleEntries.Add(BundleEntry.Of(ObjectType.ITEM, (int)template.id, template.stackable ? amount : 1));
        }
        return reward;
    }
}
