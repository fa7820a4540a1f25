namespace Vornhollow.Game;

// The three pictures that can be shared. The photos of the settlement and of AR mode take the place of the first.
public partial class BattleController
{
    /// <summary>After the flash that hides whoever is struck, and before he stands still again.</summary>
    private const double CriticalScreenshotDelay = .3;

    private const double LongestScreenshotWait = 5;

    public ShareableScreenshot? screenshotStart,
        screenshotEnd,
        screenshotExplosion;

    private readonly HashSet<BattleScreenshotMoment> queuedScreenshotCaptures = [];
    private bool criticalScreenshotPending,
        battleScreenshotCaptureEnded;

    /// <summary>Tells a picture that comes too late from one of this fight.</summary>
    private int battleScreenshotGeneration;

    public bool IsTakingScreenshots => queuedScreenshotCaptures.Count > 0;

    public void QueueBattleScreenshot(BattleScreenshotMoment moment)
    {
        if (GetBattleScreenshot(moment) == null && queuedScreenshotCaptures.Add(moment))
            gameController.Watch(Capture(moment));
    }

    public void OnCriticalHit()
    {
        if (screenshotExplosion != null || criticalScreenshotPending || battleScreenshotCaptureEnded)
            return;
        criticalScreenshotPending = true;
        After(
            CriticalScreenshotDelay,
            () =>
            {
                criticalScreenshotPending = false;
                QueueBattleScreenshot(BattleScreenshotMoment.Critical);
            },
            nameof(OnCriticalHit)
        );
    }

    public ShareableScreenshot? GetBattleScreenshot(BattleScreenshotMoment moment) => SlotOf(moment);

    /// <summary>The picture that it replaces is deleted.</summary>
    public void SetBattleScreenshot(BattleScreenshotMoment moment, ShareableScreenshot? picture)
    {
        ref var slot = ref SlotOf(moment);
        if (slot != picture)
            slot?.Release();
        slot = picture;
    }

    public void ReleaseBattleScreenshots()
    {
        foreach (var moment in Enum.GetValues<BattleScreenshotMoment>())
            SetBattleScreenshot(moment, null);
    }

    /// <summary>The files stay.</summary>
    public void ReleaseBattleScreenshotPreviews()
    {
        foreach (var moment in Enum.GetValues<BattleScreenshotMoment>())
            SlotOf(moment)?.ReleasePreview();
    }

    /// <summary>Of several stages only the last is pictured.</summary>
    public void OnBattleStarted()
    {
        if (!Fight.HasNextStage)
            QueueBattleScreenshot(BattleScreenshotMoment.Start);
    }

    private void OnBattleEnded()
    {
        if (!Fight.HasNextStage)
            QueueBattleScreenshot(BattleScreenshotMoment.End);
    }

    /// <summary>No blow is pictured any more.</summary>
    private void EndScreenshots()
    {
        battleScreenshotCaptureEnded = true;
        criticalScreenshotPending = false;
        Stop(nameof(OnCriticalHit));
    }

    private void AbandonScreenshots()
    {
        EndScreenshots();
        battleScreenshotCaptureEnded = false;
        battleScreenshotGeneration++;
        queuedScreenshotCaptures.Clear();
    }

    private async Task Capture(BattleScreenshotMoment moment)
    {
        int generation = battleScreenshotGeneration;
        var picture = await gameController.screenshotScript.Take($"Battle_{moment}");
        if (generation != battleScreenshotGeneration)
        {
            picture?.Release();
            return;
        }
        queuedScreenshotCaptures.Remove(moment);
        // A photo that the player has taken meanwhile keeps its place.
        if (GetBattleScreenshot(moment) == null)
            SetBattleScreenshot(moment, picture);
        else
            picture?.Release();
    }

    private IEnumerator<Wait> WaitForBattleScreenshotCapturesCoroutine()
    {
        double end = Scene.Clock.RealTime + LongestScreenshotWait;
        while (IsTakingScreenshots && Scene.Clock.RealTime < end)
            yield return Wait.Frame;
        if (IsTakingScreenshots)
            Log.Info("[Battle] Battle continued after waiting for screenshot capture to finish.");
    }

    private ref ShareableScreenshot? SlotOf(BattleScreenshotMoment moment) =>
        ref moment == BattleScreenshotMoment.Start
            ? ref screenshotStart
            : ref moment == BattleScreenshotMoment.End ? ref screenshotEnd : ref screenshotExplosion;
}

public enum BattleScreenshotMoment
{
    Start,
    End,
    Critical,
}
