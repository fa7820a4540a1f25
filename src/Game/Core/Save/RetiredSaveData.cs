namespace Vornhollow.Game;

/// <summary>The boosters of old versions, read only to be paid off.</summary>
public class BoosterControllerSaveData
{
    public List<BoosterSaveData>? boosters;

    public bool ShouldSerializeboosters() => boosters is { Count: > 0 };
}

/// <summary>One kind of booster.</summary>
public class BoosterSaveData
{
    public int id,
        amount;
    public bool unlocked;
}

/// <summary>The walking goals of old versions, which went by distance.</summary>
public class WalkChallengesControllerSaveData
{
    public string? currentDay;
    public List<WalkChallengeSaveData>? challenges;
}

/// <summary>One such goal.</summary>
public class WalkChallengeSaveData
{
    public int sortId,
        distanceRequired,
        distance,
        state;
}
