namespace Vornhollow.Game;

// The three pictures that can be shared. The photos of the settlement and of AR mode take the place of the first.
public partial class BattleController
{
    public ShareableScreenshot? screenshotStart,
        screenshotEnd,
        screenshotExplosion;
    public bool lastBattleWasWonInAR;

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
