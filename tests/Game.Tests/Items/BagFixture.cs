namespace Vornhollow.Game.Tests;

/// <summary>Tests that begin with a new player whose bag holds no gear at all.</summary>
public abstract class BagFixture : GameFixture
{
    protected InventoryController Bag => Hub.inventoryController;
    protected WalletController Wallet => Hub.walletController;

    [SetUp]
    public void EmptyBag() => Bag.LoadSaveGame(new());

    protected static Item Template(ItemId id) => ItemCatalogue.Find(id)!;

    protected Item Give(ItemId id, int amount = 1) => Bag.Add(id, amount)!;

    protected Item Wear(ItemId id, params ItemPerk[] perks)
    {
        var piece = Give(id);
        piece.perks.AddRange(perks);
        Bag.EquipArmorPiece(piece);
        return piece;
    }

    protected Currency SetBalance(int currencyId, int balance)
    {
        var currency = Wallet.GetCurrency(currencyId)!;
        currency.balance = new SafeInt(balance);
        return currency;
    }

    /// <summary>With what the hero's folk adds.</summary>
    protected void SetSkill(SkillType skill, int level) =>
        Hub.skillController.GetSkill(skill)!.level = new SafeInt(
            level - Hub.skillController.GetRaceSkillBonus(Hub.characterController.characterRace, skill)
        );
}
