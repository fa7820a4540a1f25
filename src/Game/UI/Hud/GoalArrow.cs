namespace Vornhollow.Game;

/// <summary>The compass of the quest that the player follows, large and bright for the map.</summary>
public class GoalArrow : QuestCompass
{
    /// <summary>What brings the player on where there is nothing to point at. Between the worlds it is a portal.</summary>
    public Label adviceLabel = null!;

    public override POI? Show(Quest quest)
    {
        var target = base.Show(quest);
        var (symbol, advice) = GetAdvice(quest);
        questionMark.Symbol = symbol;
        adviceLabel.Text = Texts.Get(questionMark.Active ? advice : "Hud/DefaultPortals");
        adviceLabel.Active = target == null;
        return target;
    }

    private (string Symbol, string Term) GetAdvice(Quest quest)
    {
        if (quest.IsClaimable)
            return ("check-mark", "General/Claim");
        var quests = gameController.questController;
        return quests.GetQuestTemplate(quests.GetNextGoal(quest)).targetType switch
        {
            // At home its place is always known.
            QuestItemType.FindTreasure => ("return-arrow", "Quests/GoalAtHome"),
            // Hunts take turns, and the one that counts is yet to come.
            QuestItemType.CompleteTreasureMaps or QuestItemType.CompleteHuntingChallenges => ("sands-of-time", "Quests/GoalLater"),
            _ => ("help", "Quests/WalkOn"),
        };
    }

    [Sample]
    private void NothingInSight() => Show(new Quest { questConfigId = (int)QuestItemType.OpenChest });

    [Sample]
    private void GoalBelow() => Show(new Quest { questConfigId = (int)QuestItemType.ClearCrypt });

    [Sample]
    private void NoTraderInSight() =>
        Show(new Quest { questConfigId = (int)QuestItemType.FindItem, targetId = (int)ItemId.Tier1OneHandedSword });

    [Sample]
    private void TreasureAtHome() => Show(new Quest { questConfigId = (int)QuestItemType.FindTreasure });

    [Sample]
    private void NoHuntNow() => Show(new Quest { questConfigId = (int)QuestItemType.CompleteTreasureMaps });

    [Sample]
    private void RewardWaits() => Show(new Quest { questConfigId = (int)QuestItemType.OpenChest, back = true });
}
