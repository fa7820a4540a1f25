namespace Vornhollow.Game;

/// <summary>Changes one edge or measure of a widget and keeps the others.</summary>
public static class RectTransformExtensions
{
    private const float UprightWidth = 600;

    public static void SetLeft(this Widget rt, float left) => rt.OffsetMin = rt.OffsetMin with { X = left };

    public static void SetRight(this Widget rt, float right) => rt.OffsetMax = rt.OffsetMax with { X = -right };

    public static void SetTop(this Widget rt, float top) => rt.OffsetMax = rt.OffsetMax with { Y = -top };

    public static void SetBottom(this Widget rt, float bottom) => rt.OffsetMin = rt.OffsetMin with { Y = bottom };

    public static void SetWidth(this Widget rt, float width) => rt.SizeDelta = rt.SizeDelta with { X = width };

    public static void SetHeight(this Widget rt, float height) => rt.SizeDelta = rt.SizeDelta with { Y = height };

    public static float GetHeight(this Widget rt) => rt.SizeDelta.Y;

    public static void SetX(this Widget rt, float x) => rt.AnchoredPosition = rt.AnchoredPosition with { X = x };

    public static void SetY(this Widget rt, float y) => rt.AnchoredPosition = rt.AnchoredPosition with { Y = y };

    /// <summary>
    /// For a widget that fills the window: in one narrower than a phone, all in it grows smaller instead of being cut off.
    /// </summary>
    /// <returns>The scale it has now.</returns>
    public static float FitNarrowWindow(this Widget rt, Vector2 window)
    {
        float scale = window.X > 0 ? Math.Min(1, window.X / UprightWidth) : 1;
        rt.LocalScale = new Vector2(scale);
        rt.SizeDelta = window / scale - window;
        return scale;
    }
}
