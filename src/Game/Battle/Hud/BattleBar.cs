namespace Vornhollow.Game;

/// <summary>
/// Health or mana as a bar with its numbers. What was just lost stays pale for a moment, so that the eye sees how much it was.
/// </summary>
public class BattleBar : Widget
{
    private const float SlideSeconds = .3f,
        LossSeconds = .9f;

    public Image fill = null!,
        loss = null!;
    public Label amountLabel = null!;

    private float from,
        to,
        age = LossSeconds;

    /// <summary>The look of the filled part.</summary>
    public Surface? FillLook
    {
        set => fill.Look = value;
    }

    public bool IsAtRest => age >= LossSeconds;

    /// <param name="amount">The bar follows it exactly; the number is rounded up, so that only the dead have 0.</param>
    public void Show(float amount, int most, bool animate)
    {
        float share = most > 0 ? Math.Clamp(amount / most, 0, 1) : 0;
        amountLabel.Text = $"{(int)MathF.Ceiling(amount)}/{most}";
        from = fill.Fill;
        to = share;
        age = animate ? 0 : LossSeconds;
        if (!animate)
            fill.Fill = loss.Fill = share;
    }

    protected override void Update(float seconds)
    {
        if (IsAtRest)
            return;
        age += seconds;
        fill.Fill = float.Lerp(from, to, MathUtil.Lerp(age / SlideSeconds));
        loss.Fill = to > from ? fill.Fill : float.Lerp(from, to, MathUtil.Lerp(1 - (LossSeconds - age) / SlideSeconds));
    }

    [Sample]
    private void Wounded() => Show(151, 240, animate: false);
}
