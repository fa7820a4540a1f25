using Vornhollow.Figures;

namespace Vornhollow.Game;

// The shelf that the members share. A deal is settled when the backend has answered, whatever screen is open by then.
public partial class GuildController
{
    public const int ExtraItemSellSlotPrice = 100,
        MaxExtraItemSellSlots = 10;

    public const string TooFewCoins = "Guilds/GuildTradeErrorNotEnoughCoins",
        SoldOut = "Guilds/GuildTradeErrorNotEnoughItems";

    private const int NoDecal = -1;

    private InventoryController Inventory => gameController.inventoryController;

    public int GetMaxTradableItemCount() =>
        gameController.buildController.GetAdditionalGuildTraderSlots() + extraItemSellSlots + FreeSellSlots;

    public int GetFreeSellSlots() => Math.Max(0, GetMaxTradableItemCount() - GetOffers().Count(IsOwnOffer));

    public int GetNextSellSlotPrice() => ExtraItemSellSlotPrice * (extraItemSellSlots + 1);

    public void OnSellSlotBought()
    {
        extraItemSellSlots++;
        gameController.Save(async: true);
    }

    public bool IsGuildShopUnlocked() => IsGuildShopTimeToUnlock() <= 0;

    public long IsGuildShopTimeToUnlock() => TimeUtil.GetTimeRemaining(guildShopUnlockTS, gameController);

    public void ResetGuildShopUnlockTS() => guildShopUnlockTS = TimeUtil.GetServerUnixTime(gameController) + ShopLockSeconds;

    /// <summary>The shelf as it was last received, without what no bag could hold.</summary>
    public List<Item> GetOffers() => [.. Azure.latestReceivedTradeItems.Select(ToItem).OfType<Item>()];

    public bool IsOwnOffer(Item offer) => offer.sellerId == Account.uid;

    public long GetProceeds(Item item, int amount) => (long)Inventory.GetSellPrice(item) * amount;

    /// <summary>An own offer is taken back for what it has brought.</summary>
    public long GetPrice(Item offer, int amount) =>
        IsOwnOffer(offer) ? GetProceeds(offer, amount) : (long)Inventory.GetBuyPrice(offer) * amount;

    /// <summary>
    /// The sale is on the disk before the backend hears of it: however the game ends, the ware is never on the shelf and in the bag.
    /// </summary>
    /// <returns>The term that says why it failed, or none.</returns>
    public async Task<string?> Sell(Item item, int amount)
    {
        if (!Inventory.Subtract(item, amount))
            return NotConnected;
        var wallet = gameController.walletController;
        int proceeds = (int)Math.Min(GetProceeds(item, amount), int.MaxValue - wallet.GetBalance(Currency.CoinsId));
        wallet.Add(Currency.CoinsId, proceeds, isEarned: false);
        gameController.Save(async: false);

        bool isOffered = !gameController.saveWriter.HasFailed && await Offer(item, amount);
        if (isOffered)
        {
            wallet.CountAsEarned(Currency.CoinsId, proceeds);
            gameController.monthlyChallengesController.OnItemsSoldToGuild(amount);
            gameController.mapController.UpdatePlayerModel();
        }
        else
        {
            wallet.Add(Currency.CoinsId, -proceeds, isEarned: false);
            Inventory.PutBack(item, amount);
        }
        gameController.Save(async: true);
        return isOffered ? null : NotConnected;
    }

    /// <returns>The term that says why it failed, or none.</returns>
    public async Task<string?> Buy(Item offer, int amount)
    {
        var wallet = gameController.walletController;
        long price = GetPrice(offer, amount);
        if (wallet.GetBalance(Currency.CoinsId) < price)
            return TooFewCoins;

        var (isTaken, wasTooLate) = await HearBoth(ended => Azure.RemoveGuildTradeItem(offer.uuid, amount, ended));
        if (!isTaken)
            return wasTooLate ? SoldOut : NotConnected;
        if (!wallet.Subtract(Currency.CoinsId, (int)price, AnalyticsCurrencyReason.trader_guild))
            return TooFewCoins;

        if (Inventory.Add(offer.id, amount) is { stackable: false } piece)
            MakeLike(offer, piece);
        if (!IsOwnOffer(offer))
            gameController.monthlyChallengesController.OnItemsBoughtFromGuild(amount);
        gameController.Save(async: true);
        return null;
    }

    private Task<bool> Offer(Item item, int amount)
    {
        var perk = item.perks.FirstOrDefault();
        return Hear<bool>(ended =>
            Azure.AddNewGuildTradeItem(
                (int)item.id,
                amount,
                item.crafted ? 1 : 0,
                (int)item.rarity,
                (int)(perk?.type ?? ItemPerkType.None),
                perk?.delta ?? 0,
                item.color0,
                item.color1,
                item.color2,
                item.decalId,
                ended
            )
        );
    }

    private static void MakeLike(Item offer, Item piece)
    {
        piece.rarity = offer.rarity;
        piece.crafted = offer.crafted;
        piece.color0 = offer.color0;
        piece.color1 = offer.color1;
        piece.color2 = offer.color2;
        piece.decalId = offer.decalId;
        if (offer.rarity > ItemRarity.Common)
            piece.perks = offer.perks;
    }

    private Item? ToItem(TradeItem? offer)
    {
        if (offer == null || Inventory.GetItemTemplate((ItemId)offer.id) is not { } template || !IsSound(offer, template))
            return null;
        return new Item(template)
        {
            amount = new SafeInt(offer.amount),
            crafted = offer.crafted == 1,
            rarity = (ItemRarity)offer.rarity,
            perks = offer.perkType < 0 ? [] : [new ItemPerk { type = (ItemPerkType)offer.perkType, delta = offer.perkDelta }],
            sellerId = offer.sellerId ?? "",
            sellerName = StringUtil.PlayerName(offer.sellerName),
            color0 = offer.color0,
            color1 = offer.color1,
            color2 = offer.color2,
            decalId = offer.decal,
            uuid = offer.uuid ?? "",
        };
    }

    private static bool IsSound(TradeItem offer, Item template) =>
        (template.stackable ? offer.amount >= 1 : offer.amount == 1)
        && Enum.IsDefined((ItemRarity)offer.rarity)
        && Enum.IsDefined((ItemPerkType)offer.perkType)
        && offer.perkDelta is >= 0 and <= InventoryController.LargestPerk
        && new[] { offer.color0, offer.color1, offer.color2 }.All(dye => dye >= 0 && dye < Item.CustomArmorColorsCount())
        && offer.decal >= NoDecal
        && offer.decal < Emblems.Count;
}
