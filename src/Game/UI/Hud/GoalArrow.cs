namespace Vornhollow.Game;

/// <summary>Points to the goal of the quest the player follows and says how far it is. With no goal in sight it says in which world to look.</summary>
public class GoalArrow : Button
{
    public Icon directionArrow = null!, directionQuestionMark = null!, upperIcon = null!, underIcon = null!;
    public Widget distancePlate = null!;
    public Label distanceLabel = null!;

    private readonly GameController gameController = GameController.Current;
    private POI? targetPoi;
    private (int Metres, int UnitSystem, Language Language)? shownDistance;

    /// <summary>Searches the whole map: not for every frame.</summary>
    public void LookFor(Quest quest)
    {
        var quests = gameController.questController;
        targetPoi = quests.GetTrackingTarget(quest);
        bool isInOtherWorld = targetPoi == null && quests.HasUpperWorldTarget(quests.GetQuestTemplate(quest), quest) == gameController.mapController.darkTheme;

        directionArrow.Active = distancePlate.Active = targetPoi != null;
        upperIcon.Active = isInOtherWorld && gameController.mapController.darkTheme;
        underIcon.Active = isInOtherWorld && !gameController.mapController.darkTheme;
        directionQuestionMark.Active = targetPoi == null && !isInOtherWorld;
    }

    protected override void Update(float seconds)
    {
        if (targetPoi == null) return;
        var quests = gameController.questController;
        // The symbol points down, and widgets turn the other way round than bearings.
        directionArrow.Rotation = 180 - MathF.Round(quests.GetTargetPoiAngle(targetPoi));

        int metres = (int)quests.GetTargetPoiDistance(targetPoi);
        if (!Assign(ref shownDistance, (metres, gameController.unitSystemOverride, Texts.Language))) return;
        distanceLabel.Text = NumUtil.FormatDistance(metres, gameController);
        // In steps, because every new colour is a new picture.
        directionArrow.Color = quests.GetTargetPoiArrowColor(metres / 50 * 50);
    }

    [Sample]
    private void Near() => (directionArrow.Active, directionArrow.Rotation, distancePlate.Active, distanceLabel.Text) = (true, 150, true, NumUtil.FormatDistance(320, gameController));
}
