namespace Vornhollow.Game;

/// <summary>Puts the points of interest into the picture of the map. Only those near the player or in view have a figure.</summary>
public sealed class PointsView(MapController map)
{
    /// <summary>Metres around a point within which all of it stays: model, ring and pin.</summary>
    public const float Room = 34;

    private readonly Dictionary<POI, PoiFigure> byPoi = [];
    private readonly List<PoiFigure> figures = [];
    private POI? pointedAt;

    /// <summary>For filming: the land without any of its points.</summary>
    public bool HidesPoints { get; set; }

    /// <summary>For filming: the points without their pins, names and countdowns.</summary>
    public bool HidesSigns { get; set; }

    public void Show(MapPicture picture)
    {
        if (HidesPoints)
            return;
        foreach (var figure in figures)
            figure.IsWanted = false;
        var placement = map.gameController.buildController.placement;
        foreach (var tile in map.activeTiles)
        foreach (var poi in tile.spawnedPOIs)
            if (
                (poi.isSpawned || poi.isVisible && picture.Sees(poi.position, Room))
                && (poi.building == null || poi.building != placement?.Moved)
            )
                FigureOf(poi).IsWanted = true;

        for (int i = figures.Count - 1; i >= 0; i--)
        {
            figures[i].Show(picture, figures[i].Poi == pointedAt, map.Scene.Clock.FrameSeconds);
            if (!figures[i].IsGone)
                continue;
            byPoi.Remove(figures[i].Poi);
            figures.RemoveAt(i);
        }
        ThinOutPins();
        placement?.Show(picture, map.Scene.Clock.FrameSeconds);

        var game = map.gameController;
        pointedAt =
            game.TakesInput && !game.InputOnUI() && !map.controls.followsPointer && placement == null
                ? picture.TargetAt(map.Scene.Input.PointerPosition) as POI
                : null;
    }

    /// <summary>Where somebody is seen who stands at this place: never inside a tower, a cave or a creature.</summary>
    public Vector3 StepOutOfModels(Vector3 place)
    {
        foreach (var figure in figures)
            if (figure.GetWayOut(place) is { } way)
                return way;
        return place;
    }

    /// <summary>Over the finished picture: no house and no mist hides a pin.</summary>
    public void DrawSigns(Graphics graphics, RenderTarget target)
    {
        if (HidesPoints || HidesSigns)
            return;
        PlaceSymbol.DrawAll(map, graphics, target);
        graphics.Pins.Begin(target);
        graphics.TargetIcons.Begin(target);
        for (int layer = 0; layer < PoiFigure.SignLayers; layer++)
        {
            // The nearest last.
            for (int i = figures.Count - 1; i >= 0; i--)
                if (figures[i].SignLayer == layer)
                    figures[i].DrawSigns(graphics);
        }
    }

    /// <summary>Leaves the figures sorted: bosses first, then the nearest.</summary>
    private void ThinOutPins()
    {
        figures.Sort(static (one, other) => (!one.IsBoss, one.Depth).CompareTo((!other.IsBoss, other.Depth)));
        for (int i = 0; i < figures.Count; i++)
        {
            bool isCovered = false;
            for (int nearer = 0; nearer < i && !isCovered; nearer++)
                isCovered = figures[i].GivesWayTo(figures[nearer]);
            figures[i].IsCovered = isCovered;
        }
    }

    private PoiFigure FigureOf(POI poi)
    {
        if (!byPoi.TryGetValue(poi, out var figure))
            figures.Add(byPoi[poi] = figure = new PoiFigure(poi));
        return figure;
    }
}
