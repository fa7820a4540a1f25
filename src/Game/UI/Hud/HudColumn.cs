namespace Vornhollow.Game;

/// <summary>
/// The buttons at one side of the map, from the bottom up. More than six move closer and grow smaller. What still finds no room stands
/// above those of the other side; where that is full too, it waits behind a fold.
/// </summary>
public class HudColumn : Widget
{
    private const int ButtonsAtFullSize = 6;
    private const float ShrinkPerButton = .05f,
        SmallestButton = 64, // 48 pixels in the window of a phone
        RoomForCaption = 20,
        RoomBetweenColumns = 20,
        RoomForWalkingHint = 290; // under what was unfolded

    private readonly List<Widget> own = [],
        guests = [];

    private int wanted;

    private int Count => wanted + guests.Count;

    private float Scale => Math.Max(1 - ShrinkPerButton * Math.Max(Count - ButtonsAtFullSize, 0), SmallestButton / SizeDelta.X);

    private float Spacing => Scale * (Count <= ButtonsAtFullSize ? 8 : Math.Max(20 - 2 * Count, 0));

    /// <summary>From the left edge of the map.</summary>
    private float Middle => AnchorMin.X * Parent!.Size.X + AnchoredPosition.X + SizeDelta.X * Scale * (AnchorMin.X == 0 ? .5f : -.5f);

    /// <summary>Lets every button ask whether it is there, and puts those in their places that are.</summary>
    /// <param name="fold">The button that shows and hides what finds no room. It stands in one of the columns.</param>
    /// <returns>What waits behind the fold, or has come out of it.</returns>
    public static List<HudButton> Arrange(HudColumn left, HudColumn right, HudButton fold, bool isUnfolded)
    {
        foreach (var column in (ReadOnlySpan<HudColumn>)[left, right])
            HudButton.RefreshAllIn(column);
        var homeless = Distribute(left, right, without: fold);
        if (homeless.Count > 0)
            homeless = Distribute(left, right, without: null);
        // With the fold among them all have become smaller, and may now fit without it.
        fold.IsFolded = homeless.Count == 0;
        if (fold.IsFolded)
            ((HudColumn)fold.Parent!).own.Remove(fold);

        foreach (var column in (ReadOnlySpan<HudColumn>)[left, right])
            column.LocalScale = new Vector2(column.Scale);
        foreach (var column in (ReadOnlySpan<HudColumn>)[left, right])
            column.Place([.. column.own, .. column.guests], column.Middle, 0);
        foreach (var button in left.own.Concat(right.own).Concat(left.guests).Concat(right.guests).OfType<HudButton>())
            button.IsFolded = false;
        foreach (var button in homeless)
            button.IsFolded = !isUnfolded;
        right.Place(homeless, right.Middle - right.SizeDelta.X * right.Scale - RoomBetweenColumns, RoomForWalkingHint);
        return homeless;
    }

    private static List<HudButton> Distribute(HudColumn left, HudColumn right, HudButton? without)
    {
        var (fromLeft, fromRight) = (left.TakeOwn(without), right.TakeOwn(without));
        fromLeft.RemoveAll(right.TryTakeIn);
        fromRight.RemoveAll(left.TryTakeIn);
        return [.. fromLeft, .. fromRight];
    }

    /// <summary>Answers those that find no room.</summary>
    private List<HudButton> TakeOwn(HudButton? without)
    {
        guests.Clear();
        own.Clear();
        own.AddRange(Children.Where(child => child != without && (child is HudButton button ? button.IsOffered : child.Active)));
        wanted = own.Count;
        float spacing = Spacing,
            height = 0;
        int fitting = own.TakeWhile(button => (height += HeightOf(button) + spacing) - spacing <= SizeDelta.Y).Count();
        var rest = own.Skip(fitting).OfType<HudButton>().ToList();
        own.RemoveRange(fitting, own.Count - fitting);
        return rest;
    }

    private bool TryTakeIn(HudButton guest)
    {
        guests.Add(guest);
        if (own.Concat(guests).Sum(HeightOf) + (own.Count + guests.Count - 1) * Spacing <= SizeDelta.Y)
            return true;
        guests.Remove(guest);
        return false;
    }

    private static float HeightOf(Widget button) => (RoomForCaption + button.SizeDelta.Y) * ((HudColumn)button.Parent!).Scale;

    /// <summary>From the bottom up, whichever column they belong to.</summary>
    private void Place(IEnumerable<Widget> buttons, float middle, float height)
    {
        foreach (var button in buttons)
        {
            var home = (HudColumn)button.Parent!;
            button.At = Anchor.Bottom;
            button.AnchoredPosition = new Vector2(middle - home.Middle, height) / home.Scale + new Vector2(0, RoomForCaption);
            height += HeightOf(button) + Spacing;
        }
    }
}
