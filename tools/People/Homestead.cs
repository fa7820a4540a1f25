/*
 * Turns an owner's level into settlement save data. The level fixes the hall's level, which in
 * turn limits the number and levels of the buildings that Build passes to Add. Add derives place
 * and id from the list's length, so the order of calls is the layout: settlement and hall first,
 * towers last. Build hands that same list to its result, so one Homestead serves for one
 * settlement.
 */
using Vornhollow.WorldMap;

namespace Vornhollow.People;

/// <summary>
/// Invents a settlement that suits its owner's level: the town hall in the middle, the rest in a spiral around it, guards outermost.
/// </summary>
sealed class Homestead(GameController game, int ownerLevel)
{
    /// <summary>Wide inland plains, so that settlements stand on dry land on a real map, too.</summary>
    private static readonly GeoPoint[] lands =
    [
        new(48.8, 11.5),
        new(47.2, 2.1),
        new(52.1, 19.4),
        new(41.5, -4.7),
        new(41.6, -93.9),
        new(-22.1, -48.9),
        new(23.6, 78.4),
        new(34.2, 114.1),
    ];

    private readonly MapFrame frame = new(Near(Dice.Pick(lands)));
    /// <summary>
    /// Whole division adds a hall level for every nine owner levels, within 1 to 12: owner level 40
    /// makes 1 + 4 = 5.
    /// </summary>
    private readonly int hallLevel = Math.Clamp(1 + ownerLevel / 9, 1, 12);
    private readonly List<BuildingSaveData> buildings = [];

    public BuildControllerSaveData Build(string name)
    {
        var rules = game.buildController;
        Add(BuildingId.Settlement, 1);
        Add(BuildingId.TownHall, hallLevel);

        var offered = rules
            .GetSettlementBuildingConfigs()
            .FindAll(config =>
                config.liveEventUnlockId < 0 && (BuildingId)config.buildingId is not (BuildingId.DefendTower or BuildingId.House)
            );
        for (int houses = 1 + hallLevel / 3; houses > 0; houses--)
            Add(BuildingId.House, Math.Min(hallLevel, 10));
        // Sorting by random keys shuffles the offer, so no entry is taken twice. Hall level 5
        // takes 7 to 9 of them, or fewer if the offer is shorter.
        foreach (var config in offered.OrderBy(_ => RandomUtil.Value).Take(2 + hallLevel + RandomUtil.Next(3)))
            Add((BuildingId)config.buildingId, Math.Min(config.topLevel, RandomUtil.Range(1, hallLevel + 1)));

        int guards = Dice.Pick(0, 0, 1, 1, 3, 3, 4);
        for (int i = 0; i < guards; i++)
        {
            int towerLevel = Math.Min(hallLevel, RandomUtil.Range(1, 5));
            // A creature's quality must lie below the tower's level. Dice.Pick needs at least one
            // match, so a tower of level 1 relies on a land creature of quality 0 or less.
            var creatures = game.enemyController.enemyConfigs.FindAll(creature =>
                !creature.isWaterCreature && (int)creature.enemyQuality < towerLevel
            );
            Add(BuildingId.DefendTower, towerLevel).targetId = (int)Dice.Pick(creatures).id;
        }

        return new BuildControllerSaveData
        {
            buildings = buildings,
            settlementName = name,
            settlementLat = frame.Origin.Latitude,
            settlementLon = frame.Origin.Longitude,
            settlementPopulation = rules.GetTownHallPopulationRequirement(hallLevel) + RandomUtil.Next(15),
            hasSettlementGuards = guards > 0,
        };
    }

    private BuildingSaveData Add(BuildingId kind, int level)
    {
        // A sunflower's spiral keeps neighbours about 35 metres apart.
        int ring = Math.Max(0, buildings.Count - 1);
        // Settlement and hall share ring 0 and thus the centre. Ring 1 lies at 137.5 degrees and
        // 22 * sqrt(2.5), about 35 metres out; ring 2 at 275 degrees and about 41 metres.
        float angle = ring * 137.5f,
            distance = ring == 0 ? 0 : 22 * MathF.Sqrt(ring + 1.5f);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        var place = frame.ToGeo(sin * distance, cos * distance);
        var building = new BuildingSaveData
        {
            buildingId = (int)kind,
            level = level,
            uniqueId = buildings.Count,
            targetId = -1,
            lat = Math.Round(place.Latitude, 6),
            lon = Math.Round(place.Longitude, 6),
            rot = (int)angle % 360,
        };
        buildings.Add(building);
        return building;
    }

    private static GeoPoint Near(GeoPoint land) =>
        new(Math.Round(land.Latitude + RandomUtil.Range(-0.6f, 0.6f), 6), Math.Round(land.Longitude + RandomUtil.Range(-0.8f, 0.8f), 6));
}
