namespace Vornhollow.Game;

/// <summary>The title picture with the game's name. It needs no game, so the window can show it before there is one.</summary>
public class TitlePainting : Widget
{
    public Image bgImage = null!,
        nameImage = null!;
    public List<Image> splashIcons = [];

    private readonly List<Vector2> iconHomes = [];
    private float time;

    /// <summary>Only the three in the air move: the machine has better things to do than to paint the whole picture anew.</summary>
    protected override void Update(float seconds)
    {
        time += seconds;
        bgImage.LocalScale = new Vector2(Math.Max(1, Rect.Width / bgImage.SizeDelta.X));
        for (int i = 0; i < splashIcons.Count; i++)
        {
            if (i == iconHomes.Count)
                iconHomes.Add(splashIcons[i].AnchoredPosition);
            float beat = time * (1.3f + .5f * i) + 2 * i;
            splashIcons[i].AnchoredPosition = iconHomes[i] + new Vector2(6 * MathF.Sin(beat / 2), 9 * MathF.Sin(beat));
            splashIcons[i].Rotation = 3 * MathF.Cos(beat);
        }
    }
}
