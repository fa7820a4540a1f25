namespace Vornhollow.Game;

/// <summary>The orbs, rifts and altars that quests ask the player to use, and which of them stands at a point.</summary>
public class InteractionController : Controller
{
    public readonly List<MapInteractionConfig> interactionConfigs = Table.Load<MapInteractionConfig>("interactions");

    public MapInteractionConfig? GetInteractionConfig(InteractionId id) => interactionConfigs.Find(config => config.id == id);

    /// <summary>One of those that an active quest asks for; none without such a quest.</summary>
    public MapInteractionConfig? GetRandomActiveInteractionConfig(int seed)
    {
        var wanted = gameController
            .questController.GetQuestsWithInteractionTarget()
            .Select(quest => (InteractionId)quest.targetId)
            .Distinct()
            .ToList();
        return wanted.Count == 0 ? null : GetInteractionConfig(wanted[new MTRandom(seed).Next(wanted.Count)]);
    }
}
