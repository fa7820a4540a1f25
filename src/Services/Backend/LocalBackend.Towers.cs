using Newtonsoft.Json.Linq;

namespace Vornhollow.Services;

// The region towers, which all accounts of this backend build together.
public sealed partial class LocalBackend
{
    private const int ScorePerLevel = 25,
        StonesPerLevel = 10,
        MostTowersAsked = 100,
        MostGivenAtOnce = 10_000;

    private DefaultResponse ShowTowers(JToken? ids) =>
        ids is JArray { Count: <= MostTowersAsked } asked
            ? new() { items = [.. asked.Select(TextOf).Where(IsTowerId).Select(id => DocumentOf(id, FindTower(id)))] }
            : Refusal(ErrorType.InvalidParameters);

    /// <summary>A tower grows once it has both, and what is over counts for the next level.</summary>
    private DefaultResponse AddTowerProgress(string id, JToken? score, JToken? stones)
    {
        if (!IsTowerId(id) || AmountOf(score) is not { } won || AmountOf(stones) is not { } given)
            return Refusal(ErrorType.InvalidParameters);

        var tower = FindTower(id);
        tower.score += won;
        tower.resources += given;
        while (tower.score >= tower.levelScoreGoal && tower.resources >= tower.levelResourcesGoal)
            tower = Tower(tower.level + 1, tower.score - tower.levelScoreGoal, tower.resources - tower.levelResourcesGoal);
        database.Execute("INSERT OR REPLACE INTO region_towers VALUES ($0, $1, $2, $3)", id, tower.level, tower.score, tower.resources);
        return new() { items = [DocumentOf(id, tower)] };
    }

    private RegionTower FindTower(string id) =>
        database
            .Rows(
                "SELECT level, score, resources FROM region_towers WHERE id = $0",
                row => Tower(row.GetInt32(0), row.GetInt32(1), row.GetInt32(2)),
                id
            )
            .FirstOrDefault()
        ?? Tower(level: 1, score: 0, resources: 0);

    private static RegionTower Tower(int level, int score, int resources) =>
        new()
        {
            level = level,
            score = score,
            resources = resources,
            levelScoreGoal = ScorePerLevel * level,
            levelResourcesGoal = StonesPerLevel * level,
        };

    private static CosmosItem DocumentOf(string towerId, RegionTower tower) =>
        new()
        {
            id = RegionTower.DocumentPrefix + towerId,
            type = CosmosItemType.RegionTower,
            regionTower = tower,
        };

    private static bool IsTowerId(string id) => id.Split('-') is [var x, var y] && ushort.TryParse(x, out _) && ushort.TryParse(y, out _);

    private static int? AmountOf(JToken? value) =>
        value is JValue { Value: long amount and >= 0 and <= MostGivenAtOnce } ? (int)amount : null;
}
