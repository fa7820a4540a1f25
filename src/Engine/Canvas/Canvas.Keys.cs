namespace Vornhollow.Engine;

// Keys that mean something while nobody types: they answer a window, and lead through its list.
public sealed partial class Canvas
{
    private const float PageShare = .9f;

    private bool HandleKey(KeyPressed pressed)
    {
        if (!pressed.IsRepeat && ButtonFor(pressed.Key) is { } button)
        {
            button.Click!();
            return true;
        }
        return Leaf(pressed.Key);
    }

    /// <summary>What a pointer could not press now, a key cannot either.</summary>
    private Button? ButtonFor(Key key)
    {
        var answeredBy = key switch
        {
            Key.Enter or Key.KeypadEnter => ButtonKeys.Enter,
            Key.Escape or Key.Space => ButtonKeys.Any,
            _ => ButtonKeys.None,
        };
        return answeredBy == ButtonKeys.None ? null : Reachable<Button>().FirstOrDefault(button => button.Keys >= answeredBy);
    }

    private bool Leaf(Key key)
    {
        if (key is not (Key.PageUp or Key.PageDown or Key.Home or Key.End))
            return false;
        if (Reachable<ScrollView>().FirstOrDefault(list => list.Range > 0) is not { } list)
            return false;
        list.GlideBy(
            key switch
            {
                Key.PageUp => -list.Size.Y * PageShare,
                Key.PageDown => list.Size.Y * PageShare,
                Key.Home => float.NegativeInfinity,
                _ => float.PositiveInfinity,
            }
        );
        return true;
    }

    /// <summary>Those that can be seen and whose middle nothing else covers.</summary>
    private IEnumerable<T> Reachable<T>()
        where T : Widget
    {
        return Seen(this).OfType<T>().Where(IsOpen);

        static IEnumerable<Widget> Seen(Widget widget) =>
            widget is { Active: true, Interactable: true } ? widget.Children.SelectMany(Seen).Prepend(widget) : [];

        bool IsOpen(Widget widget)
        {
            var middle = widget.World.MapPoint(widget.Rect.MidX, widget.Rect.MidY);
            var hit = Hit(new Vector2(middle.X, middle.Y));
            while (hit != null && hit != widget)
                hit = hit.Parent;
            return hit != null;
        }
    }
}
