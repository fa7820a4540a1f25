namespace Vornhollow.Game;

// One gift a day to all friends. A gift keeps for a day, and each kind can be opened once a day.
public partial class FriendsController
{
    private static readonly string[] rewardIcons =
    [
        SpritePath.Icon("cut-diamond", "#BDF0FF", "sapphire"),
        SpritePath.Icon("two-coins", "gold", "goldDark"),
        SpritePath.Icon("brick-pile", "#F2C9A0", "#B8693C"),
        SpritePath.Icon("health-potion", "#FF9AA2", "ruby"),
        SpritePath.Icon("swords-emblem", "#F2F5FA", "#9AA8BC"),
    ];

    public static string GetGiftTitle(FriendRewardType type) => Texts.Get($"Hud/FriendsGift{(int)type}Title");

    public static string GetGiftDescription(FriendRewardType type) => Texts.Get($"Hud/FriendsGift{(int)type}Description");

    public static string GetGiftIcon(FriendRewardType type) => rewardIcons[(int)type];

    public long GetDurationTillNextAvailableSendGift() => GetRestOfDay(lastRewardSend);

    public bool CanSendGift() => GetDurationTillNextAvailableSendGift() <= 0;

    /// <summary>Seconds until a day has passed since then: 0 in the last one, −1 ever after.</summary>
    public long GetRestOfDay(long since) => TimeUtil.GetTimeRemaining(since + TimeUtil.SecondsPerDay, gameController);

    public bool IsClaimable(FriendReward reward) => GetRestOfDay(reward.lastTypeClaim) <= 0;

    /// <summary>The gifts of a kind that are still shown.</summary>
    public List<PendingGift> GetUnexpiredGifts(FriendReward reward) => reward.pendingGifts.FindAll(gift => GetRestOfDay(gift.ts) >= 0);

    public bool HasGiftOfPlayer(string playerId) => HasGift(playerId, mustBeClaimable: false);

    public bool HasClaimableGiftOfPlayer(string playerId) => HasGift(playerId, mustBeClaimable: true);

    public bool HasClaimableGifts() => HasGift(senderId: null, mustBeClaimable: true);

    public void OnPlayerProfileUpdated()
    {
        if (gameController.azureController.player is not { } player)
            return;
        List<PendingGift> gifts = [.. player.pendingGifts ?? [], .. GetGiftsOfSpecialUsers()];
        foreach (var reward in rewards)
            reward.pendingGifts = gifts.FindAll(gift => gift?.giftType == (int)reward.type);
    }

    /// <param name="sent">Hears whether the gifts are on their way.</param>
    public void GiveRewardToAllFriends(FriendRewardType type, Action<bool> sent) =>
        gameController.azureController.GiveRewardToFriends(
            (int)type,
            time =>
            {
                if (time != null)
                {
                    lastRewardSend = time.Value;
                    gameController.Save(async: true);
                }
                sent(time != null);
            }
        );

    /// <summary>
    /// Opens the gifts of one kind, whoever sent them, and answers what is inside. The caller grants it in the same frame.
    /// </summary>
    public Bundle? TryClaim(FriendReward reward)
    {
        if (!IsClaimable(reward) || GetUnexpiredGifts(reward).Count == 0)
            return null;
        reward.lastTypeClaim = TimeUtil.GetServerUnixTime(gameController);
        gameController.Save(async: true);
        return Bundle.Of(Unwrap(reward.type));
    }

    private static IEnumerable<BundleEntry> Unwrap(FriendRewardType type) =>
        type switch
        {
            FriendRewardType.Gems => [BundleEntry.OfCurrency(Currency.DiamondsId, 3)],
            FriendRewardType.Coins => [BundleEntry.OfCurrency(Currency.CoinsId, 250)],
            FriendRewardType.BuildingMaterials => Draw(5, item => item.itemType == ItemType.BuildingIngredient),
            FriendRewardType.Potions => Draw(3, item => item.itemType == ItemType.Potion),
            FriendRewardType.Gear =>
            [
                .. Draw(1, item => item.armorType != ArmorType.None, highestRarity: 3),
                .. Draw(1, item => InventoryController.IsWeapon(item.itemType), highestRarity: 3),
            ],
            _ => [],
        };

    private static IEnumerable<BundleEntry> Draw(int count, Func<Item, bool> fits, int highestRarity = 0)
    {
        var choice = ItemCatalogue.Templates.Where(fits).ToList();
        for (int i = 0; i < count; i++)
            yield return BundleEntry.Of(
                ObjectType.ITEM,
                (int)choice[RandomUtil.Next(choice.Count)].id,
                1,
                RandomUtil.Next(highestRarity + 1)
            );
    }

    // The HUD asks all the time, so this allocates nothing.
    private bool HasGift(string? senderId, bool mustBeClaimable)
    {
        foreach (var reward in rewards)
        foreach (var gift in reward.pendingGifts)
            if ((senderId == null || gift.senderId == senderId) && GetRestOfDay(gift.ts) > 0 && (!mustBeClaimable || IsClaimable(reward)))
                return true;
        return false;
    }
}
