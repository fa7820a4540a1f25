namespace Vornhollow.Game;

/// <summary>The compass of the quest that the player follows, large and bright for the map.</summary>
public class GoalArrow : QuestCompass
{
    /// <summary>Under the question mark: what the quest wants is not near, and standing still will not bring it. Or its reward waits.</summary>
    public Label adviceLabel = null!;

    public override POI? Show(Quest quest)
    {
        var target = base.Show(quest);
        questionMark.Symbol = quest.IsClaimable ? "check-mark" : "help";
        adviceLabel.Text = Texts.Get(quest.IsClaimable ? "General/Claim" : "Quests/WalkOn");
        return target;
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        adviceLabel.Active = questionMark.Active;
    }

    [Sample]
    private void NothingInSight() => Show(new Quest { questConfigId = (int)QuestItemType.OpenChest });

    [Sample]
    private void NoTraderInSight() =>
        Show(new Quest { questConfigId = (int)QuestItemType.FindItem, targetId = (int)ItemId.Tier1OneHandedSword });

    [Sample]
    private void RewardWaits() => Show(new Quest { questConfigId = (int)QuestItemType.OpenChest, back = true });
}
