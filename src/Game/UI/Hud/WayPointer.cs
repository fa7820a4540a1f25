using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>An arrow to a point of the map, green when it is near and red when it is far, and the distance to it.</summary>
public abstract class WayPointer : GameWidget
{
    private const float TipLightness = .6f;
    private const int MetresPerColour = 50; // every new colour is a new picture

    public Icon directionArrow = null!;
    public Label distanceLabel = null!;

    private (int Metres, int UnitSystem, Language Language)? shownDistance;

    /// <returns>Whole degrees clockwise from straight ahead.</returns>
    protected float ShowWayTo(POI target)
    {
        var quests = gameController.questController;
        int metres = (int)quests.GetTargetPoiDistance(target);
        if (Assign(ref shownDistance, (metres, gameController.unitSystemOverride, Texts.Language)))
        {
            distanceLabel.Text = NumUtil.FormatDistance(metres, gameController);
            var colour = quests.GetTargetPoiArrowColor(metres - metres % MetresPerColour);
            directionArrow.Color = colour;
            directionArrow.Shade = ColorUtil.Lerp(colour, SKColors.White, TipLightness);
        }
        return MathF.Round(quests.GetTargetPoiAngle(target));
    }
}
