namespace Vornhollow.Game;

/// <summary>The named people of the map, and which of them stands at a point.</summary>
public class NPCController : Controller
{
    public readonly List<MapNpcConfig> mapNpcs = Table.Load<MapNpcConfig>("townspeople");

    /// <summary>The first person of the list stands in for an unknown id.</summary>
    public MapNpcConfig GetNpc(int npcId) => mapNpcs.Find(npc => npc.id == npcId) ?? mapNpcs[0];

    public MapNpcConfig? GetRandomMapNpc(int poiId, int idToSkip, PoiNpcType poiNpcType)
    {
        bool darkTheme = gameController.mapController.darkTheme;
        if (poiNpcType != PoiNpcType.DefaultLocation)
            return GetStoryNpc(poiNpcType) is { } npc && npc.isUnderworldNpc == darkTheme ? npc : null;
        if (darkTheme)
            return null;

        var candidates = mapNpcs.FindAll(npc => npc.randonNpc && npc.id != idToSkip);
        return candidates.Count == 0 ? null : candidates[new MTRandom(poiId).Next(0, candidates.Count)];
    }

    /// <summary>The sender waits while the step is not taken or on its way back, the target while a message is under way.</summary>
    private MapNpcConfig? GetStoryNpc(PoiNpcType role)
    {
        if (gameController.questController.GetActiveMainQuestConfig() is not { } step)
            return null;
        var quest = gameController.questController.GetMainQuestProgressOrCreate(step.id);

        if (role == PoiNpcType.SenderLocation)
            return !quest.mainQuestStarted || quest.back ? GetNpc((int)step.senderNpc) : null;
        return quest.mainQuestStarted && step.targetTemplateType == QuestItemType.DeliverMessage ? GetNpc((int)step.targetNpc) : null;
    }
}
