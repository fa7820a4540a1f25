namespace Vornhollow.Game;

/// <summary>Points for visiting real places and for walking, and the level they buy.</summary>
public class ExplorationController : Controller
{
    public readonly string pointsIcon = SpritePath.Icon("greek-temple", "#91EDE0", "#16A596");

    public int level = 1;
    public SafeInt points = new(0);
    public List<int> claims = [];

    public void LoadSaveGame(ExplorationControllerSaveData? data)
    {
        level = Math.Max(1, data?.level ?? 1);
        points = new SafeInt(data?.points ?? 0);
        claims = [.. data?.claims ?? []];
    }

    public ExplorationControllerSaveData GetSaveData() =>
        new()
        {
            level = level,
            points = points.GetValue(),
            claims = [.. claims],
        };

    public bool IsExplorationPointClaimed(POI poi) => claims.Contains(poi.poiId);

    public void ClaimExplorationPoint(POI poi)
    {
        if (IsExplorationPointClaimed(poi))
            return;
        claims.Add(poi.poiId);
        AddWalkExplorationPoints(1);
    }

    public void AddWalkExplorationPoints(int pointsToAdd) => points = new SafeInt(points.GetValue() + pointsToAdd);

    public int PointsRequiredForNextLevel() => level * 3;

    public bool CanLevelUp() => points.GetValue() >= PointsRequiredForNextLevel();

    /// <summary>The next level and its reward.</summary>
    public void ClaimLevel()
    {
        if (!CanLevelUp())
            return;
        var reward = QuestRewards.ForExplorationLevel(gameController, level);
        LevelUp();
        QuestRewards.Give(gameController, reward);
    }

    public void LevelUp()
    {
        if (!CanLevelUp())
            return;
        points = new SafeInt(points.GetValue() - PointsRequiredForNextLevel());
        level++;
    }
}
