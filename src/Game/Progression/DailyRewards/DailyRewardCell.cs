namespace Vornhollow.Game;

/// <summary>One day of the streak: its reward, and whether it is claimed, today's or still to come.</summary>
public class DailyRewardCell : GameWidget
{
    public Label dayLabel = null!, amountLabel = null!, nameLabel = null!;
    public Image rewardImage = null!;
    public Widget check = null!, rays = null!;

    public void Setup(int day, BundleEntry reward, bool isToday, bool isClaimed)
    {
        Look = Theme.Look(isToday ? "slipOn" : "slip");
        dayLabel.Text = Texts.Get("Quests/DailyRewardDay", $"{day}");
        var (sprite, name) = Describe(reward);
        ResourcesUtil.LoadSpriteAsync(sprite, rewardImage);
        nameLabel.Text = name;
        amountLabel.Text = reward is { objectType: ObjectType.CURRENCY, objectId: Currency.TrackingTimeId }
            ? NumUtil.FormatRemainingTime(reward.objectAmount, hideZeros: true) : $"×{reward.objectAmount}";

        check.Active = isClaimed;
        rewardImage.Alpha = amountLabel.Alpha = isClaimed ? .45f : 1;
        rays.Active = isToday && !isClaimed;
        if (rays.Active) rewardImage.Play("pulse");
        else rewardImage.StopPlaying();
    }

    private (string? Sprite, string Name) Describe(BundleEntry reward) => reward.objectType switch
    {
        ObjectType.ITEM when gameController.inventoryController.GetItemTemplate((ItemId)reward.objectId) is { } item => (item.iconResPath, ""),
        ObjectType.CURRENCY when gameController.walletController.GetCurrency(reward.objectId) is { } currency => (currency.icon, currency.GetName()),
        _ => (SpritePath.Icon("backpack", "brassLight", "brass"), ""),
    };

    [Sample]
    private void Today() => Setup(6, BundleEntry.OfCurrency(Currency.DiamondsId, 3), isToday: true, isClaimed: false);
}
