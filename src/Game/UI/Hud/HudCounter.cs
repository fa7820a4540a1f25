using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>Coins, gems, health or mana at the top of the map. The number counts to its new value under a burst of symbols.</summary>
public class HudCounter : Widget
{
    private const float CountSeconds = .7f;
    private const int MostSymbols = 14;

    public Icon icon = null!;
    public Label label = null!;
    public Image fill = null!;
    public Particles gainEffect = null!,
        spendEffect = null!;

    private int from,
        balance,
        shown;
    private int? maximum;
    private float counted = 1;
    private int news;

    public string Symbol
    {
        set => icon.Symbol = gainEffect.Symbol = spendEffect.Symbol = value;
    }
    public SKColor Color
    {
        set => icon.Color = gainEffect.Color = spendEffect.Color = value;
    }
    public SKColor Shade
    {
        set => icon.Shade = gainEffect.Shade = spendEffect.Shade = value;
    }

    /// <summary>Makes it a gauge: it fills with this look and names its maximum.</summary>
    public Surface? Gauge
    {
        get => fill.Look;
        set => fill.Look = value;
    }

    /// <summary>While the player cannot see it, a gain waits, so that the counting is not missed.</summary>
    public bool IsSeen { get; set; }

    public void Show(int newBalance, int newMaximum, bool atOnce)
    {
        if (newBalance != balance)
            (from, balance, counted) = (shown, newBalance, 0);
        if (atOnce)
            (shown, counted, news) = (balance, 1, 0);
        if (Assign(ref maximum, Gauge == null ? 0 : newMaximum) || atOnce)
            Redraw();
    }

    /// <summary>A gain or, below 0, a loss that deserves its effect.</summary>
    public void Announce(int amount) => news += amount;

    protected override void Update(float seconds)
    {
        if (IsSeen && news != 0)
        {
            // One symbol for each point, so that slow healing is no firework.
            var effect = news > 0 ? gainEffect : spendEffect;
            effect.Count = Math.Min(Math.Abs(news), MostSymbols);
            effect.Burst();
            icon.Play(news > 0 ? "beat" : "nudge");
            news = 0;
        }
        if (counted >= 1 || !IsSeen && balance > shown)
            return;

        counted = Math.Min(1, counted + seconds / CountSeconds);
        double eased = 1 - (1 - counted) * (1 - counted);
        if (Assign(ref shown, (int)Math.Round(double.Lerp(from, balance, eased))))
            Redraw();
    }

    private void Redraw()
    {
        label.Text = Gauge == null ? NumUtil.Format(shown) : $"{NumUtil.Format(shown)}/{NumUtil.Format(maximum ?? 0)}";
        fill.Fill = maximum > 0 ? (float)shown / maximum.Value : 0;
    }

    [Sample]
    private void Health()
    {
        Symbol = "hearts";
        Color = Theme.Color("ruby");
        Shade = Theme.Color("rubyDark");
        Gauge = Theme.Look("barHealth");
        Show(184, 260, atOnce: true);
    }
}
