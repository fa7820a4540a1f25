namespace Vornhollow.Game;

// Filling the tile with the day's points of interest and the player's buildings.
public partial class MapTile
{
    private const string Placing = "AddPOIs";
    private const float Clearing = 11;
    private const int PointsAFrame = 12;

    public readonly List<POI> spawnedPOIs = [];

    /// <summary>False while the tile is being filled: a point added then would push the later ones off their places.</summary>
    public bool spawnedAllPois;

    /// <summary>Makes the points anew, for the world that is shown and the way the player came here.</summary>
    public void UpdatePOIs()
    {
        RemovePOIs();
        spawnedAllPois = false;
        if (MapController.IsInSettlement)
        {
            TraceExploration($"SKIPPED tile {TileText}: loadMode={GameController.loadMode}.");
            AddSettlement();
        }
        else
        {
            UpdateEsriPOIs();
            Run(AddPOIs(), Placing);
            UpdateDecorationPOIs();
        }
    }

    public void RemovePOIs()
    {
        Stop(Placing);
        spawnedPOIs.Clear();
    }

    /// <summary>A new point on this tile, still to be set up. Plants and decorations make room for it.</summary>
    public POI AddPOI(Vector3 position)
    {
        var poi = new POI { position = position with { Y = goTile.HeightAt(position) }, themeConfig = themeConfig };
        goTile.Clear(position, Clearing);
        spawnedDecorationPOIs.RemoveAll(decoration => Vector3.Distance(poi.position, decoration.Model.Place) < PoiClearance);
        spawnedPOIs.Add(poi);
        return poi;
    }

    /// <summary>Puts a new or moved building onto this tile, in a cloud of dust.</summary>
    public void Raise(Building building)
    {
        gameController.sfxController.Play("Build");
        // A tile that is still being filled adds its buildings at the end.
        if (spawnedAllPois)
            AddBuilding(building)?.PlayBuildParticles();
    }

    // Spread over frames, so that a tile arriving while the player walks is not felt. Every point seeds its own draws,
    // so it does not matter who uses the generator between two of them.
    private IEnumerator<Wait> AddPOIs()
    {
        bool isAwaited = mapController.goMap.Streamer is not { IsSettled: true };
        yield return Wait.Frame;
        var land = GetSelectedPoiLocations();
        var water = darkTheme ? [] : land.FindAll(IsPointAboveWater);
        if (water.Count > 0)
            land.RemoveAll(IsPointAboveWater);
        water.Reverse();

        yield return Wait.Frame;
        for (int i = 0; i < land.Count + water.Count; i++)
        {
            if (i < land.Count)
                AddLandPoint(i, land[i]);
            else
                AddWaterPoint(i - land.Count, water[i - land.Count]);
            if (!isAwaited && (i + 1) % PointsAFrame == 0)
                yield return Wait.Frame;
        }
        foreach (var building in gameController.buildController.GetBuildingsForTile(this))
            if (StandsInTheOpen(building))
                AddBuilding(building);

        AddFowUnitIfNeeded();
        spawnedAllPois = true;
    }

    private void AddLandPoint(int slot, Vector3 place)
    {
        var row = PoiSlots.Find(slot, darkTheme);
        var type = GetSlotType(slot, row);
        var spot = FreeSpotNear(place, PoiKind.Of(type)!.isLarge ? LargeRoom : SmallRoom);
        SetUp(AddPOI(spot), GetPoiId(slot), type, EnemyRegion.Land, row?.role ?? default);
    }

    private void AddWaterPoint(int index, Vector3 place) =>
        SetUp(AddPOI(place), GetPoiId(index), GetWaterType(GetPoiId(index)), EnemyRegion.Water, default);

    private bool StandsInTheOpen(Building building) =>
        darkTheme
            ? building.Kind == BuildingId.WatchTower
            : gameController.buildController.GetBuildingConfig(building.buildingId) is { canBeBuildInSettlement: false };

    private void SetUp(POI poi, int id, PoiType type, EnemyRegion region, PoiNpcType role)
    {
        var (kind, progress) = (PoiKind.Of(type)!, gameController.progressController);
        string? model = kind.GetModel(darkTheme ? 1 : 0);
        switch (type)
        {
            case PoiType.Enemy or PoiType.Rescue:
                SetUpCreature(poi, id, type, region);
                break;
            case PoiType.Trader:
                int trade = new MTRandom(id).Next(0, 4);
                poi.SetupTrader(gameController, this, id, type, kind.GetModel(trade), (TraderType)trade);
                break;
            case PoiType.Quest:
                poi.SetupNpc(gameController, this, id, type, role);
                break;
            case PoiType.Interaction:
                poi.SetupInteraction(gameController, this, id, type);
                break;
            case PoiType.EnemySettlement:
                poi.SetupEnemySettlement(gameController, this, id, type, model);
                break;
            case PoiType.Dungeon:
                poi.SetupDungeon(
                    gameController,
                    this,
                    id,
                    type,
                    progress.GetRandomDungeonLevel(id + TimeUtil.GetServerHoursSinceEpoch(gameController) * 100),
                    model
                );
                break;
            case PoiType.Cave or PoiType.Ship:
                poi.SetupDungeon(gameController, this, id, type, progress.level.GetValue(), model);
                break;
            case PoiType.LiveEventHealBuilding or PoiType.LiveEventRescueBuilding:
                var theme = gameController.liveEventsController.GetCurrentLiveEvent()?.liveEventTheme;
                string? festive =
                    type == PoiType.LiveEventHealBuilding ? theme?.upperworldPOIPrefabResPath : theme?.underworldPOIPrefabResPath;
                poi.Setup(gameController, this, id, type, festive ?? model);
                break;
            default:
                poi.Setup(gameController, this, id, type, model);
                if (type == PoiType.Chest)
                    poi.modelResPath = kind.GetModel(poi.GetChestDifficulty());
                break;
        }
    }

    /// <summary>The species changes by the hour, level and appearance by the quarter.</summary>
    private void SetUpCreature(POI poi, int id, PoiType type, EnemyRegion region)
    {
        var progress = gameController.progressController;
        int playerLevel = progress.level.GetValue();
        var config = gameController.enemyController.GetRandomEnemyConfig(
            themeConfig.theme,
            playerLevel,
            id,
            region,
            EnemyQuality.Common,
            EnemyQuality.Epic,
            true
        );

        var random = new MTRandom(id + TimeUtil.GetServerQuaterHoursTodaySinceEpoch(gameController) * 100);
        int level = random.Next(Math.Max(playerLevel - 3, 1), Math.Min(playerLevel + 3, progress.GetMaxLevel()));
        int shinyOneIn = darkTheme || region == EnemyRegion.Water ? 10 : 30;
        poi.SetupEnemy(
            gameController,
            this,
            id,
            type,
            config,
            level,
            SeasonalCollections.Roll(gameController, random.Next(SeasonalCollections.RollRange), shinyOneIn)
        );
    }

    /// <summary>Inside a settlement there are only its buildings and the trees around them.</summary>
    private void AddSettlement()
    {
        var buildings =
            GameController.loadMode == GameController.LoadMode.Settlement
                ? gameController.buildController.GetBuildingsForTile(this)
                : GetVisitedBuildings();
        foreach (var building in buildings)
            if (building.Kind is not (BuildingId.WatchTower or BuildingId.Settlement))
                AddBuilding(building);

        AddFowUnitIfNeeded();
        if (ContainsCoord(GameController.loadLocation))
        {
            RebuildSettlementSurrounding(mapController.goMap.convertCoordinateToVector(GameController.loadLocation));
            // A raid during a visit is fought in the region that the visitor sees.
            GameController.loadPoi?.themeConfig = themeConfig;
        }
        spawnedAllPois = true;
    }

    private List<Building> GetVisitedBuildings() =>
        [
            .. (GameController.loadPoi?.settlementsInfoSaveData?.data?.buildings ?? [])
                .Where(saved => Enum.IsDefined((BuildingId)saved.buildingId) && ContainsCoord(new Coordinates(saved.lat, saved.lon)))
                .DistinctBy(saved => (saved.lat, saved.lon))
                .Select(Building.From),
        ];

    private POI? AddBuilding(Building building)
    {
        if (gameController.buildController.GetBuildingConfig(building.buildingId) is not { } config)
            return null;
        var position = mapController.goMap.convertCoordinateToVector(new Coordinates(building.lat, building.lon));
        bool isSettlement = building.Kind == BuildingId.Settlement;
        var outside = isSettlement ? StepOutOfTower(position) : position;
        // Most players found their settlement at home, and it has to stand beside that house. It also makes way for the region tower, and
        // for a creature that stood where it was founded: the day's points have the same places for all players. Elsewhere it keeps its
        // very place.
        if (
            !MapController.IsInSettlement
            && (
                GetRoomAround(position) < SmallRoom
                || isSettlement && (outside != position || spawnedPOIs.Exists(poi => Vector3.Distance(poi.position, position) < LargeRoom))
            )
        )
        {
            position = FreeSpotNear(outside, LargeRoom);
            // Found anew each day, that would often be another place. A watch tower keeps its own, by which portals find it.
            if (isSettlement)
                gameController.buildController.SetPlace(building, mapController.goMap.convertVectorToCoordinates(position));
        }
        var poi = AddPOI(position);
        poi.SetupBuilding(gameController, this, (int)((building.lat + building.lon) * 100), config.poiType, building);
        poi.isOnIslet = MapController.IsInSettlement && IsPointAboveWater(position);
        foreach (var scenery in mapController.activeTiles.SelectMany(tile => new[] { tile.settlementTrees, tile.edgePieces }))
            scenery.RemoveAll(thing => Vector3.Distance(thing.Place, position) < BuildingRoom);
        mapController.ClearYard(position);
        return poi;
    }

    /// <summary>On an islet there is no free spot to be found, so this alone must lead clear of the tower.</summary>
    private Vector3 StepOutOfTower(Vector3 position)
    {
        if (regionTower is not { } tower || Vector3.Distance(tower.Position, position) >= RegionTowerMapModel.Radius)
            return position;
        var aside = position == tower.Position ? Vector3.UnitX : Vector3.Normalize(position - tower.Position);
        return tower.Position + aside * (RegionTowerMapModel.Radius + 1);
    }
}
