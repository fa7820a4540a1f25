namespace Vornhollow.Game;

/// <summary>A potion or torch whose effect is still running.</summary>
public class ActiveBonusItem
{
    public SpecialBonusItemType specialBonusItemType;
    public ItemId activeItemId;
    public long deactivationTime; // server time

    public ActiveBonusItem() { }

    public ActiveBonusItem(SpecialBonusItemType type, Item item, long deactivationTime)
    {
        specialBonusItemType = type;
        activeItemId = item.id;
        this.deactivationTime = deactivationTime;
    }
}
