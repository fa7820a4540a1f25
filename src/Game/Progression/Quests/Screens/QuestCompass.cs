using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>Which way and how far the target is, or in which world, or that nobody knows.</summary>
public class QuestCompass : GameWidget
{
    private const float SymbolPointsDown = 180,
        TipLightness = .6f;
    private const int MetresPerColour = 50; // every new colour is a new picture

    /// <summary><see cref="upperIcon"/> shows the way down while the player is above ground, <see cref="underIcon"/> the way up.</summary>
    public Icon directionArrow = null!,
        questionMark = null!,
        upperIcon = null!,
        underIcon = null!;
    public Label distanceLabel = null!;

    /// <summary>Beside an arrow that only leads to the region where the wanted creature lives.</summary>
    public Image regionIcon = null!;

    private POI? target;
    private (int Metres, int UnitSystem, Language Language)? shownDistance;

    /// <summary>Searches the whole map; from then on it follows that point by itself.</summary>
    /// <returns>The point it shows the way to.</returns>
    public POI? Show(Quest quest)
    {
        var quests = gameController.questController;
        var found = quests.GetTrackingTarget(quest);
        target = found ?? quests.FindWayToHomeland(quest);
        regionIcon.Active = found != target;
        if (regionIcon.Active)
            ResourcesUtil.LoadSpriteAsync(gameController.mapController.GetSpriteForMapTheme(quests.GetHomeland(quest)!.Value), regionIcon);

        bool? liesAbove = target == null ? quests.HasUpperWorldTarget(quests.GetQuestTemplate(quest), quest) : null;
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
        if (target == null)
            return;
        var quests = gameController.questController;
        directionArrow.Rotation = SymbolPointsDown - MathF.Round(quests.GetTargetPoiAngle(target));

        int metres = (int)quests.GetTargetPoiDistance(target);
        if (!Assign(ref shownDistance, (metres, gameController.unitSystemOverride, Texts.Language)))
            return;
        distanceLabel.Text = NumUtil.FormatDistance(metres, gameController);
        var colour = quests.GetTargetPoiArrowColor(metres - metres % MetresPerColour);
        (directionArrow.Color, directionArrow.Shade) = (colour, ColorUtil.Lerp(colour, SKColors.White, TipLightness));
    }

    [Sample]
    private void InTheOtherWorld() => Show(new Quest { questConfigId = (int)QuestItemType.ClearCrypt });
}
