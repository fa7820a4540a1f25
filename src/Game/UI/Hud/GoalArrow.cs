namespace Vornhollow.Game;

/// <summary>The compass of the quest that the player follows, large and bright for the map.</summary>
public class GoalArrow : QuestCompass
{
    /// <summary>Under the question mark: what the quest wants is not near, and standing still will not bring it.</summary>
    public Label walkOnLabel = null!;

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        walkOnLabel.Active = questionMark.Active;
    }

    [Sample]
    private void NothingInSight() => Show(new Quest { questConfigId = (int)QuestItemType.OpenChest });
}
