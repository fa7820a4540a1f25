namespace Vornhollow.Game;

// What the skill levels do: accuracy, health, mana, richer finds and the reach on the map.
public partial class SkillController
{
    private const int PointsPerLevel = 10,
        BaseAccuracy = 10,
        BaseRange = 150,
        ShelterRange = 75;
    private const int LevelsPerExtraItem = 4,
        LevelsPerExtraRefinedItem = 6;

    /// <summary>Metres within which things on the map can be used; worked out once a second.</summary>
    public int cachedInteractionRange = 10;

    private double timeSinceLastInteractionRangeRecalculate = double.MaxValue;

    protected override void OnFrame()
    {
        if (timeSinceLastInteractionRangeRecalculate < 1)
            timeSinceLastInteractionRangeRecalculate += Scene.Clock.FrameSeconds;
        else
            RecalculateInteractionRange();
    }

    public void RecalculateInteractionRange()
    {
        timeSinceLastInteractionRangeRecalculate = 0;
        cachedInteractionRange = (int)(
            BaseRange
            + GetLevelsGained(SkillType.Vision) * PointsPerLevel
            + GetAdditionalVisionFromRace(GetOwnRaceBonus(SkillType.Vision))
            + gameController.progressController.GetCurrentInteractionRangeBonusAmount()
            + gameController.horseController.GetCurrentSightBonus()
            + gameController.enemyCollectController.GetTotalVisionBonus()
        );
    }

    public int GetEnemyVisibleRange() => cachedInteractionRange;

    public int GetEnemyInteractionRange() => cachedInteractionRange;

    public int GetEnemyVisibleRangeBase() => ShelterRange;

    public int GetEnemyInteractionRangeBase() => ShelterRange;

    public int GetEnemyRangeShelterBonus() => ShelterRange;

    public int GetInteractionRangeShelterBonus() => ShelterRange;

    public int GetAccuracy() =>
        BaseAccuracy
        + Inventory.GetPerkPower(ItemPerkType.ExtraAccuracy)
        + GetAdditionalAccuracyFromRace(GetOwnRaceBonus(SkillType.Accuracy))
        + GetAdditionalAccuracyFromAccuracySkill()
        + gameController.abilityController.GetAdditionalAccuracyFromAbility()
        + gameController.progressController.GetCurrentAccuracyItemBonusMultiplier();

    public int GetAdditionalAccuracyFromAccuracySkill() => GetLevelsGained(SkillType.Accuracy) * PointsPerLevel;

    public int GetAdditionalHealthFromStamina() => GetLevelsGained(SkillType.Stamina) * PointsPerLevel;

    public int GetAdditionalManaFromWisdom() => GetLevelsGained(SkillType.Wisdom) * PointsPerLevel;

    public int GetAdditionalAccuracyFromRace(int raceAccuracyBonus) => raceAccuracyBonus * PointsPerLevel;

    public int GetAdditionalHealthFromRace(int raceStaminaBonus) => raceStaminaBonus * PointsPerLevel;

    public int GetAdditionalManaFromRace(int raceWisdomBonus) => raceWisdomBonus * PointsPerLevel;

    public int GetAdditionalVisionFromRace(int raceVisionBonus) => raceVisionBonus * PointsPerLevel;

    public int GetAdditionalItemsFromMining() => DrawExtraItems(SkillType.Mining, LevelsPerExtraItem);

    public int GetAdditionalItemsFromNaturalResources() => DrawExtraItems(SkillType.Botanizing, LevelsPerExtraItem);

    public int GetAdditionalItemsFromFishing() => DrawExtraItems(SkillType.Fishing, LevelsPerExtraItem);

    public int GetAdditionalItemsFromDeconstructing() => DrawExtraItems(SkillType.Deconstructing, LevelsPerExtraItem);

    /// <param name="onlyForCalculation">Answers with the certain items and leaves chance out.</param>
    public int GetAdditionalItemsFromRefining(out bool chanceForMore, bool onlyForCalculation = false)
    {
        var (certain, rest) = Math.DivRem(GetLevelsGainedWithRace(SkillType.Refining), LevelsPerExtraRefinedItem);
        chanceForMore = rest > 0;
        return onlyForCalculation ? certain : DrawExtraItems(SkillType.Refining, LevelsPerExtraRefinedItem);
    }

    /// <summary>Every full step of levels is one item for sure, the levels left over are the chance of one more.</summary>
    private int DrawExtraItems(SkillType skillType, int levelsPerItem)
    {
        var (certain, rest) = Math.DivRem(GetLevelsGainedWithRace(skillType), levelsPerItem);
        return rest > 0 && RandomUtil.Next(levelsPerItem) < rest ? certain + 1 : certain;
    }

    private int GetLevelsGained(SkillType skillType) => GetSkillLevel(skillType) - 1;

    private int GetLevelsGainedWithRace(SkillType skillType) => GetLevelsGained(skillType) + GetOwnRaceBonus(skillType);

    private int GetOwnRaceBonus(SkillType skillType) => GetRaceSkillBonus(gameController.characterController.characterRace, skillType);
}
