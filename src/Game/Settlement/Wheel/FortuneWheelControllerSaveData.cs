namespace Vornhollow.Game;

/// <summary>When the wheel was last spun.</summary>
public class FortuneWheelControllerSaveData
{
    public long lastDefaultSpinUsedTime,
        lastVideoSpinUsedTime;
    public bool didWatchVideoForSpin;
}
