namespace Vornhollow.Game;

/// <summary>In a row of the quests hub: which way and how far the target is, or in which world, or that nobody knows.</summary>
public class QuestCompass : GameWidget
{
    private const float SymbolPointsDown = 180;

    /// <summary><see cref="upperIcon"/> shows the way down while the player is above ground, <see cref="underIcon"/> the way up.</summary>
    public Icon directionArrow = null!, questionMark = null!, upperIcon = null!, underIcon = null!;
    public Label distanceLabel = null!;

    /// <returns>The point it shows the way to.</returns>
    public POI? Show(Quest quest)
    {
        var quests = gameController.questController;
        var target = quests.GetTrackingTarget(quest);
        bool? liesAbove = target == null ? quests.HasUpperWorldTarget(quests.GetQuestTemplate(quest), quest) : null;
        bool isBelow = gameController.mapController.darkTheme;

        directionArrow.Active = distanceLabel.Active = target != null;
        underIcon.Active = isBelow && liesAbove == true;
        upperIcon.Active = !isBelow && liesAbove == false;
        questionMark.Active = target == null && !underIcon.Active && !upperIcon.Active;
        if (target == null) return null;

        float distance = quests.GetTargetPoiDistance(target);
        distanceLabel.Text = NumUtil.FormatDistance((int)distance, gameController);
        directionArrow.Rotation = SymbolPointsDown - quests.GetTargetPoiAngle(target);
        directionArrow.Color = quests.GetTargetPoiArrowColor(distance);
        return target;
    }

    [Sample]
    private void InTheOtherWorld() => Show(new Quest { questConfigId = (int)QuestItemType.ClearCrypt });
}
