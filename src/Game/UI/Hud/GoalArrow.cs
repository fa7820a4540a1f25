namespace Vornhollow.Game;

/// <summary>The compass of the quest that the player follows, large and bright for the map.</summary>
public class GoalArrow : QuestCompass
{
    [Sample]
    private void NothingInSight() => Show(new Quest { questConfigId = (int)QuestItemType.OpenChest });
}
