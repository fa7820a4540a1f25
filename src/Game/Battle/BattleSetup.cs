namespace Vornhollow.Game;

/// <summary>
/// Everything a fight is started with: where, against whom, and of which kind. Without any flag it is a plain creature fight.
/// </summary>
public sealed record BattleSetup(POI poi, List<EnemyConfig> enemyConfigs, int enemyLevel, int enemyVariant = 0)
{
    public const int DungeonStages = 3;

    public bool isRescue,
        isDungeon,
        isSpawnPit,
        isShip,
        isCave;
    public int dungeonStageIdx;

    /// <summary>The kinds that <see cref="BattleController.CanStart"/> still turns away.</summary>
    public bool isBossBattle,
        isEnemySettlement,
        isEnemyPvp,
        isGuildCamp;

    /// <summary>Two opponents at once.</summary>
    public bool IsGroupFight => isShip || isCave;

    /// <summary>Whether the list holds everybody who is to be fought.</summary>
    public bool HasOpponents => First >= 0 && enemyConfigs.Count >= First + Count;

    /// <summary>Who stands on the stage: the creature of this dungeon stage, the two of a group, else the first.</summary>
    public List<EnemyConfig> Opponents => enemyConfigs.GetRange(First, Count);

    private int First => isDungeon ? dungeonStageIdx : 0;
    private int Count => IsGroupFight ? 2 : 1;
}
