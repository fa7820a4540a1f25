using Vornhollow.Arena;

namespace Vornhollow.Game;

public enum GroundKind
{
    Grass,
    Water,
    Snow,
    Desert,
    Underworld,
    Dungeon,
    Crypt,
    Cave,
    UnderworldCave,
    SpawnPit,
    Ship,
    Boss,
    UnderworldBoss,
    Settlement,
    SnowSettlement,
    DesertSettlement,
    Camp,
    SnowCamp,
    DesertCamp,
}

/// <summary>The places in which fights on one kind of ground are shown: a row of battleGrounds.json.</summary>
public sealed class BattleGround : ICheckedRow
{
    private static readonly Lazy<List<BattleGround>> all = new(() => Table.Load<BattleGround>("battleGrounds"));

    public GroundKind ground;
    public StagePlace[] places = [];

    public static GroundKind KindOf(BattleSetup fight, bool isUnderworld) =>
        fight switch
        {
            { isShip: true } => GroundKind.Ship,
            { isSpawnPit: true } => GroundKind.SpawnPit,
            { isDungeon: true } => isUnderworld ? GroundKind.Crypt : GroundKind.Dungeon,
            { isCave: true } => isUnderworld ? GroundKind.UnderworldCave : GroundKind.Cave,
            { isBossBattle: true } => isUnderworld ? GroundKind.UnderworldBoss : GroundKind.Boss,
            { isEnemySettlement: true } => ByRegion(
                fight.poi,
                GroundKind.Settlement,
                GroundKind.SnowSettlement,
                GroundKind.DesertSettlement
            ),
            { isGuildCamp: true } => ByRegion(fight.poi, GroundKind.Camp, GroundKind.SnowCamp, GroundKind.DesertCamp),
            _ when isUnderworld => GroundKind.Underworld,
            { isEnemyPvp: true } => ByRegion(fight.poi, GroundKind.Grass, GroundKind.Snow, GroundKind.Desert),
            { Opponents: [{ theme: not MapTheme.Underworld } creature] } => HomeOf(creature),
            _ => GroundKind.Grass,
        };

    public static GroundKind HomeOf(EnemyConfig creature) =>
        creature switch
        {
            { theme: MapTheme.Underworld } => GroundKind.Underworld,
            { isWaterCreature: true } => GroundKind.Water,
            { theme: MapTheme.UpperworldSnow } => GroundKind.Snow,
            { theme: MapTheme.UpperworldDesert } => GroundKind.Desert,
            _ => GroundKind.Grass,
        };

    /// <summary>One of its places, by chance.</summary>
    public static StagePlace DrawPlace(GroundKind kind) =>
        all.Value.Find(row => row.ground == kind)?.places is { } places ? places[RandomUtil.Next(places.Length)] : StagePlace.Meadow;

    /// <summary>The first of its places.</summary>
    public static StagePlace GetUsualPlace(GroundKind kind) => all.Value.Find(row => row.ground == kind)?.places[0] ?? StagePlace.Meadow;

    public void Check(RowErrors errors)
    {
        if (places.Length == 0)
            errors.Add($"{ground} has no place to fight in");
    }

    private static GroundKind ByRegion(POI poi, GroundKind grass, GroundKind snow, GroundKind desert) =>
        poi.themeConfig?.theme switch
        {
            MapTheme.UpperworldSnow => snow,
            MapTheme.UpperworldDesert => desert,
            _ => grass,
        };
}
