namespace Vornhollow.Game;

/// <summary>One thing a companion can do, a row of perks.json.</summary>
public class CompanionPerkConfig
{
    public CompanionPerkId id;

    /// <summary>Its name in the icon collection, and its two colours.</summary>
    public string symbol = "",
        color = "cream",
        shade = "light";

    /// <summary>Has a button in fights; the others work by themselves.</summary>
    public bool isActivePerk;

    public string icon => SpritePath.Icon(symbol, color, shade);
    public string name => Texts.Get($"Enemies/Perk{(int)id:000}Title");
}

public enum CompanionPerkId
{
    Attack,
    Heal,
    Cure,
    Shield,
    Stun,
    Critical = 100,
    Finisher,
    Light,
    Dark,
    Scavenger,
    Overpowered,
    MineExpert,
    FishExpert,
    NatureExpert,
    RestoreMana,
    BlockFirstStrike,
    Vision,
    ChainAttack,
}
