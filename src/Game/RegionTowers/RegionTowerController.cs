namespace Vornhollow.Game;

/// <summary>The towers that all players of a region build up together, one to a map tile.</summary>
public partial class RegionTowerController : Controller
{
    public const int OfferSeconds = 7200;

    private const double GatherSeconds = 1.5;

    public RegionTowerData? activePortalRegionTower;
    public List<RegionTowerClaimInfo> claims = [];

    private readonly Dictionary<string, RegionTowerData> cachedRegionTowers = [];
    private readonly HashSet<string> towerIdsToRequest = [];

    public void LoadSaveGame(RegionTowerControllerSaveData? data)
    {
        activePortalRegionTower = data?.activePortalRegionTower is not { } tower
            ? null
            : new RegionTowerData
            {
                id = tower.id ?? "",
                level = tower.level,
                score = tower.score,
                resources = tower.resources,
                ts = tower.ts,
                levelScoreGoal = tower.levelScoreGoal,
                levelResourcesGoal = tower.levelResourcesGoal,
            };
        claims = data?.claims?.ConvertAll(claim => new RegionTowerClaimInfo { id = claim.id ?? "", lastClaimTs = claim.lastClaimTs }) ?? [];
        if (data?.stoneGift is not { towerId: { } gifted } gift)
            return;
        stoneGift = gift;
        towerIdsToRequest.Add(gifted);
    }

    public RegionTowerControllerSaveData GetSaveData() =>
        new()
        {
            activePortalRegionTower = activePortalRegionTower is not { } tower
                ? null
                : new RegionTowerSaveData
                {
                    id = tower.id,
                    level = tower.level,
                    score = tower.score,
                    resources = tower.resources,
                    ts = tower.ts,
                    levelScoreGoal = tower.levelScoreGoal,
                    levelResourcesGoal = tower.levelResourcesGoal,
                },
            claims = claims.ConvertAll(claim => new RegionTowerClaimInfoSaveData { id = claim.id, lastClaimTs = claim.lastClaimTs }),
            stoneGift = stoneGift,
        };

    public RegionTowerData? GetCachedRegionTower(string towerId) => cachedRegionTowers.GetValueOrDefault(towerId);

    /// <summary>A tower has come onto the map. Those that come together are asked about together.</summary>
    public void AskAbout(string towerId)
    {
        if (cachedRegionTowers.ContainsKey(towerId))
            return;
        towerIdsToRequest.Add(towerId);
        After(GatherSeconds, RequestNewRegionTowers, nameof(RequestNewRegionTowers));
    }

    /// <summary>The middle of the tower's tile; 0, 0 for an id that names no tile.</summary>
    public static Coordinates TowerWorldPosition(string towerId) =>
        towerId.Split('-') is [var across, var down] && int.TryParse(across, out int x) && int.TryParse(down, out int y)
            ? Coordinates.OfTile(x, y)
            : default;

    /// <summary>The faraway tower that can be travelled to, while its two hours last.</summary>
    public RegionTowerData? GetOfferedTower() =>
        activePortalRegionTower is { } tower && TimeUtil.GetTimeRemaining(tower.ts, gameController) > 0 ? tower : null;

    /// <summary>Has the backend pick the next faraway tower; none when it does not answer.</summary>
    public async Task<RegionTowerData?> LoadRandomPortalTowerDetails()
    {
        if (await Fetch("GetRandomRegionTower", new { }) is not [var tower, ..])
            return null;
        tower.ts = TimeUtil.GetServerUnixTime(gameController) + OfferSeconds;
        activePortalRegionTower = tower;
        gameController.Save(async: true);
        return tower;
    }

    /// <summary>Free of charge. The hero arrives before the door, just outside the walls.</summary>
    public void TravelTo(RegionTowerData tower)
    {
        const double MetresInADegree = 111_200,
            MetresFromTheMiddle = RegionTowerMapModel.Radius + 6;
        var middle = TowerWorldPosition(tower.id);
        var door = middle with { latitude = middle.latitude - MetresFromTheMiddle / MetresInADegree };
        Leave();
        gameController.RestartGame(GameController.LoadMode.RegionTower, door, regionTower: tower);
    }

    public void TravelHome()
    {
        Leave();
        gameController.RestartGame(GameController.LoadMode.Default);
    }

    /// <summary>Answers those of the towers that the backend has told of.</summary>
    public Task<List<RegionTowerData>> LoadRegionTowerDetails(IEnumerable<string> towerIds) =>
        Fetch("GetRegionTowerInfo", new { TowerIds = towerIds.ToList() });

    /// <summary>Answers the tower as it stands afterwards, or none when the backend did not take it.</summary>
    public async Task<RegionTowerData?> SubmitTowerProgress(string towerId, int score, int resources)
    {
        string digested = FormattableString.Invariant($"{gameController.playfabController.uid}{towerId}{score}{resources}");
        var towers = await Fetch(
            "AddRegionTowerProgress",
            new
            {
                TowerId = towerId,
                Score = score,
                Resources = resources,
            },
            digested
        );
        return towers.FirstOrDefault();
    }

    private void Leave()
    {
        gameController.sfxController.Play(gameController.sfxController.teleportSfx);
        gameController.Save(async: false);
    }

    private void RequestNewRegionTowers()
    {
        if (!gameController.configController.featureRegionTowersEnabled)
            return;
        Watch(LoadRegionTowerDetails(towerIdsToRequest));
        towerIdsToRequest.Clear();
    }

    /// <summary>The towers of the reply go into the cache, where the map finds them.</summary>
    private async Task<List<RegionTowerData>> Fetch(string function, object fields, string customText = "")
    {
        if (!gameController.configController.featureRegionTowersEnabled)
            return [];
        var reply = await gameController.azureController.Post(function, fields, customText);
        if (IsDestroyed || reply is not { success: true, items: { } items })
            return [];

        List<RegionTowerData> towers = [];
        foreach (var item in items)
        {
            if (item is not { id.Length: > 0, regionTower: { } tower })
                continue;
            string id = item.id.Replace(RegionTower.DocumentPrefix, "");
            towers.Add(
                cachedRegionTowers[id] = new RegionTowerData
                {
                    id = id,
                    level = tower.level,
                    score = tower.score,
                    resources = tower.resources,
                    levelScoreGoal = tower.levelScoreGoal,
                    levelResourcesGoal = tower.levelResourcesGoal,
                }
            );
        }
        SettleUnheardGift();
        return towers;
    }
}

/// <summary>One tower. Its id is "x-y" of its tile.</summary>
public class RegionTowerData
{
    public string id = "";
    public int score,
        level = 1,
        resources;
    public long ts; // until when it is offered for travel
    public int levelScoreGoal,
        levelResourcesGoal;

    public int ScoreNeeded => Math.Max(0, levelScoreGoal - score);
    public int ResourcesNeeded => Math.Max(0, levelResourcesGoal - resources);
}

/// <summary>When the player last took a tower's daily reward.</summary>
public class RegionTowerClaimInfo
{
    public string id = "";
    public long lastClaimTs;
}
