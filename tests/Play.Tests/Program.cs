using System.Globalization;
using Vornhollow.Play.Tests;

// Play.Tests SITTING FOLDER BEGAN: opens the game's window and plays one sitting in it.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
var (sitting, folder, beganAt) = (Enum.Parse<Sitting>(args[0]), args[1], long.Parse(args[2]));

// A small window, because there may be no graphics card to draw it.
var options = new Options
{
    DataFolder = Path.Combine(folder, "data"),
    Size = (300, 650),
    IsMuted = true,
};
return GameWindow.Run(options, game => new Tester(game, sitting, folder, beganAt).Play());
