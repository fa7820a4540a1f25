using Vornhollow.Figures;

namespace Vornhollow.Desktop;

/// <summary>Portraits of the creatures in their shiny look, in colour and in grey.</summary>
public sealed class ScreenshotGenerator() : PortraitGenerator("enemy_", secondsToPose: 1.6)
{
    private readonly List<EnemyConfig> creatures = Table.Load<EnemyConfig>("creatures");

    protected override int Count => creatures.Count;
    protected override Variant[] Variants => [Variant.Shiny, Variant.Grey];

    protected override Actor CreateModel(int index, FigureStore figures)
    {
        var creature = creatures[index].CreateActor(figures, SeasonalCollections.Shiny);
        creature.Turn = Studio.Facing(26);
        return creature;
    }
}
