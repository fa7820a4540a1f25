namespace Vornhollow.Game;

/// <summary>The mounts between sessions. Zeros are left out of a save, and 0 is a real mount: no field may start at -1.</summary>
public class HorseControllerSaveData
{
    public int mountedHorseId;

    /// <summary>Never set; part of the stored format.</summary>
    public int remainingFreeMovementTime;
    public List<HorseConfigSaveData>? horseConfigs;

    public bool ShouldSerializehorseConfigs() => horseConfigs is { Count: > 0 };
}

/// <summary>One mount in the save.</summary>
public class HorseConfigSaveData
{
    public bool unlocked;
    public int id;
}
