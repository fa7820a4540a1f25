namespace Vornhollow.Game;

/// <summary>Which goals and whole boards of his guild the player has been paid for.</summary>
public partial class GuildController
{
    private const int BoardsThatWait = 5,
        GuildsRemembered = 20;

    public List<BoardClaim> boardClaims = [];
    public List<BoardChallenge> activeBoardContribution = [];
    public bool hasUnclaimedChallenges;

    /// <summary>Where the present claims were made. It is also known while the guild cannot be reached.</summary>
    private string guildOfClaims = "";

    /// <summary>Who has made them. Each world knows the same hero by an account of its own, and some guilds are found in all worlds.</summary>
    private string? account;

    /// <summary>The last one that the player left comes last.</summary>
    private List<FormerGuildSaveData> formerGuilds = [];

    private GuildChallenges? Board => gameController.azureController.latestReceivedChallengeData;

    public bool IsChallengeCompleted(GuildChallenge challenge) => challenge.amount >= challenge.goal;

    public int GetChallengeCoinReward(int boardIdx) => (int)MathF.Round(boardIdx * .5f) + 10;

    public bool HasUnclaimedChallenges() => hasUnclaimedChallenges;

    public bool HasUnclaimedBoards()
    {
        int current = Board?.boardIdx ?? 0;
        for (int i = FirstWaitingBoard(current, lowest: 1); i < current; i++)
            if (!IsBoardClaimed(i))
                return true;
        return false;
    }

    /// <summary>Oldest first. Records of boards that can no longer be claimed are dropped on the way.</summary>
    public List<BoardClaim> GetUnclaimedBoards()
    {
        if (Board is not { boardIdx: int current })
            return [];
        boardClaims.RemoveAll(claim => claim.id >= current || claim.id + BoardsThatWait + 1 < current);

        List<BoardClaim> waiting = [];
        for (int i = FirstWaitingBoard(current, lowest: 0); i < current; i++)
            if (!IsBoardClaimed(i))
                waiting.Add(FindClaim(i) ?? new BoardClaim { id = i });
        return waiting;
    }

    public bool IsBoardClaimed(int boardIdx) => FindClaim(boardIdx)?.claimed == true;

    public bool IsChallengeClaimed(int boardIdx, int challengeId) => GetContribitionInfo(boardIdx, challengeId).claimed;

    /// <summary>Made when missing; the records of older boards go.</summary>
    public BoardChallenge GetContribitionInfo(int boardIdx, int challengeId)
    {
        activeBoardContribution.RemoveAll(challenge => challenge.board < boardIdx);
        if (activeBoardContribution.Find(challenge => challenge.board == boardIdx && challenge.id == challengeId) is { } known)
            return known;
        activeBoardContribution.Add(new BoardChallenge { board = boardIdx, id = challengeId });
        return activeBoardContribution[^1];
    }

    public void RegisterChallengeClaim(int boardIdx, int challengeId)
    {
        GetContribitionInfo(boardIdx, challengeId).claimed = true;
        RefreshHasUnclaimedChallenges();
        ClaimOf(boardIdx).challengesClaimed++;
    }

    /// <summary>Answers how many of the board's goals had been claimed one by one.</summary>
    public int RegisterBoardClaim(int boardIdx)
    {
        var claim = ClaimOf(boardIdx);
        claim.claimed = true;
        return claim.challengesClaimed;
    }

    public void RefreshHasUnclaimedChallenges() => hasUnclaimedChallenges = GetClaimableChallenges().Count > 0;

    /// <summary>In another world the player has not left his guild: what he has claimed, and what waits for him, is there when he returns.</summary>
    /// <param name="before">Who made the claims of a save that does not say it.</param>
    public void ChangeAccount(string? before, string now)
    {
        before = account ?? before;
        account = now;
        if (before == null || before == now)
            return;
        PutClaimsAway(before, activeGuildJoinedBoardIdx);
        if (formerGuilds.Find(guild => guild.account == now && guild.joinedBoardIdx != null) is { } own)
            TakeUp(own);
    }

    /// <summary>Whoever comes back to a guild is not paid again for what he had claimed there.</summary>
    private void TakeUpClaims(string guildId)
    {
        if (guildOfClaims == guildId)
            return;
        // Version 1.1 wrote the claims without their guild when it was closed while loading: they belong to this one.
        if (guildOfClaims != "")
            PutClaimsAway(account);
        guildOfClaims = guildId;
        if (formerGuilds.Find(guild => guild.id == guildId && (guild.account ?? account) == account) is { } known)
            TakeUp(known);
    }

    private void TakeUp(FormerGuildSaveData known)
    {
        formerGuilds.Remove(known);
        guildOfClaims = known.id ?? "";
        activeGuildJoinedBoardIdx = known.joinedBoardIdx ?? activeGuildJoinedBoardIdx;
        boardClaims = known.boardClaims.ConvertAll(claim => claim with { });
        activeBoardContribution = known.activeBoardContribution.ConvertAll(challenge => challenge with { });
    }

    /// <param name="joinedBoardIdx">Only for a guild that he stays in.</param>
    private void PutClaimsAway(string? account, int? joinedBoardIdx = null)
    {
        // Of the present board only its goals may be known: GetUnclaimedBoards drops its own record.
        var claimed = activeBoardContribution.FindAll(challenge => challenge.claimed);
        if (guildOfClaims != "" && (boardClaims.Count + claimed.Count > 0 || joinedBoardIdx != null))
            formerGuilds.Add(
                new()
                {
                    id = guildOfClaims,
                    activeBoardContribution = claimed,
                    boardClaims = boardClaims,
                    account = account,
                    joinedBoardIdx = joinedBoardIdx,
                }
            );
        formerGuilds = [.. formerGuilds.TakeLast(GuildsRemembered)];
        guildOfClaims = "";
        activeGuildJoinedBoardIdx = UnknownBoard;
        boardClaims = [];
        activeBoardContribution = [];
    }

    private int FirstWaitingBoard(int current, int lowest) =>
        Math.Max(Math.Max(current - BoardsThatWait, activeGuildJoinedBoardIdx), lowest);

    private BoardClaim? FindClaim(int boardIdx)
    {
        foreach (var claim in boardClaims)
            if (claim.id == boardIdx)
                return claim;
        return null;
    }

    private BoardClaim ClaimOf(int boardIdx)
    {
        if (FindClaim(boardIdx) is { } known)
            return known;
        boardClaims.Add(new BoardClaim { id = boardIdx });
        return boardClaims[^1];
    }
}

/// <summary>Whether the reward of a whole board was taken, and how many of its goals were claimed before.</summary>
public record BoardClaim
{
    public int id,
        challengesClaimed;
    public bool claimed;
}

/// <summary>Whether the reward of one goal was taken.</summary>
public record BoardChallenge
{
    public int board,
        id;
    public bool claimed;
}
