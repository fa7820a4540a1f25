namespace Vornhollow.Game;

/// <summary>
/// The buttons at one side of the map, from the bottom up. More than six move closer and grow smaller; what still finds no room goes
/// on in a second column, further in.
/// </summary>
public class HudColumn : Widget
{
    private const int ButtonsAtFullSize = 6;
    private const float ShrinkPerButton = .05f,
        SmallestButton = 64, // 48 pixels in the window of a phone
        RoomForCaption = 20,
        RoomBetweenColumns = 20,
        RoomForWalkingHint = 290; // under a second column

    /// <summary>Lets every button ask whether it is there, and puts those in their places that are.</summary>
    public void Refresh()
    {
        int shown = HudButton.RefreshAllIn(this);
        float scale = Math.Max(GetScale(shown), SmallestButton / SizeDelta.X),
            spacing = GetSpacing(shown),
            side = AnchorMin.X;
        LocalScale = new Vector2(scale);

        var place = Vector2.Zero;
        for (int i = 0; i < Children.Count; i++)
        {
            var button = Children[i];
            if (!button.Active)
                continue;
            float height = RoomForCaption + button.SizeDelta.Y;
            if ((place.Y + height) * scale > SizeDelta.Y)
                place = new Vector2(place.X + (SizeDelta.X + RoomBetweenColumns) * (side == 0 ? 1 : -1), RoomForWalkingHint / scale);
            button.At = Anchor.Bottom;
            button.AnchoredPosition = place + new Vector2(0, RoomForCaption);
            place.Y += height + spacing;
        }
    }

    private static float GetScale(int buttons) => 1 - ShrinkPerButton * Math.Max(buttons - ButtonsAtFullSize, 0);

    private static float GetSpacing(int buttons) => buttons <= ButtonsAtFullSize ? 8 : Math.Max(20 - 2 * buttons, 0);
}
