using System.Globalization;
using Vornhollow.Play.Tests;

// Play.Tests SITTING FOLDER BEGAN: opens the game's window and plays one sitting in it.
// Play.Tests Evening FOLDER MINUTES: fights in it for hours, with a journey, a screen or a stop now and then.
// Play.Tests --rough FOLDER: opens it and makes things go wrong.
// Play.Tests --resized FOLDER: opens it four times, and tells how large it is.
// Play.Tests --leave FOLDER: opens it and is told to end at once.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
CultureInfo.CurrentUICulture = CultureInfo.InvariantCulture; // the player begins in English on every computer
string folder = args[1];

// A small window, because there may be no graphics card to draw it.
var options = new Options
{
    DataFolder = Path.Combine(folder, "data"),
    Size = (300, 650),
    IsMuted = true,
};
if (args[0] == RoughWindow.Argument)
    return GameWindow.Run(options with { IsDemo = true }, game => new RoughWindow(game).Play());
if (args[0] == ResizedWindow.Argument)
    return ResizedWindow.OpenOften(options);
if (args[0] == LeavingTests.Argument)
    return GameWindow.Run(options, LeavingTests.LeaveAtOnce);

var sitting = Enum.Parse<Sitting>(args[0]);
return GameWindow.Run(
    options with
    {
        IsDeveloper = sitting is Sitting.Busy or Sitting.Evening,
    },
    game =>
        (
            sitting == Sitting.Evening
                ? new Tester(game, sitting, folder, Environment.TickCount64, TimeSpan.FromMinutes(int.Parse(args[2])))
                : new Tester(game, sitting, folder, long.Parse(args[2]))
        ).Play()
);
