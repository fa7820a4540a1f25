using System.Globalization;
using System.Text.RegularExpressions;
using Vornhollow.Desktop;

LogReader.Join();
AppDomain.CurrentDomain.UnhandledException += (_, failure) => ReportUnforeseen(failure.ExceptionObject); // of other threads
NumUtil.Culture = CultureInfo.CurrentCulture;
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

if (!Options.TryParse(args, out var options, out string? mistake))
{
    Report($"{mistake}.\n./play --help lists the options.");
    return 2;
}
if (options.WantsHelp)
{
    Log.Info(Options.Help);
    return 0;
}
Table.IsStrict = options.IsDeveloper || options.GalleryFolder != null || options.Tool != null;
try
{
    if (options.WantsPortraits)
    {
        PortraitGenerator.Generate(ToolSettings.Of(options.Tool!.Value), options.PortraitsFolder);
        return 0;
    }
    using var temporary = options.IsForShow ? new TemporaryFolder() : null;
    if (temporary != null)
        options = options with { DataFolder = temporary.Path, BackendFolder = null };
    return options.GalleryFolder != null ? Gallery.Run(options) : GameWindow.Run(options);
}
catch (WindowException e)
{
    Report($"Vornhollow needs a screen and a graphics driver with OpenGL 3.3. {e.Message}");
}
catch (StoreInUseException)
{
    Report($"Vornhollow is already running with the save in {options.DataFolder}: close it there, or name another folder with --data.");
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    Report($"Vornhollow cannot use its files (--data names another folder for the save): {e.Message}");
}
catch (ContentException e)
{
    Report($"Vornhollow cannot read its content: {e.Message}");
}
catch (Exception e)
{
    ReportUnforeseen(e);
}
return 1;

void ReportUnforeseen(object failure) =>
    Report($"Vornhollow {StringUtil.AppVersion} has failed. Whoever mends it needs to know this:\n\n{failure}");

void Report(string mistake)
{
    Log.Error(mistake);
    // Pictures are made by scripts, which would wait until somebody clicks.
    if (LogReader.IsThere || args.Any(word => word is "--gallery" or "--tool"))
        return;
    // Not every system breaks the lines of such a window or keeps it within the screen.
    var lines = Regex.Replace(mistake, "(?=.{100})(.{1,99}) ", "$1\n").Split('\n');
    try
    {
        Window.ShowMistake("Vornhollow", string.Join('\n', lines.Take(25)));
    }
    catch (Exception e) // the window's own library may be what is missing
    {
        Log.Error(e.Message);
    }
}
