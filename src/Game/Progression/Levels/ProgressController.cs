namespace Vornhollow.Game;

/// <summary>The player's level and experience, and how strong creatures are at a level.</summary>
public partial class ProgressController : Controller
{
    private const int CoinsPerLevel = 5,
        BaseExperience = 10,
        SkillPointsPerLevel = 3,
        AbilityPointsPerGrant = 3,
        LevelsPerAbilityGrant = 3;

    public readonly List<LevelUp> levels = LoadLevels();
    public SafeInt level = new(1),
        experience = new(0);
    public bool didSeeRatePopup,
        didSeeReviewPopup,
        didSeeSharePopup;
    public bool fbFollowed,
        ttFollowed,
        ytFollowed,
        twFollowed,
        igFollowed,
        reFollowed,
        diFollowed;

    public void LoadSaveGame(ProgressControllerSaveData? data)
    {
        data ??= new();
        level = new SafeInt(Math.Clamp(data.level, 1, GetMaxLevel()));
        experience = new SafeInt(Math.Max(data.experience, 0));
        didSeeRatePopup = data.didSeeRatePopup;
        didSeeReviewPopup = data.didSeeReviewPopup;
        didSeeSharePopup = data.didSeeSharePopup;
        fbFollowed = data.fbFollowed;
        ttFollowed = data.ttFollowed;
        ytFollowed = data.ytFollowed;
        twFollowed = data.twFollowed;
        igFollowed = data.igFollowed;
        reFollowed = data.reFollowed;
        diFollowed = data.diFollowed;
        LoadBonusItems(data.activeBonusItems);
    }

    public ProgressControllerSaveData GetSaveData() =>
        new()
        {
            level = level.GetValue(),
            experience = experience.GetValue(),
            didSeeRatePopup = didSeeRatePopup,
            didSeeReviewPopup = didSeeReviewPopup,
            didSeeSharePopup = didSeeSharePopup,
            fbFollowed = fbFollowed,
            ttFollowed = ttFollowed,
            ytFollowed = ytFollowed,
            twFollowed = twFollowed,
            igFollowed = igFollowed,
            reFollowed = reFollowed,
            diFollowed = diFollowed,
            activeBonusItems = SaveBonusItems(),
        };

    /// <summary>
    /// Returns the level that this gain completed, if any. One gain completes one level at most, so that each gets its screen.
    /// </summary>
    public LevelUp? AddExperience(int amount)
    {
        if (level.GetValue() >= GetMaxLevel())
            return null;
        experience = new SafeInt((int)Math.Clamp((long)experience.GetValue() + amount, 0, int.MaxValue));

        var current = GetCurrentLevel();
        if (experience.GetValue() < current.experienceRequired)
        {
            gameController.hudVC.OnExperienceUpdated(amount);
            gameController.statsController.OnXPCollected(amount);
            return null;
        }

        level = new SafeInt(level.GetValue() + 1);
        TrackLevelUp(level.GetValue());
        var completed = current.Copy();
        gameController.OnLevelUp(completed);
        gameController.hudVC.OnExperienceUpdated(amount);
        return completed;
    }

    /// <summary>
    /// Version 1.0 asked for more experience. Its heroes stay as far in their level as they were; else they would rise with every fight,
    /// some to twice their level.
    /// </summary>
    public void ShortenLevel()
    {
        int reached = level.GetValue(),
            longStart = LongEnd(reached - 1),
            start = GetCurrentLevelXpStart();
        if (experience.GetValue() < longStart)
            return;
        double share = (double)(experience.GetValue() - longStart) / (LongEnd(reached) - longStart);
        experience = new SafeInt(start + (int)(share * (GetCurrentLevel().experienceRequired - start)));

        static int LongEnd(int level) => 25 * level * level + 75 * level;
    }

    public int GetMaxLevel() => levels.Count;

    public LevelUp GetCurrentLevel() => GetLevel(level.GetValue());

    public LevelUp GetLevel(int level) => FindLevel(level) ?? levels[^1];

    /// <summary>By place in the table, where level 1 stands at 0.</summary>
    public LevelUp GetLevelUpData(int index) => levels[Math.Clamp(index, 0, levels.Count - 1)];

    public int GetCurrentLevelXpStart() => FindLevel(level.GetValue() - 1)?.experienceRequired ?? 0;

    /// <summary>How much of the current level lies behind the player, from 0 to 1. The highest level is always full.</summary>
    public float GetCurrentLevelProgress()
    {
        if (level.GetValue() >= GetMaxLevel())
            return 1;
        int start = GetCurrentLevelXpStart(),
            span = Math.Max(GetCurrentLevel().experienceRequired - start, 1);
        return Math.Clamp((float)(experience.GetValue() - start) / span, 0, 1);
    }

    public int GetBaseEnemyHealth(int level) => 25 + 5 * level;

    public int GetBaseEnemyDamage(int level) => (int)(2 + level * 0.5f);

    /// <summary>Up to three levels below the player's, and the same for all players of a level.</summary>
    public int GetRandomDungeonLevel(int seed) => new MTRandom(seed).Next(Math.Max(1, level.GetValue() - 3), level.GetValue() + 1);

    private LevelUp? FindLevel(int wanted)
    {
        foreach (var row in levels)
            if (row.level == wanted)
                return row;
        return null;
    }

    private void TrackLevelUp(int reached)
    {
        var analytics = gameController.analyticsController;
        analytics.Track("LevelUp", AnalyticsParameterName.level, reached);
        analytics.Track($"LevelUp{reached}");
        analytics.TrackLevelUp(reached);
    }

    private static List<LevelUp> LoadLevels()
    {
        var rows = Table.Load<LevelUp>("levels");
        foreach (var row in rows)
        {
            if (row.rewards.Count > 0)
                row.missionBaseXP = BaseExperience;
            foreach (var coins in row.rewards.Where(reward => reward.IsCoins))
                coins.amount = row.level * CoinsPerLevel;
            row.rewards.Add(new() { type = LevelRewardType.SkillPoints, amount = SkillPointsPerLevel });
            if ((row.level + 1) % LevelsPerAbilityGrant == 0)
                row.rewards.Add(new() { type = LevelRewardType.AbilityPoints, amount = AbilityPointsPerGrant });
        }
        return rows;
    }
}
