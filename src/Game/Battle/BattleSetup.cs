namespace Vornhollow.Game;

/// <summary>
/// Everything a fight is started with: where, against whom, and of which kind.
/// </summary>
public sealed record BattleSetup(BattleKind kind, POI poi, List<EnemyConfig> enemyConfigs, int enemyLevel, int enemyVariant = 0)
    : BattleOfKind(kind)
{
    public const int DungeonStages = 3;

    public int dungeonStageIdx;

    /// <summary>Whether the list holds everybody who is to be fought.</summary>
    public bool HasOpponents => First >= 0 && enemyConfigs.Count >= First + Count;

    /// <summary>Who stands on the stage: the creature of this dungeon stage, the two of a group, else the first.</summary>
    public List<EnemyConfig> Opponents => enemyConfigs.GetRange(First, Count);

    private int First => isDungeon ? dungeonStageIdx : 0;
    private int Count => IsGroupFight ? 2 : 1;
}
