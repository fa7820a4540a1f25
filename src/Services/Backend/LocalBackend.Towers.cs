using Vornhollow.WorldMap;

namespace Vornhollow.Services;

// The region towers, which all accounts of this backend build together.
public sealed partial class LocalBackend
{
    private const int ScorePerLevel = 25,
        StonesPerLevel = 10,
        MostTowersAsked = 100,
        MostGivenAtOnce = 10_000,
        TilesFromTown = 2;

    private DefaultResponse ShowTowers(Request request) =>
        new() { items = [.. request.Ids("TowerIds", MostTowersAsked).Where(IsTowerId).Select(id => DocumentOf(id, FindTower(id)))] };

    private DefaultResponse ShowRandomTower()
    {
        var town = StartPlace.Towns[Chance.Next(StartPlace.Towns.Count)];
        var tile = TileAddress.At(new(town.latitude, town.longitude));
        string id = $"{Near(tile.X)}-{Near(tile.Y)}";
        return new() { items = [DocumentOf(id, FindTower(id))] };

        int Near(int middle) => middle + Chance.Next(-TilesFromTown, TilesFromTown + 1);
    }

    /// <summary>A tower grows once it has both, and what is over counts for the next level.</summary>
    private DefaultResponse AddTowerProgress(Request request)
    {
        string id = request.Id("TowerId");
        Refusal.Unless(IsTowerId(id), ErrorType.InvalidParameters);

        var tower = FindTower(id);
        tower.score += request.Number("Score", 0, MostGivenAtOnce);
        tower.resources += request.Number("Resources", 0, MostGivenAtOnce);
        while (tower.score >= tower.levelScoreGoal && tower.resources >= tower.levelResourcesGoal)
            tower = Tower(tower.level + 1, tower.score - tower.levelScoreGoal, tower.resources - tower.levelResourcesGoal);
        database.Execute("INSERT OR REPLACE INTO region_towers VALUES ($0, $1, $2, $3)", id, tower.level, tower.score, tower.resources);
        return new() { items = [DocumentOf(id, tower)] };
    }

    private RegionTower FindTower(string id) =>
        database
            .Rows(
                "SELECT level, score, resources FROM region_towers WHERE id = $0 AND level BETWEEN 1 AND 1e6 AND min(score, resources) >= 0 AND max(score, resources) < 1e9",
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
}
