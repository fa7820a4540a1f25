namespace Vornhollow.Game;

/// <summary>The towers that all players of a region build up together, one to a map tile.</summary>
public class RegionTowerController : Controller
{
    public RegionTowerData? activePortalRegionTower;
    public List<RegionTowerClaimInfo> claims = [];

    private readonly Dictionary<string, RegionTowerData> cachedRegionTowers = [];

    public void LoadSaveGame(RegionTowerControllerSaveData? data)
    {
        activePortalRegionTower = data?.activePortalRegionTower is not { } tower ? null : new RegionTowerData
        {
            id = tower.id ?? "", level = tower.level, score = tower.score, resources = tower.resources, ts = tower.ts,
            levelScoreGoal = tower.levelScoreGoal, levelResourcesGoal = tower.levelResourcesGoal,
        };
        claims = data?.claims?.ConvertAll(claim => new RegionTowerClaimInfo { id = claim.id ?? "", lastClaimTs = claim.lastClaimTs }) ?? [];
    }

    public RegionTowerControllerSaveData GetSaveData() => new()
    {
        activePortalRegionTower = activePortalRegionTower is not { } tower ? null : new RegionTowerSaveData
        {
            id = tower.id, level = tower.level, score = tower.score, resources = tower.resources, ts = tower.ts,
            levelScoreGoal = tower.levelScoreGoal, levelResourcesGoal = tower.levelResourcesGoal,
        },
        claims = claims.ConvertAll(claim => new RegionTowerClaimInfoSaveData { id = claim.id, lastClaimTs = claim.lastClaimTs }),
    };

    public RegionTowerData? GetCachedRegionTower(string towerId) => cachedRegionTowers.GetValueOrDefault(towerId);

    /// <summary>Answers the tower as it stands afterwards, or none when the backend did not take it.</summary>
    public async Task<RegionTowerData?> SubmitTowerProgress(string towerId, int score, int resources)
    {
        if (!gameController.configController.featureRegionTowersEnabled) return null;
        var reply = await gameController.azureController.Post("AddRegionTowerProgress", new { TowerId = towerId, Score = score, Resources = resources },
            FormattableString.Invariant($"{gameController.playfabController.uid}{towerId}{score}{resources}"));
        if (reply is not { success: true } || reply.GetFirstItem()?.regionTower is not { } tower) return null;

        return cachedRegionTowers[towerId] = new RegionTowerData
        {
            id = towerId, level = tower.level, score = tower.score, resources = tower.resources,
            levelScoreGoal = tower.levelScoreGoal, levelResourcesGoal = tower.levelResourcesGoal,
        };
    }
}

/// <summary>One tower. Its id is "x-y" of its tile.</summary>
public class RegionTowerData
{
    public string id = "";
    public int score, level = 1, resources;
    public long ts;   // until when it is offered for travel
    public int levelScoreGoal, levelResourcesGoal;
}

/// <summary>When the player last took a tower's daily reward.</summary>
public class RegionTowerClaimInfo
{
    public string id = "";
    public long lastClaimTs;
}
