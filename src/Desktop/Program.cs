using System.Globalization;
using Vornhollow.Desktop;

NumUtil.Culture = CultureInfo.CurrentCulture;
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

if (!Options.TryParse(args, out var options, out string? mistake))
{
    Log.Error($"{mistake}\n\n{Options.Help}");
    return 2;
}
if (options.WantsHelp)
{
    Log.Info(Options.Help);
    return 0;
}
Table.IsStrict = options.IsDeveloper || options.GalleryFolder != null;
return options.GalleryFolder != null ? Gallery.Run(options) : GameWindow.Run(options);
