namespace Vornhollow.Desktop;

/// <summary>Draws everything the game can show to PNG files, without a screen.</summary>
static class Gallery
{
    /// <returns>1 if anything is wrong with a screen, for the exit code.</returns>
    public static int Run(Options options)
    {
        if (options.WantsReference)
        {
            File.WriteAllText(Reference.FilePath, Reference.Write());
            LookSheet.Draw().Save(Content.PathOf("looks.png"));
            return 0;
        }

        string folder = Directory.CreateDirectory(options.GalleryFolder!).FullName;
        using var window = new Window("Gallery", samples: 4, isVisible: false);
        window.NextFrame();
        var mistakes = new ScreenPictures(window, options, folder).Draw();
        mistakes.ForEach(Log.Error);
        Log.Info($"Pictures are in {folder}; {mistakes.Count} mistakes");
        return Math.Min(mistakes.Count, 1);
    }
}
