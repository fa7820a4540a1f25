namespace Vornhollow.Game;

// How long used points stay away, and how much was bought from each trader. All by server time.
public partial class MapController
{
    public const int TraderDay = 86400;

    public List<PoiCooldown> activeCooldowns = [];
    public List<TraderCooldown> traderCooldowns = [];

    private int WorldId => darkTheme ? 1 : 0;

    public int LongestCooldown => Math.Max(TimeUtil.SecondsPerDay, GetCooldownDuration(PoiType.BossBattle));

    /// <summary>The server says how long a boss stays away.</summary>
    public int GetCooldownDuration(PoiType poiType) =>
        poiType == PoiType.BossBattle
            ? (int)(gameController.configController.bossFightCooldown * 60)
            : PoiKind.Of(poiType)?.cooldown ?? PoiKind.UsualCooldown;

    public void AddPoiCooldown(long poiId, int cooldownDuration, bool hardCooldown) =>
        activeCooldowns.Add(
            new PoiCooldown
            {
                poiId = poiId,
                endTime = TimeUtil.GetServerUnixTime(gameController) + cooldownDuration,
                hardCooldown = hardCooldown,
                worldId = WorldId,
            }
        );

    /// <summary>The usual cooldown of a point that has just been used.</summary>
    public void AddPoiCooldown(POI poi) => AddPoiCooldown(poi.poiId, GetCooldownDuration(poi.poiType), hardCooldown: false);

    /// <summary>The oldest record of this point in the shown world, ended or not.</summary>
    public PoiCooldown? GetPoiCooldown(long poiId)
    {
        foreach (var cooldown in activeCooldowns)
            if (cooldown.poiId == poiId && cooldown.worldId == WorldId)
                return cooldown;
        return null;
    }

    public bool HasActivePoiCooldown(long poiId) =>
        GetPoiCooldown(poiId) is { } cooldown && TimeUtil.GetServerUnixTime(gameController) < cooldown.endTime;

    /// <summary>Lifts the newest soft cooldown of this point in the shown world.</summary>
    public void RemovePoiCooldown(long poiId)
    {
        int newest = activeCooldowns.FindLastIndex(cooldown =>
            cooldown.poiId == poiId && cooldown.worldId == WorldId && !cooldown.hardCooldown
        );
        if (newest >= 0)
            activeCooldowns.RemoveAt(newest);
    }

    /// <summary>Forgets the records of this point that have ended, and answers with the one that still runs.</summary>
    public PoiCooldown? EndPoiCooldowns(long poiId)
    {
        while (GetPoiCooldown(poiId) is { } cooldown)
        {
            if (cooldown.endTime >= TimeUtil.GetServerUnixTime(gameController))
                return cooldown;
            activeCooldowns.Remove(cooldown);
        }
        return null;
    }

    public void RemoveAllCooldowns()
    {
        activeCooldowns.Clear();
        gameController.Save(async: true);
    }

    public void AddTraderCooldown(long poiId, int itemId, int amount)
    {
        if (GetTraderCooldown(poiId) is not { } purchases)
            traderCooldowns.Add(
                purchases = new TraderCooldown { poiId = poiId, endTime = TimeUtil.GetServerUnixTime(gameController) + TraderDay }
            );
        purchases.AddBoughtAmount(itemId, amount);
    }

    /// <summary>The purchases that still count against this trader's stock, in either world.</summary>
    public TraderCooldown? GetTraderCooldown(long poiId)
    {
        foreach (var purchases in traderCooldowns)
            if (purchases.poiId == poiId && purchases.endTime > TimeUtil.GetServerUnixTime(gameController))
                return purchases;
        return null;
    }

    private void LoadCooldowns(MapControllerSaveData? data)
    {
        activeCooldowns =
        [
            .. from saved in data?.poiCooldowns ?? []
            where saved != null
            select new PoiCooldown
            {
                poiId = saved.poiId,
                endTime = saved.endTime,
                hardCooldown = saved.hardCooldown,
                worldId = saved.worldId,
            },
        ];
        traderCooldowns =
        [
            .. from saved in data?.traderCooldowns ?? []
            where saved != null
            select new TraderCooldown
            {
                poiId = saved.poiId,
                endTime = saved.endTime,
                boughtItemAmounts = saved.boughtItemAmounts?.ToDictionary(),
            },
        ];
        DropEndedCooldowns();
    }

    private void SaveCooldowns(MapControllerSaveData data)
    {
        DropEndedCooldowns();
        data.poiCooldowns = activeCooldowns.ConvertAll(cooldown => new PoiCooldownSaveData
        {
            poiId = cooldown.poiId,
            endTime = cooldown.endTime,
            hardCooldown = cooldown.hardCooldown,
            worldId = cooldown.worldId,
        });
        // The amounts are copied because a worker writes the record while the player goes on buying.
        data.traderCooldowns = traderCooldowns.ConvertAll(purchases => new TraderCooldownSaveData
        {
            poiId = purchases.poiId,
            endTime = purchases.endTime,
            boughtItemAmounts = purchases.boughtItemAmounts?.ToDictionary(),
        });
    }

    private void DropEndedCooldowns()
    {
        long now = TimeUtil.GetServerUnixTime(gameController);
        activeCooldowns.RemoveAll(cooldown => cooldown.endTime <= now);
        traderCooldowns.RemoveAll(purchases => purchases.endTime <= now);
    }
}
