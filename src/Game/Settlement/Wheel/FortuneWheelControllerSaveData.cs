namespace Vornhollow.Game;

/// <summary>When the wheel was last spun.</summary>
public class FortuneWheelControllerSaveData
{
    public long lastDefaultSpinUsedTime,
        lastVideoSpinUsedTime;
    public bool didWatchVideoForSpin;

    /// <summary>Of a spin that was used up but had not come to its end.</summary>
    public WheelPrize? owedPrize;
}
