namespace Vornhollow.Game;

/// <summary>The named people of the map, and which of them stands at a point.</summary>
public class NPCController : Controller
{
    public readonly List<MapNpcConfig> mapNpcs = Table.Load<MapNpcConfig>("townspeople");

    /// <summary>The first person of the list stands in for an unknown id.</summary>
    public MapNpcConfig GetNpc(int npcId) => mapNpcs.Find(npc => npc.id == npcId) ?? mapNpcs[0];
}
