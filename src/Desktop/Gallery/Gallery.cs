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

        BuildSettings.Current = BuildSettings.Current.WithExamplePages();
        string folder = Directory.CreateDirectory(options.GalleryFolder!).FullName;
        var (width, height) = options.Size ?? Options.PictureSize;
        using var window = new Window("Gallery", width, height, samples: 4, isVisible: false);
        window.NextFrame();
        var screens = new ScreenPictures(window, options, folder);
        using var models = new ModelPictures(window, folder);
        if (options.GalleryNames.Count == 0)
        {
            screens.DrawAll();
            // Creatures and things look the same in every language.
            if (options.GalleryLanguage == null)
                models.DrawAll();
        }
        var unknown = new List<string>();
        foreach (string name in options.GalleryNames)
        {
            if (name == "Screens")
                screens.DrawAll();
            else if (name == "Texts")
                screens.CheckTexts();
            else if (name == "Scripts")
                screens.DrawScripts();
            else if (name == "Events")
                screens.DrawEvents();
            else if (name == "Sounds")
                SoundCheck.Write(folder);
            else if (!screens.TryDraw(name) && !models.TryDraw(name))
                unknown.Add($"There is no screen, creature, thing or sheet '{name}'");
        }

        List<string> mistakes = [.. screens.Mistakes, .. unknown];
        mistakes.ForEach(Log.Error);
        Log.Info($"Pictures are in {folder}; {mistakes.Count} mistakes");
        return Math.Min(mistakes.Count, 1);
    }
}
