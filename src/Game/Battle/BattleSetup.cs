namespace Vornhollow.Game;

/// <summary>Everything a fight is started with: of which kind, where and against whom.</summary>
public sealed record BattleSetup(BattleKind kind, POI poi, List<EnemyConfig> enemyConfigs, int enemyLevel, int enemyVariant = 0)
    : BattleOfKind(kind)
{
    public const int DungeonStages = 3;

    /// <summary>Of a dungeon, a raid or a camp, from 0.</summary>
    public int stageIdx;

    /// <summary>The opponents of a duel or a camp.</summary>
    public List<ReceivedLobbyPlayer> enemyPvpConfigs = [];

    /// <summary>Who fights a boss beside the player.</summary>
    public List<BotRecord> botConfigs = [];

    public int dungeonStageIdx => isDungeon ? stageIdx : 0;

    /// <summary>Whether the lists hold everybody who is to be fought.</summary>
    public bool HasOpponents => stageIdx >= 0 && (IsAgainstPlayers ? enemyPvpConfigs.Count : enemyConfigs.Count) >= stageIdx + Count;

    public bool HasNextStage =>
        stageIdx + 1
        < kind switch
        {
            BattleKind.Dungeon => DungeonStages,
            BattleKind.EnemySettlement => enemyConfigs.Count,
            BattleKind.GuildCamp => enemyPvpConfigs.Count,
            _ => 1,
        };

    /// <summary>The creatures on the stage: that of this stage, the two of a group, none against a player.</summary>
    public List<EnemyConfig> Opponents => IsAgainstPlayers ? [] : enemyConfigs.GetRange(stageIdx, Count);

    /// <summary>The player of this stage; none against creatures.</summary>
    public ReceivedLobbyPlayer? enemyPvpConfig => IsAgainstPlayers ? enemyPvpConfigs[stageIdx] : null;

    public bool AllowsCompanion =>
        SeasonalCollections.EncounterAllowsCompanion(isBoss: isBossBattle, isPvp: isEnemyPvp, isGuildCamp: isGuildCamp);

    private int Count => IsGroupFight ? 2 : 1;

    /// <summary>Against the creatures that wait at a point of the map now.</summary>
    public static BattleSetup At(POI poi) =>
        poi.poiType switch
        {
            PoiType.Dungeon => new(BattleKind.Dungeon, poi, poi.GetDungeonEnemyConfigs(), poi.level),
            PoiType.Ship => new(BattleKind.Ship, poi, poi.GetShipEnemyConfigs(), poi.level),
            PoiType.Cave => new(BattleKind.Cave, poi, poi.GetCaveEnemyConfigs(), poi.level),
            var type => new(
                type == PoiType.Rescue ? BattleKind.Rescue : BattleKind.Creature,
                poi,
                poi.enemyConfig is { } creature ? [creature] : [],
                poi.level,
                poi.enemyVariant
            ),
        };

    public static BattleSetup SpawnPit(POI poi, EnemyConfig creature) => new(BattleKind.SpawnPit, poi, [creature], poi.level);

    // These four find their level themselves: see BattleController.GetEnemyLevel.
    public static BattleSetup Raid(POI poi, List<EnemyConfig> guards) => new(BattleKind.EnemySettlement, poi, guards, 1);

    public static BattleSetup GuildCamp(POI poi, List<ReceivedLobbyPlayer> members) =>
        new(BattleKind.GuildCamp, poi, [], 1) { enemyPvpConfigs = members };

    public static BattleSetup Duel(POI poi, ReceivedLobbyPlayer opponent) =>
        new(BattleKind.EnemyPvp, poi, [], 1) { enemyPvpConfigs = [opponent] };

    public static BattleSetup Boss(POI poi, EnemyConfig boss, List<BotRecord> party) =>
        new(BattleKind.Boss, poi, [boss], 1) { botConfigs = party };
}
