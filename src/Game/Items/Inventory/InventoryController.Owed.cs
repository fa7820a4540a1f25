namespace Vornhollow.Game;

// Items that are won but still lie on a reward screen. The chest or the fight is used up by then, so they are saved
// from the first moment: whatever ends the game meanwhile, they are in the bag when it goes on, once.
public partial class InventoryController
{
    private readonly List<ItemReward> owedRewards = [];

    public void Owe(ItemReward line) => owedRewards.Add(line);

    /// <summary>Puts a line into the bag, unless it is there already or was given up.</summary>
    public void Collect(ItemReward line)
    {
        if (owedRewards.Remove(line) && Add(line.itemId, line.amount) is { stackable: false } piece && line.itemRarity > ItemRarity.Common)
            AddRandomPerkToUniqueItem(piece, line.itemRarity);
    }

    public void GiveUp(ItemReward line) => owedRewards.Remove(line);

    private List<ItemRewardSaveData>? SaveOwedRewards() =>
        owedRewards.Count == 0
            ? null
            : owedRewards.ConvertAll(line => new ItemRewardSaveData
            {
                id = (int)line.itemId,
                amount = line.amount,
                rarity = (int)line.itemRarity,
            });

    private void LoadOwedRewards(List<ItemRewardSaveData>? saved)
    {
        owedRewards.Clear();
        if (saved == null || !IsThePlayers)
            return;
        foreach (var line in saved)
        {
            if (line is { amount: > 0 } && GetItemTemplate((ItemId)line.id) is { } template)
                Owe(new ItemReward(template, line.amount, (ItemRarity)Math.Clamp(line.rarity, 0, (int)ItemRarity.Mythic)));
        }
        Run(CollectWhenLoaded([.. owedRewards]), nameof(CollectWhenLoaded));
    }

    /// <summary>Quests and challenges hear of every item, and must have their records and the day first.</summary>
    private IEnumerator<Wait> CollectWhenLoaded(List<ItemReward> lines)
    {
        yield return Wait.Until(() => TimeUtil.HasServerTime(gameController));
        lines.ForEach(Collect);
        gameController.Save(async: true);
    }
}
