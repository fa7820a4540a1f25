namespace Vornhollow.Game;

/// <summary>The mounts: which of them the player owns, which is ridden, and what riding it brings.</summary>
public class HorseController : Controller
{
    public const int NoMount = -1;

    public readonly List<HorseConfig> horseConfigs = Table.Load<HorseConfig>("mounts");
    public int mountedHorseId = NoMount;

    public void LoadSaveGame(HorseControllerSaveData? data)
    {
        foreach (var config in horseConfigs)
            config.unlocked = data?.horseConfigs?.FindLast(saved => saved?.id == config.id)?.unlocked ?? false;
        mountedHorseId = GetHorseConfig(data?.mountedHorseId ?? NoMount)?.id ?? NoMount;
    }

    public HorseControllerSaveData GetSaveData() =>
        new()
        {
            mountedHorseId = mountedHorseId,
            horseConfigs = horseConfigs.ConvertAll(config => new HorseConfigSaveData { unlocked = config.unlocked, id = config.id }),
        };

    public HorseConfig? GetHorseConfig(int id)
    {
        foreach (var config in horseConfigs)
            if (config.id == id)
                return config;
        return null;
    }

    public HorseConfig? GetCurrentHorseConfig() => GetHorseConfig(mountedHorseId);

    public int GetCurrentStorageBonus() => GetCurrentHorseConfig()?.carryBonus ?? 0;

    public int GetCurrentSightBonus() => GetCurrentHorseConfig()?.sightBonus ?? 0;

    public float GetCurrentMovementBonus() => GetCurrentHorseConfig()?.movementBonus ?? 0;
}
