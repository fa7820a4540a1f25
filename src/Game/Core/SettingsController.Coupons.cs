using Newtonsoft.Json;

namespace Vornhollow.Game;

// Gifts from the makers, which wait on the backend until the game asks for them.
public partial class SettingsController
{
    private string RedeemedKey => $"redeemedCoupons-{gameController.playfabController.uid}";

    /// <summary>Coupons whose removal has been asked for, until it has been heard of.</summary>
    private string AwaitedKey => $"awaitedCoupons-{gameController.playfabController.uid}";

    /// <summary>Nothing is granted before the backend has let go of it, and no code twice.</summary>
    public void CheckForRedeemableCoupons()
    {
        var backend = gameController.playfabController;
        backend.GetPendingCoupons(
            (_, coupons, _) =>
            {
                if (coupons == null)
                    return;
                RedeemRemoved(coupons);
                if (coupons.Count == 0)
                    return;
                gameController.host.Store.Set(AwaitedKey, JsonConvert.SerializeObject(coupons));
                gameController.Save(async: false);
                backend.RemovePendingCoupon(
                    (isRemoved, _) =>
                    {
                        if (isRemoved)
                            Redeem(coupons);
                    }
                );
            }
        );
    }

    /// <summary>A journey may begin before the answer to a removal. What is no longer pending was removed all the same.</summary>
    private void RedeemRemoved(List<CouponData> pending)
    {
        var stillThere = pending.Select(JsonConvert.SerializeObject).ToHashSet();
        var awaited = PlayFabController.ReadCoupons(gameController.host.Store.GetText(AwaitedKey)) ?? [];
        awaited.RemoveAll(coupon => stillThere.Contains(JsonConvert.SerializeObject(coupon)));
        if (awaited.Count > 0)
            Redeem(awaited);
    }

    private void Redeem(List<CouponData> coupons)
    {
        var store = gameController.host.Store;
        var redeemed = (store.GetText(RedeemedKey) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries).ToHashSet();
        foreach (var coupon in coupons)
        {
            if (coupon.code is { Length: > 0 } code && !redeemed.Add(code))
                continue;
            foreach (var entry in coupon.content ?? [])
                Grant(entry);
        }
        store.Set(RedeemedKey, string.Join('\n', redeemed));
        store.Delete(AwaitedKey);
        gameController.Save(async: false);
        if (gameController.guildController is { IsInGuild: true, owedSlots: > 0 })
            gameController.azureController.ReloadGeneral();
    }

    private void Grant(CouponEntry entry)
    {
        var game = gameController;
        int amount = Math.Max(0, entry.amount);
        if (amount == 0 && entry.type is not "items")
            return;
        switch (entry.type)
        {
            case "xp":
                game.progressController.AddExperience(amount);
                break;
            case "coins":
                game.walletController.Add(Currency.CoinsId, amount);
                break;
            case "gems":
                game.walletController.Add(Currency.DiamondsId, amount);
                break;
            case "health":
                game.walletController.Add(Currency.EnergyId, amount);
                break;
            case "mana":
                game.walletController.Add(Currency.ManaId, amount);
                break;
            case "moveseconds":
                game.walletController.Add(Currency.MovementId, amount);
                break;
            case "villagers":
                game.buildController.settlementPopulation += amount;
                break;
            case "skillpoints":
                game.skillController.AddSkillPoints(amount);
                break;
            case "abilitypoints":
                game.abilityController.AddAbilityPoints(amount);
                break;
            case "guildportals":
                game.inventoryController.Add((ItemId)6, amount);
                break;
            case "storage":
                game.inventoryController.rewardedInventoryCapacity += amount;
                game.achievementsController.CheckInventory();
                break;
            case "guildmemberslots":
                game.guildController.owedSlots += amount;
                break;
            case "items":
                foreach (var item in entry.items ?? [])
                    if (item is { amount: > 0 } && Enum.IsDefined((ItemId)item.itemid))
                        game.inventoryController.Add((ItemId)item.itemid, item.amount);
                break;
        }
    }
}
