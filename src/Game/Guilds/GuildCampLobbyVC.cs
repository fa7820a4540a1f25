namespace Vornhollow.Game;

/// <summary>Finds a guild for a camp on the map, and up to three of its members to defend it.</summary>
public class GuildCampLobbyVC()
    : BattleLobbyVC(
        "GuildCampLobby",
        new(
            Title: "Map/GuildCampeBattleModeHeader",
            Opponent: "Map/GuildCampeBattleLobbyOpponent",
            Start: "Map/EnemyPVPBattleStart",
            Searching: "Map/GuildCampeBattleLobbyLoadingOpponents",
            Ready: "Map/EnemyPVPBattleLobbyLoadingReady",
            Failed: "Hud/BattleNobodyThere"
        )
    )
{
    private const int MaximumCachedOpponentAttempts = 50,
        Defenders = 3;

    private POI poi = null!;
    private string guildName = "?";

    public List<ReceivedLobbyPlayer> botConfigs => Fight.enemyPvpConfigs;

    private CachedLocalDataController People => gameController.cachedLocalDataController;

    public void Setup(POI poi)
    {
        this.poi = poi;
        Fight = BattleSetup.GuildCamp(poi, []);
    }

    /// <summary>One attempt a frame. When the guild has too few who can fight, strangers help out.</summary>
    protected override IEnumerator<Wait> Search()
    {
        Fight.enemyPvpConfigs = [];
        if (DrawGuild() is not { } guild)
        {
            Log.Error("[GuildCampLobbyVC] No local guilds found");
            yield break;
        }
        gameController.battleController.lastGuildCampGuildName = guildName = guild.name ?? "";

        var members = new Queue<string>(Shuffle(guild.playerIds ?? []));
        for (int attempts = 0; botConfigs.Count < Defenders && attempts < MaximumCachedOpponentAttempts; attempts++)
        {
            string? id = members.Count > 0 ? members.Dequeue() : People.GetRandomPlayer()?.playerId;
            bool isNew = !botConfigs.Exists(taken => taken.id == id);
            if (
                isNew
                && People.TryGetPlayer(id, out var snapshot)
                && ReceivedLobbyPlayer.TryBuild(gameController, snapshot) is { } opponent
            )
                botConfigs.Add(opponent);
            yield return Wait.Frame;
        }
    }

    protected override void RefreshDisplay()
    {
        base.RefreshDisplay();
        enemyPreviewLabel.Text = guildName;
        enemyPreviewDetailsLabel.Text =
            botConfigs.Count == 0 ? "-" : string.Join('\n', botConfigs.Select((opponent, i) => $"{i + 1}. {opponent.name}"));
    }

    /// <summary>Never the player's own.</summary>
    private CachedLocalGuildData? DrawGuild() =>
        Enumerable
            .Range(0, MaximumCachedOpponentAttempts)
            .Select(_ => People.GetRandomGuild())
            .FirstOrDefault(guild => guild?.id != gameController.guildController.activeGuildId);

    /// <summary>A camp always puts the members of one guild into the same order.</summary>
    private List<string> Shuffle(List<string> memberIds)
    {
        var random = RandomUtil.NewRandomMT(poi.poiId);
        List<string> order = [.. memberIds];
        for (int i = 0; i < order.Count; i++)
        {
            int other = random.Next(i, order.Count);
            (order[i], order[other]) = (order[other], order[i]);
        }
        return order;
    }

    [Sample]
    private void Found() => FoundIn(MapTheme.UpperworldGrass);

    [Sample]
    private void InTheSnow() => FoundIn(MapTheme.UpperworldSnow);

    [Sample]
    private void InTheDesert() => FoundIn(MapTheme.UpperworldDesert);

    [Sample]
    private void Searching() => Setup(new POI { poiType = PoiType.GuildCamp });

    [Sample]
    private void Deserted()
    {
        Found();
        botConfigs.Clear();
        guildName = GuildSamples.NameWithTag;
    }

    private void FoundIn(MapTheme theme)
    {
        Setup(
            new POI
            {
                poiType = PoiType.GuildCamp,
                themeConfig = new() { theme = theme },
            }
        );
        SearchAtOnce();
    }
}
