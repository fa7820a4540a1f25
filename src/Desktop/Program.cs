using System.Globalization;
using Vornhollow.Desktop;

WindowsConsole.Join();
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
return 1;

void Report(string mistake)
{
    Log.Error(mistake);
    if (!WindowsConsole.IsThere)
        Window.ShowMistake("Vornhollow", mistake);
}
