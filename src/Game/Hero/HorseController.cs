namespace Vornhollow.Game;

/// <summary>The mounts: which of them the player owns, which is ridden, and what riding it brings.</summary>
public class HorseController : Controller
{
    public const int NoMount = -1;

    private const int OffersOfAStable = 2;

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

    /// <summary>What a stable shows: the ridden mount, the other owned ones, and its offers, the same at every visit until one is sold.</summary>
    /// <param name="ofAllWorlds">The stable of a settlement; one on the map offers only the mounts of its world.</param>
    public List<HorseConfig> GetStableMounts(int poiId, bool ofAllWorlds)
    {
        var shown = horseConfigs.FindAll(mount => mount.unlocked);
        var candidates = horseConfigs.FindAll(mount => ofAllWorlds || mount.usesUpperworldModel != gameController.mapController.darkTheme);
        var dice = RandomUtil.NewRandom(poiId);
        for (int draw = 0; draw < OffersOfAStable && candidates.Count > 0; draw++)
        {
            var drawn = candidates[dice.Next(candidates.Count)];
            if (drawn.unlocked)
                continue;
            shown.Add(drawn);
            candidates.Remove(drawn);
        }
        return [.. shown.OrderBy(mount => mount.id != mountedHorseId).ThenBy(mount => !mount.unlocked).ThenBy(mount => mount.price)];
    }

    /// <summary>For a mount that has been paid: the hero rides it at once.</summary>
    public void Adopt(HorseConfig mount)
    {
        mount.unlocked = true;
        gameController.achievementsController.CheckHorses();
        Ride(mount);
    }

    /// <summary>A bag that is too heavy without the last mount keeps everything; it only takes nothing more.</summary>
    /// <param name="mount">None to go on foot.</param>
    public void Ride(HorseConfig? mount)
    {
        mountedHorseId = mount?.id ?? NoMount;
        gameController.mapController.UpdatePlayerModel();
        gameController.skillController.RecalculateInteractionRange();
        gameController.achievementsController.CheckInventory();
        gameController.Save(async: true);
    }
}
