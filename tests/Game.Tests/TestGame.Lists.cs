namespace Vornhollow.Game.Tests;

public sealed partial class TestGame
{
    public static bool IsWhollySeen(Widget widget, ScrollView list) =>
        list.World.MapRect(list.Rect).Contains(widget.World.MapRect(widget.Rect));

    /// <summary>The widgets of a class that a screen shows once it has come to rest, in reading order.</summary>
    public List<T> Shown<T>(ViewController screen)
        where T : Widget
    {
        Play(.3);
        return
        [
            .. Below(screen)
                .OfType<T>()
                .OrderBy(widget =>
                    widget.World.MapPoint(widget.Rect.Left, widget.Rect.Top) is var corner ? (MathF.Round(corner.Y), corner.X) : default
                ),
        ];

        static IEnumerable<Widget> Below(Widget parent) =>
            parent.Children.Where(child => child.Active).SelectMany(child => Below(child).Prepend(child));
    }
}
