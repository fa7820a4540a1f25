namespace Vornhollow.Game;

/// <summary>Changes one edge or measure of a widget and keeps the others.</summary>
public static class RectTransformExtensions
{
    public static void SetLeft(this Widget rt, float left) => rt.OffsetMin = rt.OffsetMin with { X = left };
    public static void SetRight(this Widget rt, float right) => rt.OffsetMax = rt.OffsetMax with { X = -right };
    public static void SetTop(this Widget rt, float top) => rt.OffsetMax = rt.OffsetMax with { Y = -top };
    public static void SetBottom(this Widget rt, float bottom) => rt.OffsetMin = rt.OffsetMin with { Y = bottom };
    public static void SetWidth(this Widget rt, float width) => rt.SizeDelta = rt.SizeDelta with { X = width };
    public static void SetHeight(this Widget rt, float height) => rt.SizeDelta = rt.SizeDelta with { Y = height };
    public static float GetHeight(this Widget rt) => rt.SizeDelta.Y;
    public static void SetX(this Widget rt, float x) => rt.AnchoredPosition = rt.AnchoredPosition with { X = x };
    public static void SetY(this Widget rt, float y) => rt.AnchoredPosition = rt.AnchoredPosition with { Y = y };
}
