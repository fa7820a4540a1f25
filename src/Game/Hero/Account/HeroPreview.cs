using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// A living hero on a patch of ground, seen through a screen's <see cref="ModelView"/>: whole, or from close by while the face is worked
/// on.
/// </summary>
public sealed class HeroPreview(GameController gameController)
{
    private const float Lens = .4f,
        Facing = 166;

    /// <summary>Nowhere else is a face seen so large.</summary>
    private const float Detail = 1.4f;

    private static readonly Vector3 back = Vector3.Normalize(new Vector3(0, .14f, -1));

    // The sky below and above, the glow behind the hero, hills, trees, the ground near and far, and the patch he stands on.
    private static readonly Vector3[] meadow = Colours("faedc7 6baddb 29210f 9ec2c7 6ba385 669e47 9ec766 d6c28a"),
        snow = Colours("e4f0f8 7fb0dc 14120a b8cce4 5f8f96 c9dbee f2f7fc a9bfd8"),
        desert = Colours("ffe6b8 5fb0d8 1f190a e6a878 b9774e e0ac62 f2d08e c48e54"),
        underworld = Colours("9e4d6b 211a40 291724 5c3361 402652 302945 544066 6b5775");

    private readonly FigureSwap figure = new();
    private readonly Actor[] stage = new Actor[1];
    private float closeness,
        crown = 1.6f,
        top = 1.7f;

    /// <summary>Degrees that the hero is turned away from the player.</summary>
    public float Turn { get; set; }

    public bool IsCloseUp { get; set; }

    /// <summary>Snow or desert; all other land is the meadow, or the underworld while the hero is there.</summary>
    public MapTheme? Land { get; set; }

    public void Show(CharacterLook look, CharacterGear gear)
    {
        if (gameController.host.Graphics != null)
            figure.Prepare(MapCharacter.Of(gameController, look, gear, battleMode: false, Detail));
    }

    public void Update(float seconds)
    {
        figure.Update(seconds);
        float share = MathF.Min(1, seconds * 7);
        closeness += ((IsCloseUp ? 1 : 0) - closeness) * share;
        if (figure.Actor is not { } hero)
            return;

        hero.Turn = Facing - Turn;
        crown += (hero.Figure.Shape.Sockets[Socket.Crown].Frame.Translation.Y - crown) * share;
        top += (hero.Figure.Shape.Max.Y - top) * share;
    }

    public void Draw(RenderTarget target, ModelView view)
    {
        if (gameController.host.Graphics is not { } graphics)
            return;

        var area = SKRectI.Round(view.PixelRect);
        // From close by he is seen from the belt up to whatever stands highest on his head.
        float belt = crown - 1.06f,
            halfCloseUp = MathF.Max(1.44f, top + .06f - belt) / 2,
            half = float.Lerp(top * .5f + .3f, halfCloseUp, closeness);
        var middle = new Vector3(0, float.Lerp(top * .5f - .11f, belt + halfCloseUp, closeness), 0);
        var camera = new Camera(middle + back * half / MathF.Tan(Lens / 2), middle, Lens, .5f, 30);

        target.Clear(part: area);
        var backdrop = graphics.HeroBackdrop;
        backdrop.Set("frame", new Vector3(half * area.Width / Math.Max(1, area.Height), half, middle.Y));
        backdrop.Set(
            "colours",
            Land switch
            {
                MapTheme.UpperworldSnow => snow,
                MapTheme.UpperworldDesert => desert,
                _ => gameController.mapController.darkTheme ? underworld : meadow,
            }
        );
        target.Fill(backdrop, new DrawState(Blend.None, Depth.Ignore) { Viewport = area });
        if (figure.Actor is not { } hero)
            return;

        stage[0] = hero;
        graphics.PreviewFigures.Draw(target, camera, stage, area);
    }

    private static Vector3[] Colours(string row) => [.. row.Split(' ').Select(Palette.Hex)];
}
