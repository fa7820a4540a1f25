using System.ComponentModel;
using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Vornhollow.Play.Tests;

/// <summary>Moves the real pointer and presses the real keys of the X screen.</summary>
static class XDoTool
{
    private static bool IsReady
    {
        get
        {
            try
            {
                return Run("getdisplaygeometry") != "" && Keyboard != "";
            }
            catch (Exception e) when (e is Win32Exception or InvalidOperationException)
            {
                return false;
            }
        }
    }

    public static void IgnoreTestUnlessReady()
    {
        if (!IsReady)
            Assert.Ignore("Playing needs an X screen, xdotool and setxkbmap; on Linux ./test provides them.");
    }

    /// <summary>Returns what it has printed, once the X server has carried out the command.</summary>
    public static string Run(string command) => Run("xdotool", command);

    /// <summary>Of which country the player's keyboard is, as setxkbmap writes it: "-layout de -variant nodeadkeys".</summary>
    public static string Keyboard
    {
        get =>
            string.Join(
                ' ',
                Regex.Matches(Run("setxkbmap", "-query"), "(layout|variant): *(.*)").Select(m => $"-{m.Groups[1]} {m.Groups[2]}")
            );
        set => Run("setxkbmap", value);
    }

    private static string Run(string program, string command)
    {
        using var tool = Process.Start(
            new ProcessStartInfo(program, command) { RedirectStandardOutput = true, RedirectStandardError = true }
        )!;
        string answer = tool.StandardOutput.ReadToEnd(),
            complaint = tool.StandardError.ReadToEnd();
        tool.WaitForExit();
        return tool.ExitCode == 0 ? answer.Trim() : throw new InvalidOperationException($"{program} {command} has failed: {complaint}");
    }
}
