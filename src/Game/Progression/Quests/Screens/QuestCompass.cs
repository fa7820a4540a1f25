namespace Vornhollow.Game;

/// <summary>Which way and how far the target is, or in which world, or that nobody knows.</summary>
public class QuestCompass : WayPointer
{
    private const float SymbolPointsDown = 180;

    /// <summary><see cref="upperIcon"/> shows the way down while the player is above ground, <see cref="underIcon"/> the way up.</summary>
    public Icon questionMark = null!,
        upperIcon = null!,
        underIcon = null!;

    /// <summary>
    /// Beside an arrow that only leads there: the region where the wanted creature lives. Beside a question mark: the trader who sells
    /// what is wanted.
    /// </summary>
    public Image placeIcon = null!;

    private POI? target;

    /// <summary>Searches the whole map; from then on it follows that point by itself.</summary>
    /// <returns>The point it shows the way to.</returns>
    public virtual POI? Show(Quest quest)
    {
        var quests = gameController.questController;
        quest = quests.GetNextGoal(quest);
        var found = quests.GetTrackingTarget(quest);
        target = found ?? quests.FindWayToHomeland(quest);
        string? place =
            found != target ? gameController.mapController.GetSpriteForMapTheme(quests.GetHomeland(quest)!.Value)
            : target == null && quests.GetTraderFor(quest) is { } trader
                ? SpritePath.Icon(PoiKind.Of(PoiType.Trader)!.GetSymbol((int)trader), "gold", "goldDark")
            : null;
        placeIcon.Active = place != null;
        if (place != null)
            ResourcesUtil.LoadSpriteAsync(place, placeIcon);

        bool? liesAbove = target == null ? quests.IsGoalAboveGround(quest) : null;
        bool isBelow = gameController.mapController.darkTheme;

        directionArrow.Active = distanceLabel.Active = target != null;
        underIcon.Active = isBelow && liesAbove == true;
        upperIcon.Active = !isBelow && liesAbove == false;
        questionMark.Active = target == null && !underIcon.Active && !upperIcon.Active;
        Point();
        return target;
    }

    protected override void Update(float seconds) => Point();

    private void Point()
    {
        if (target != null)
            directionArrow.Rotation = SymbolPointsDown - ShowWayTo(target);
    }

    [Sample]
    private void InTheOtherWorld() => Show(new Quest { questConfigId = (int)QuestItemType.ClearCrypt });
}
