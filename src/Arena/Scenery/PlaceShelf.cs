using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>Makes places on workers, and keeps the latest small. Ask on the main thread.</summary>
public sealed class PlaceShelf
{
    /// <summary>A region has three to fight in. Each takes 2 to 3 MB here and 10 MB while it is shown.</summary>
    private const int MostKept = 3;

    private readonly RecentlyUsed<(StagePlace, bool, CameraPose), KeptPlace> kept = new(MostKept);

    public Task<SceneryPlan> Get(StagePlace kind, bool isNight, CameraPose pose)
    {
        if (!kept.TryGet((kind, isNight, pose), out var place))
            kept.Add((kind, isNight, pose), place = new KeptPlace(() => new SceneryPlan(kind, isNight, pose)));
        return place.Get();
    }

    private sealed class KeptPlace(Func<SceneryPlan> make)
    {
        /// <summary>While somebody shows it, others get the very same.</summary>
        private readonly WeakReference<SceneryPlan?> shown = new(null);
        private readonly Lock making = new();
        private Task<SceneryPlan>? packed;

        public Task<SceneryPlan> Get() => shown.TryGetTarget(out var plan) ? Task.FromResult(plan) : Task.Run(MakeOrUnpack);

        private SceneryPlan MakeOrUnpack()
        {
            lock (making)
            {
                if (shown.TryGetTarget(out var plan))
                    return plan;
                plan = packed == null ? make() : packed.Result.Unpack();
                shown.SetTarget(plan);
                packed ??= Task.Run(plan.Pack);
                return plan;
            }
        }
    }
}
