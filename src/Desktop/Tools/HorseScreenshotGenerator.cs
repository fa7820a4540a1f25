using Vornhollow.Figures;

namespace Vornhollow.Desktop;

/// <summary>Portraits of the mounts, saddled and without a rider.</summary>
public sealed class HorseScreenshotGenerator() : PortraitGenerator("horse_", secondsToPose: 1)
{
    private readonly List<HorseConfig> mounts = Table.Load<HorseConfig>("mounts");

    protected override int Count => mounts.Count;
    protected override Variant[] Variants => [Variant.Plain];

    protected override Actor CreateModel(int index, FigureStore figures)
    {
        var mount = mounts[index].CreateActor(figures);
        mount.Turn = Studio.Facing(55);
        return mount;
    }
}
