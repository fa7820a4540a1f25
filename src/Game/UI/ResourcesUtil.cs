using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>Makes screens and fills their images.</summary>
public static class ResourcesUtil
{
    private static SpriteShelf Shelf => GameController.Current.host.Sprites;

    /// <summary>Builds a screen from the file of its name. Set it up, then present it; until then it is not seen.</summary>
    public static T LoadGUI<T>(GameController gameController)
        where T : ViewController
    {
        var screen = ScreenLoader.Load<T>();
        screen.gameController = gameController;
        return screen;
    }

    /// <summary>Shows the picture of a path as soon as there is one, and the placeholder until then. No path, no picture.</summary>
    public static void LoadSpriteAsync(
        string? resourcePath,
        Image imageView,
        Action<SKImage>? eventHandler = null,
        string? loadSprite = null
    )
    {
        if (string.IsNullOrEmpty(resourcePath))
            Shelf.Release(imageView);
        else
            Shelf.Show(resourcePath, imageView, eventHandler);
        if (imageView.Picture == null && loadSprite != null)
            imageView.Picture = Shelf.Get(loadSprite);
    }

    public static void ReleaseSprite(Image image) => Shelf.Release(image);
}
