namespace Vornhollow.Desktop;

/// <summary>How the player has left the window. So it comes back the next time.</summary>
/// <param name="Size">Behind full screen, and when it is no longer maximised.</param>
public readonly record struct WindowState((int Width, int Height) Size, bool IsMaximised = false, bool FillsScreen = false)
{
    private const string SizeKey = "WindowSize",
        IsMaximisedKey = "IsMaximised",
        FillsScreenKey = "FillsScreen";

    /// <summary>So the window opened up to version 1.2.2, which kept this size even for those who had never touched it.</summary>
    private const string FormerUsualSize = "450x975";

    public static WindowState Of(Window window) => new(window.Size, window.IsMaximised, window.FillsScreen);

    public static WindowState Load(KeyValueStore store) =>
        new(
            store.GetText(SizeKey) is var kept && kept != FormerUsualSize && Options.TryParseSize(kept, out var size)
                ? size
                : Options.UsualSize,
            store.GetNumber(IsMaximisedKey) != 0,
            store.GetNumber(FillsScreenKey) != 0
        );

    public void Save(KeyValueStore store)
    {
        store.Set(SizeKey, $"{Size.Width}x{Size.Height}");
        store.Set(IsMaximisedKey, IsMaximised ? 1 : 0);
        store.Set(FillsScreenKey, FillsScreen ? 1 : 0);
    }

    /// <summary>What he has not changed stays as it was kept: neither a smaller screen nor --size makes it forgotten.</summary>
    public WindowState With(WindowState changesSince, WindowState now) =>
        new(
            now.Size == changesSince.Size ? Size : now.Size,
            now.IsMaximised == changesSince.IsMaximised ? IsMaximised : now.IsMaximised,
            now.FillsScreen == changesSince.FillsScreen ? FillsScreen : now.FillsScreen
        );
}
