namespace Vornhollow.Game;

// The best guilds, and the player's own wherever it stands.
public partial class GuildsVC : GuildInfoCellListener
{
    private const int RanksShown = 25;

    public List<GuildInfo> leaderboardGuilds = [];

    public void OnGuildInfoButtonPressed(GuildInfoCell cell)
    {
        Click("GuildInfoPressed");
        Screens.Present<GuildInfoVC>(screen => screen.Setup(cell.guildInfo, fromLeaderboard: true));
    }

    private async Task<bool> TabLeaderboardLoadData()
    {
        if (await Guild.ReadRanking() is not { } ranking)
            return false;
        leaderboardGuilds = ranking;
        return true;
    }

    private void ShowLeaderboard()
    {
        var rows = leaderboardGuilds.Take(RanksShown).Select(RowOf).ToList();
        if (leaderboardGuilds.Skip(RanksShown).FirstOrDefault(guild => guild.id == Guild.activeGuildId) is { } own)
            rows.AddRange(ListRow.Of<SeperatorCell>(cell => cell.Setup("· · ·")), RowOf(own));
        ShowRows(rows, "podium", "Guilds/GuildsLobbyNoGuilds");

        ListRow RowOf(GuildInfo guild) => ListRow.Of<GuildInfoCell>(cell => cell.SetupScoreCell(guild, this));
    }
}
