using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>All that the pin over a point says. Equal signs share one picture.</summary>
/// <param name="Symbol">None leaves only the caption.</param>
public readonly record struct PoiSign(string? Symbol, SKColor Colour)
{
    public int Level { get; init; }

    /// <summary>Below, at or above the player's level: −1, 0, 1.</summary>
    public int Difficulty { get; init; }

    /// <summary>A real place where the player has been.</summary>
    public bool IsChecked { get; init; }

    public string? Badge { get; init; }
    public string? Caption { get; init; }

    public static PoiSign Of(POI poi)
    {
        if (poi.building != null)
            return OfBuilding(poi.building, poi.gameController);
        if (PoiKind.Of(poi.poiType) is not { } kind)
            return default;

        bool hasLevel = poi.IsCreature || poi.poiType is PoiType.Dungeon or PoiType.Cave or PoiType.Ship;
        // Whoever waits in a cave or wreck rises with the hero.
        int ownLevel = poi.gameController.progressController.level.GetValue(),
            level = poi.poiType is PoiType.Cave or PoiType.Ship ? ownLevel : poi.level;
        int variant = poi.poiType switch
        {
            PoiType.Trader => (int)poi.traderType,
            PoiType.Enemy => poi.enemyVariant == SeasonalCollections.Shiny ? 1 : 0,
            _ => poi.gameController.mapController.darkTheme ? 1 : 0,
        };
        return new PoiSign(kind.GetSymbol(variant), kind.Colour)
        {
            Level = hasLevel ? level : 0,
            Difficulty = hasLevel ? level.CompareTo(ownLevel) : 0,
            IsChecked = poi.explorationConfig != null && poi.gameController.explorationController.IsExplorationPointClaimed(poi),
            Badge = poi.IsCreature && SeasonalCollections.IsSeasonal(poi.enemyVariant) ? SeasonalCollections.Icon(poi.enemyVariant) : null,
            Caption =
                poi.poiType != PoiType.EnemySettlement ? null
                : poi.settlementsInfoSaveData?.owner is { Length: > 0 } owner ? owner
                : Texts.Get("General/UnknownPlayer"),
        };
    }

    /// <summary>In another player's settlement only the town hall speaks.</summary>
    private static PoiSign OfBuilding(Building building, GameController gameController)
    {
        if (gameController.buildController.GetBuildingConfig(building.buildingId) is not { } config)
            return default;
        var colour = ColorUtil.ColorFromHex(
            Markers.Colour(config.GetModel(1).Purpose is var purpose and not Purpose.Home ? purpose : Purpose.Explore)
        );
        if (GameController.loadMode == GameController.LoadMode.EnemySettlement)
            return new(building.Kind == BuildingId.TownHall ? config.symbol : null, colour);

        return new(building.IsMonument ? null : config.symbol, colour) { Caption = GetCountdown(config, building, gameController) };
    }

    private static string? GetCountdown(BuildingConfig config, Building building, GameController gameController)
    {
        long? remaining = config.resourceRegenerationType switch
        {
            BuildingGenerateType.SpinWheel => gameController.fortuneWheelController.GetDailySpinTimeRemaining(building.level),
            BuildingGenerateType.None => null,
            _ when building.lastClaim <= 0 => null,
            _ => gameController.buildController.GetTimeRemaining(building),
        };
        return remaining == null ? null
            : remaining >= 0 ? NumUtil.FormatRemainingTime(remaining.Value)
            : StringUtil.Exclaim("General/Ready");
    }
}
