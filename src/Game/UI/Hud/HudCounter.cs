using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>Coins, gems, health or mana at the top of the map. The number counts to its new value under a burst of symbols.</summary>
public class HudCounter : Widget
{
    private const float CountSeconds = .7f,
        SecondsBetweenBeats = 1.3f;

    /// <summary>A gauge with less than this share left is a danger.</summary>
    private const float Low = .2f;

    /// <summary>The share of the fill that lies under the icon.</summary>
    private const float UnderIcon = .14f;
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
    private float sinceBeat;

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

    /// <summary>Its icon beats and its number reddens while little is left.</summary>
    public bool WarnsWhenLow { get; set; }

    /// <summary>While the player cannot see it, a gain waits, so that the counting is not missed.</summary>
    public bool IsSeen { get; set; }

    private float Share => maximum > 0 ? (float)shown / maximum.Value : 0;

    private bool IsLow => WarnsWhenLow && maximum > 0 && Share < Low;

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
        sinceBeat += seconds;
        if (IsSeen && IsLow && sinceBeat > SecondsBetweenBeats)
        {
            icon.Play("beat");
            sinceBeat = 0;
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
        label.Color = IsLow ? Theme.Color("tooDear") : null;
        fill.Fill = Share > 0 ? float.Lerp(UnderIcon, 1, Share) : 0;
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

    [Sample]
    private void LowHealth()
    {
        Health();
        WarnsWhenLow = true;
        Show(25, 292, atOnce: true);
    }
}
