using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>
/// The search for a building's spot: where its preview stands, whether it may stay there, and what that costs. Nothing in
/// the game changes before <see cref="TryConfirm"/>.
/// </summary>
public sealed class Placement
{
    private const float GemsPerMetre = .06f,
        DegreesBesideCentre = .0001f;
    private const float RingRadius = 13,
        HeldHeight = 5,
        Briskness = 14;

    private static readonly Vector4 white = Vector4.One,
        red = new(1, 0, 0, 1);

    private readonly GameController gameController;
    private readonly BuildingConfig config;
    private readonly Vector3 start;
    private Vector3 shownAt;

    private Placement(GameController gameController, BuildingConfig config, Vector3 start)
    {
        this.gameController = gameController;
        this.config = config;
        Position = shownAt = this.start = start;
    }

    /// <summary>None for a building that is still to be built.</summary>
    public Building? Moved { get; private init; }

    public bool IsFree { get; private init; }
    public bool OnlyRotates { get; private init; }
    public Vector3 Position { get; private set; }

    /// <summary>Whole degrees.</summary>
    public int Rotation { get; set; }

    /// <summary>A new building has none until the player has chosen one.</summary>
    public bool HasSpot { get; private set; }

    /// <summary>There is no room at the chosen spot.</summary>
    public bool IsRefused { get; private set; }

    /// <summary>In gems.</summary>
    public int Cost => IsFree ? 0 : (int)MathF.Ceiling(GemsPerMetre * Vector3.Distance(start, Position));

    public bool IsAffordable => gameController.walletController.GetBalance(Currency.DiamondsId) >= Cost;
    public bool CanConfirm => HasSpot && !IsRefused && IsAffordable;

    private BuildController Settlement => gameController.buildController;
    private MapController Map => gameController.mapController;

    /// <summary>None while the land around the settlement is not loaded.</summary>
    public static Placement? OfNew(GameController gameController, BuildingConfig config)
    {
        var (latitude, longitude) = gameController.buildController.settlementLocation;
        var spot = new Coordinates(latitude + DegreesBesideCentre, longitude + DegreesBesideCentre);
        var map = gameController.mapController;
        return map.GetMapTileForCoord(spot) == null
            ? null
            : new Placement(gameController, config, map.goMap.convertCoordinateToVector(spot)) { IsFree = true };
    }

    /// <summary>None for what is not the player's.</summary>
    public static Placement? OfMove(POI poi, bool isFree, bool onlyRotates)
    {
        var settlement = poi.gameController.buildController;
        if (
            poi.building is not { } building
            || !settlement.Owns(building)
            || settlement.GetBuildingConfig(building.buildingId) is not { } config
        )
            return null;
        return new Placement(poi.gameController, config, poi.position with { Y = 0 })
        {
            Moved = building,
            IsFree = isFree,
            OnlyRotates = onlyRotates,
            Rotation = building.rot,
            HasSpot = true,
        };
    }

    public void MoveTo(Vector3 spot)
    {
        if (OnlyRotates)
            return;
        Position = spot;
        HasSpot = true;
        IsRefused = !HasRoomAt(spot);
    }

    public bool TryConfirm()
    {
        if (!CanConfirm)
            return false;
        if (Moved == null)
            return Settlement.TryBuy(config, Map.goMap.convertVectorToCoordinates(Position), Rotation);
        // A building that is only turned keeps its very coordinates: portals find their tower by them.
        var place = Position == start ? new Coordinates(Moved.lat, Moved.lon) : Map.goMap.convertVectorToCoordinates(Position);
        return Settlement.TryMove(Moved, place, Rotation, Cost);
    }

    public void Show(MapPicture picture, float seconds)
    {
        float sway = (float)Math.Sin(gameController.Scene.Clock.GameTime * 3);
        var ground = Map.goMap.OnGround(Position);
        var wanted = ground + Vector3.UnitY * (HasSpot ? 0 : HeldHeight + sway);
        shownAt = Vector3.Lerp(shownAt, wanted, 1 - MathF.Exp(-Briskness * seconds));
        picture.Add(new PlacedThing(config.GetModel(Moved?.level ?? 1), shownAt, Building.HeadingOf(Rotation), PoiModel.ThingSize));

        if (MapController.IsInSettlement && !OnlyRotates)
            ShowLimits(picture);
        if (!HasSpot)
            return;
        var colour = IsRefused ? red : white;
        picture.Add(new Decal(ground, RingRadius, colour with { W = .35f + .08f * sway }, 0, .05f));
        picture.Add(new Decal(ground, RingRadius + 1 + .4f * sway, colour, .88f, .03f));
    }

    /// <summary>The edge of the settlement, and the ground that each building keeps for itself, which no other may use.</summary>
    private void ShowLimits(MapPicture picture)
    {
        float range = Settlement.settlementRange;
        picture.Add(new Decal(GetCentre(), range, white with { W = .9f }, 1 - 2.4f / range, .5f / range));
        float yard = Settlement.settlementBuildingsDistanceRange;
        foreach (var tile in Map.activeTiles)
        foreach (var poi in tile.spawnedPOIs)
            if (poi.building != Moved)
            {
                picture.Add(new Decal(poi.position, yard, red with { W = .16f }, 0, .03f));
                picture.Add(new Decal(poi.position, yard, red with { W = .55f }, 1 - .7f / yard, .02f));
            }
    }

    private bool HasRoomAt(Vector3 spot)
    {
        if (Map.GetMapTileForCoord(Map.goMap.convertVectorToCoordinates(spot)) is not { } tile)
            return false;
        if (!MapController.IsInSettlement)
            return true;
        return Vector3.Distance(GetCentre(), spot) < Settlement.settlementRange
            && !tile.IsPointAboveWater(spot)
            && Map.GetAllPOIs()
                .Where(poi => poi.building != Moved)
                .All(poi => Vector3.Distance(poi.position with { Y = 0 }, spot) > Settlement.settlementBuildingsDistanceRange);
    }

    /// <summary>The town hall; the map of a settlement has its origin where it was founded.</summary>
    private Vector3 GetCentre()
    {
        foreach (var tile in Map.activeTiles)
        foreach (var poi in tile.spawnedPOIs)
            if (poi.poiType == PoiType.SettlementTownHall)
                return poi.position with { Y = 0 };
        return Vector3.Zero;
    }
}
