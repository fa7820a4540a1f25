using Vornhollow.Desktop;

namespace Vornhollow.Bench;

/// <summary>The program as one checkout of the source builds it, with a hero of its own who has seen everything.</summary>
sealed class Checkout : IDisposable
{
    private readonly string data = Directory.CreateTempSubdirectory("vornhollow").FullName;
    private readonly string[] script,
        program;

    public Checkout(string folder)
    {
        script = ["bash", Path.Combine(folder, "play")];
        program = ["dotnet", Path.Combine(folder, "src/Desktop/bin/Release/net10.0/Vornhollow.dll")];
        SaveHero();
        // The backend's files are of this version, and would turn an earlier one away.
        foreach (string file in Directory.GetFiles(data))
            File.Delete(file);
        new RunningProgram(script, until: "Vornhollow:", "--help").Dispose(); // builds it
    }

    /// <summary>Comes back when the map is there.</summary>
    public RunningProgram Start(bool throughScript = false) =>
        new(throughScript ? script : program, LoadingScreenVC.ReadyMessage, "--data", data, "--at", "48.66406,13.4925");

    public double MeasureStart(bool throughScript = false)
    {
        using var running = Start(throughScript);
        Thread.Sleep(2000); // the loading screen's slide, after which the notes for the next start are written
        return running.Milliseconds;
    }

    public void Dispose() => Directory.Delete(data, recursive: true);

    /// <summary>So that no screen opens by itself.</summary>
    private void SaveHero()
    {
        using var game = new HeadlessGame(new Options { DataFolder = data });
        game.Start(TimeUtil.GetLocalUnixTime());
        var hub = game.gameController;
        hub.characterController.wasCharacterSetup = hub.discordInviteShown = true;
        hub.changelogController.MarkCurrentAppVersionAsSeen();
        hub.dailyRewardsController.UpdateDailyReward();
        hub.dailyRewardsController.TryClaim();
        hub.Save(async: false);
    }
}
