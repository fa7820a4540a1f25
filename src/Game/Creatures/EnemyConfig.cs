using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>One species, a row of creatures.json. Its shape, colours and movements are the figures' business.</summary>
public class EnemyConfig : ICheckedRow
{
    public EnemyId id;
    public MapTheme theme;
    public bool isWaterCreature;
    public EnemyQuality enemyQuality;
    public AttackType AttackType;
    public VulnerabilityType vulnerability;
    public EnemyBufCondition bufCondition = EnemyBufCondition.None;
    public float healthMultiplier,
        damageMultiplier;
    public int moveSpeed = 15;
    public CreatureVoice voice;

    /// <summary>One for each slot, in the order in which the slots open.</summary>
    public List<CompanionPerkId> companionPerks = [];

    /// <summary>Every body knows both; when they land is told by <see cref="Motions.Impact"/>.</summary>
    public static IReadOnlyList<Motion> attackAnimations { get; } = [Motion.Attack1, Motion.Attack2];

    public string name => Texts.Get(NameTerm);
    public string nameEnglish => Texts.GetEnglish(NameTerm);
    public string pluralName => Texts.Get(PluralTerm);

    public string iconResPath => FigurePortraits.PathOf(id, Portrayal.Colour);
    public string iconGreyResPath => FigurePortraits.PathOf(id, Portrayal.Grey);
    public string iconSpecial0ResPath => FigurePortraits.PathOf(id, Portrayal.Shiny);

    private string NameTerm => $"Enemies/Id{(int)id:000}";
    private string PluralTerm => NameTerm + "Plural";

    public string GetDisplayName(bool plural = false) =>
        !plural ? name
        : pluralName is { Length: > 0 } several ? several
        : name + "s";

    /// <summary>What needs turns or a companion has no meaning in a boss fight and becomes a critical hit there.</summary>
    public EnemyBufCondition GetBufCondition(bool isBossFight) =>
        bufCondition switch
        {
            EnemyBufCondition.Stun
            or EnemyBufCondition.Heal
            or EnemyBufCondition.FirstAttack
            or EnemyBufCondition.ScareCompanion
            or EnemyBufCondition.LifeDrain when isBossFight => EnemyBufCondition.CriticalHit,
            _ => bufCondition,
        };

    /// <summary>The sky and ground of its region, to stand behind its portrait.</summary>
    public Surface GetLandLook() =>
        Theme.Look(
            theme switch
            {
                MapTheme.Underworld => "underPasture",
                _ when isWaterCreature => "waterPasture",
                MapTheme.UpperworldSnow => "snowPasture",
                MapTheme.UpperworldDesert => "desertPasture",
                _ => "pasture",
            }
        );

    /// <summary>The living creature in one of the appearances of <see cref="SeasonalCollections"/>.</summary>
    public Actor CreateActor(FigureStore figures, int appearanceId = SeasonalCollections.Normal, float detail = FigureStore.Near)
    {
        var actor = figures.Creature((int)id, appearanceId == SeasonalCollections.Shiny, detail);
        SeasonalCollections.ApplyAppearance(figures, actor, appearanceId);
        return actor;
    }

    /// <summary>Lets the creature be heard; the larger its figure, the deeper.</summary>
    public void Cry(GameController gameController, Actor actor, CryMood mood)
    {
        if (gameController.sfxController.AreEffectsOn)
            gameController.host.Sounds.Cry(voice.ToString(), actor.IsReady ? actor.Figure.Shape.Max.Y : 1, (int)id, mood);
    }

    public void Check(RowErrors errors)
    {
        if (!Texts.Has(NameTerm) || !Texts.Has(PluralTerm) || (int)id >= Species.All.Length)
            errors.Add($"creature {id} needs a figure in Species.Order.cs, and {NameTerm} and {PluralTerm} in English.json");
        if (bufCondition != EnemyBufCondition.None && ConditionLook.Of(bufCondition) == null)
            errors.Add($"{id} has the special skill {bufCondition}, which needs a row in conditions.json");
        if (enemyQuality is < EnemyQuality.Common or > EnemyQuality.Epic)
            errors.Add($"{id} is {enemyQuality}; a species is Common, Rare, Legendary or Epic");
        if (healthMultiplier <= 0 || damageMultiplier <= 0 || moveSpeed <= 0)
            errors.Add($"{id} needs healthMultiplier, damageMultiplier and moveSpeed above 0");
        if (companionPerks.Count > CompanionProgression.SlotCount)
            errors.Add($"{id} has {companionPerks.Count} perks; only {CompanionProgression.SlotCount} slots ever open");
    }
}

/// <summary>Species are Common to Epic. Mythic is reached only by promoting a companion; All is for filters.</summary>
public enum EnemyQuality
{
    All = -1,
    Common,
    Rare,
    Legendary,
    Epic,
    Mythic,
}

public enum EnemyRegion
{
    All,
    Water,
    Land,
}

/// <summary>The kind of damage a creature deals; armour of the same kind stops it.</summary>
public enum AttackType
{
    Melee,
    Piercing,
    Magic,
}

/// <summary>The family of weapons that hurts a creature more.</summary>
public enum VulnerabilityType
{
    Magic,
    Piercing,
    Slashing,
    Crushing,
}

/// <summary>A creature's special skill in a fight.</summary>
public enum EnemyBufCondition
{
    None = -1,
    Weakness,
    Blindness,
    Stun,
    AcidBurst,
    Heal,
    FirstAttack,
    ScareCompanion,
    ManaDrain,
    CriticalHit,
    LifeDrain,
}

/// <summary>The families of creatures.effects.</summary>
public enum CreatureVoice
{
    Growl,
    Roar,
    Bark,
    Howl,
    Squeak,
    Chirp,
    Screech,
    Hiss,
    Croak,
    Buzz,
    Rattle,
    Squelch,
}
