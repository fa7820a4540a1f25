using System.Globalization;
using Vornhollow.Play.Tests;

// Play.Tests SITTING FOLDER BEGAN: opens the game's window and plays one sitting in it.
// Play.Tests --rough FOLDER: opens it and makes things go wrong.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
string folder = args[1];

// A small window, because there may be no graphics card to draw it.
var options = new Options
{
    DataFolder = Path.Combine(folder, "data"),
    Size = (300, 650),
    IsMuted = true,
};
return args[0] == RoughWindow.Argument
    ? GameWindow.Run(options with { IsDemo = true }, game => new RoughWindow(game).Play())
    : GameWindow.Run(options, game => new Tester(game, Enum.Parse<Sitting>(args[0]), folder, long.Parse(args[2])).Play());
