namespace Vornhollow.Arena;

/// <summary>What there is to hear in a fight. The effects of the same names are in content/scores.</summary>
public enum BattleSound
{
    Swing,
    Draw,
    Charge,
    Shot,
    Cast,
    Cut,
    Pierce,
    Crush,
    MagicHit,
    Hurt,
    Block,
    Dodge,
    Boom,
    Heal,
    Curse,
    Fall,
    Thud,
    Release,
    Victory,
    Summon,
    Whirlwind,
    Volley,
    Starfall,
    Spark,
    Thunder,
    Lucky,

    /// <summary>The seven grades in their order.</summary>
    Miss,
    Ok,
    Good,
    Great,
    Critical,
    Critical2,
    Critical3,
}
