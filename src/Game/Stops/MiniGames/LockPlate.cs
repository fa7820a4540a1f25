using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>
/// The round plate of a lock. It knows where the hand is, and keeps the scratches of every try in the colour of their nearness.
/// </summary>
public class LockPlate : GameWidget
{
    private const float ScratchSpacing = 13,
        ScratchRadius = 4.5f;
    private const int MostScratches = 300;

    private static readonly SKColor hot = ColorUtil.ColorFromHex("C2EF2A"),
        cold = ColorUtil.ColorFromHex("FD2523"),
        idle = ColorUtil.ColorFromHex("857865");

    public Ring innerCircleImage = null!,
        haloRing = null!,
        invitationRing = null!;
    public Widget currentPosImage = null!,
        pickNode = null!,
        bestMark = null!;
    public Label bestMarkText = null!;
    public Particles splinters = null!,
        sparks = null!;

    private readonly List<(Vector2 Place, SKColor Colour)> scratches = [];
    private (Vector2 Place, int Percent) best;

    /// <summary>Where the pointer is while it holds the pick.</summary>
    public Vector2? Hand { get; private set; }

    /// <summary>Between green on the spot and red far from it.</summary>
    public SKColor Colour => innerCircleImage.Color;

    public override bool TakesPointer => true;

    public override bool KeepsPointer => true;

    public void ShowIdle()
    {
        innerCircleImage.Color = idle;
        currentPosImage.Active = false;
    }

    /// <param name="age">The time the trembling goes by.</param>
    public void Show(ChestLock chestLock, float age)
    {
        var pick = chestLock.Pick;
        innerCircleImage.Color = ColorUtil.Lerp(hot, cold, chestLock.Coldness);
        haloRing.Color = ColorUtil.SetAlpha(Colour, .8f);
        haloRing.LocalScale = new Vector2(.55f + .45f * MathF.Pow(1 - chestLock.Coldness, 3));
        currentPosImage.Active = true;
        currentPosImage.AnchoredPosition = pick;
        pickNode.Rotation = 32 - pick.X * .09f + chestLock.Strain * (7 + 4 * MathF.Sin(age * 70));
        invitationRing.Active = Hand == null && pick == default;

        if (chestLock.Percent > best.Percent)
            best = (pick, chestLock.Percent);
        if (Vector2.Distance(pick, scratches.Count > 0 ? scratches[^1].Place : default) < ScratchSpacing)
            return;
        if (scratches.Count == MostScratches)
            scratches.RemoveAt(0);
        scratches.Add((pick, Colour));
        Repaint();
    }

    /// <summary>The pick flies apart, and the best place so far is marked for the next one.</summary>
    public void Snap()
    {
        splinters.AnchoredPosition = currentPosImage.AnchoredPosition;
        splinters.Burst();
        LetGo();
        currentPosImage.Active = false;
        bestMark.Active = best.Place != default;
        bestMark.AnchoredPosition = best.Place;
        bestMarkText.Text = NumUtil.WithPercentSign($"{best.Percent}");
        bestMark.Play("pop");
        Play("nudge");
    }

    public void Spring()
    {
        innerCircleImage.Color = hot;
        invitationRing.Active = bestMark.Active = false;
        sparks.AnchoredPosition = currentPosImage.AnchoredPosition;
        sparks.Burst();
        haloRing.Play("beat");
    }

    public void LetGo() => Hand = null;

    protected override void Press(Vector2 at) => Hand = FromMiddle(at).Length() <= ChestLock.Radius ? FromMiddle(at) : null;

    protected override void Drag(Vector2 at)
    {
        if (Hand != null)
            Hand = FromMiddle(at);
    }

    protected override void Release(bool inside) => LetGo();

    protected override void Paint(SKCanvas canvas)
    {
        base.Paint(canvas);
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var (place, colour) in scratches)
        {
            paint.Color = colour.WithAlpha(190);
            canvas.DrawCircle(Rect.MidX + place.X, Rect.MidY - place.Y, ScratchRadius, paint);
        }
    }

    private Vector2 FromMiddle(Vector2 at) => new(at.X - Rect.MidX, Rect.MidY - at.Y);
}
