namespace Vornhollow.Game;

public partial class QuestController { public void OnItemUpdated(Item item) { } }

public partial class MonthlyChallengesController
{
    public void OnItemCollected(Item item, int amount) { }
    public void OnCurrencyCollected(Currency currency, int amount) { }
}
