namespace Vornhollow.Game;

/// <summary>The orbs, rifts and altars that quests ask the player to use, and which of them stands at a point.</summary>
public class InteractionController : Controller
{
    public readonly List<MapInteractionConfig> interactionConfigs = Table.Load<MapInteractionConfig>("interactions");

    public MapInteractionConfig? GetInteractionConfig(InteractionId id) => interactionConfigs.Find(config => config.id == id);
}
