namespace Vornhollow.Game;

public partial class GuildsVC
{
    [Sample]
    private void Challenges()
    {
        ShowSample(GuildsTabs.Challenges);
        Guild.activeGuildJoinedBoardIdx = 5;
        Azure.HandleReloadChallengesResult(new() { boardIdx = 7, challenges = GuildSamples.Challenges });
        Guild.RegisterChallengeClaim(boardIdx: 7, challengeId: 3);
    }

    [Sample]
    private void Helpers()
    {
        Challenges();
        unfolded.Add((7, 0));
        unfolded.Add((7, 1));
    }

    [Sample]
    private void Loading() => ShowSample(GuildsTabs.Challenges, TabState.Loading);

    [Sample]
    private void Failed() => ShowSample(GuildsTabs.Members, TabState.Failed);

    [Sample]
    private void Trader()
    {
        ShowSample(GuildsTabs.Trader);
        Azure.latestReceivedTradeItems =
        [
            new()
            {
                id = (int)ItemId.Tier1OneHandedSword,
                amount = 1,
                rarity = 1,
                perkDelta = 3,
                sellerName = GuildSamples.LongestName,
            },
            new()
            {
                id = (int)ItemId.LargeXpPotion,
                amount = 3,
                perkType = -1,
                sellerName = GuildSamples.NameWithTag,
            },
            new()
            {
                id = (int)ItemId.Tier1Bow,
                amount = 1,
                perkType = -1,
                sellerName = "Odo",
                sellerId = gameController.playfabController.uid,
            },
        ];
    }

    [Sample]
    private void EmptyShelf() => ShowSample(GuildsTabs.Trader);

    [Sample]
    private void TraderLocked()
    {
        ShowSample(GuildsTabs.Trader);
        Guild.ResetGuildShopUnlockTS();
    }

    [Sample]
    private void Chat()
    {
        ShowSample(GuildsTabs.Chat);
        Azure.latestReceivedChatMessages = ChatView.MakeUpMessages(gameController);
    }

    [Sample]
    private void EmptyChat()
    {
        ShowSample(GuildsTabs.Chat);
        Guild.activeGuildName = GuildSamples.NameWithTag;
    }

    [Sample]
    private void Members()
    {
        ShowSample(GuildsTabs.Members);
        membersGuildMembers = GuildSamples.GetMembers(gameController);
        membersGuildApplications =
        [
            new()
            {
                name = "Fenna",
                guildMemberRole = GuildMemberRole.Member,
                joinRequest = true,
            },
        ];
    }

    [Sample]
    private void Leaderboard()
    {
        ShowSample(GuildsTabs.Leaderboard);
        leaderboardGuilds = GuildInfo.Rank(GuildSamples.Guilds);
        Guild.activeGuildId = leaderboardGuilds[3].id;
    }

    private void ShowSample(GuildsTabs tab, TabState shown = TabState.Loaded)
    {
        Guild.ApplyProfile(GuildSamples.Profile);
        Guild.activeGuildRole = GuildMemberRole.Leader;
        activeTabIdx = tab;
        state = shown;
    }
}
