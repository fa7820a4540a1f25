using System.ComponentModel;
using System.Diagnostics;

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
                return Run("getdisplaygeometry") != "";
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
            Assert.Ignore("Playing needs an X screen and xdotool; on Linux ./test provides both.");
    }

    /// <summary>Returns what it has printed, once the X server has carried out the command.</summary>
    public static string Run(string command)
    {
        using var tool = Process.Start(
            new ProcessStartInfo("xdotool", command) { RedirectStandardOutput = true, RedirectStandardError = true }
        )!;
        string answer = tool.StandardOutput.ReadToEnd(),
            complaint = tool.StandardError.ReadToEnd();
        tool.WaitForExit();
        return tool.ExitCode == 0 ? answer.Trim() : throw new InvalidOperationException($"xdotool {command} has failed: {complaint}");
    }
}
