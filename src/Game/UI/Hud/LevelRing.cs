namespace Vornhollow.Game;

/// <summary>The level, and around it the ring that fills with experience. On a new level it runs full and starts again.</summary>
public class LevelRing : Button
{
    private const float SlowestTurnsPerSecond = .12f,
        CatchUpPerSecond = 3,
        AlmostFull = .9999f;

    public Image experienceCircle = null!;
    public Label levelLabel = null!;
    public Widget core = null!;
    public Particles sparks = null!;

    // Whole turns are levels, the rest is the ring.
    private double turns,
        shownTurns;
    private int shownLevel;
    private bool hasNews;

    /// <summary>While the player cannot see it, the ring waits.</summary>
    public bool IsSeen { get; set; }

    public void Show(int level, float progress, bool atOnce)
    {
        turns = level + (double)Math.Min(progress, AlmostFull);
        if (!atOnce && turns >= shownTurns)
            return;
        shownTurns = turns;
        hasNews = false;
        Redraw();
    }

    public void Announce() => hasNews = true;

    protected override void Update(float seconds)
    {
        if (!IsSeen)
            return;
        if (hasNews)
            sparks.Burst();
        hasNews = false;
        if (shownTurns == turns)
            return;

        shownTurns = Math.Min(turns, shownTurns + Math.Max((turns - shownTurns) * CatchUpPerSecond, SlowestTurnsPerSecond) * seconds);
        if ((int)shownTurns > shownLevel)
        {
            core.Play("beat");
            sparks.Burst();
        }
        Redraw();
    }

    private void Redraw()
    {
        if (Assign(ref shownLevel, (int)shownTurns))
            levelLabel.Text = $"{shownLevel}";
        experienceCircle.Fill = (float)(shownTurns - shownLevel);
    }

    [Sample]
    private void OnTheWay() => Show(127, .68f, atOnce: true);
}
