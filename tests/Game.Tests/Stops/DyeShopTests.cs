namespace Vornhollow.Game.Tests;

public class DyeShopTests : GameFixture
{
    private InventoryController Bag => Hub.inventoryController;

    [SetUp]
    public void Undress()
    {
        foreach (var item in Bag.items)
            item.equiped = false;
    }

    [Test]
    public void WithNothingToDyeTheShopSaysSo()
    {
        game.Visit<GeneralDialogVC>(game.PutPoint(PoiType.DyeShop));
        Assert.That(Hub.navigationController.Find<DyeShopVC>(), Is.Null);
    }

    [Test]
    public void AppliedColoursAndDecalsCostOneDyeAPieceAndAreKept()
    {
        var shop = Enter(dyes: 3, ItemId.Tier1HeavyChest, ItemId.Tier1RobeCape);
        Assert.That((shop.decalNode.Active, shop.applyButton.Enabled, shop.resetButton.Enabled), Is.EqualTo((false, false, false)));
        shop.OnColor0LeftPressed();
        shop.OnColor1RightPressed();
        shop.OnColor2LeftPressed();
        shop.OnColor2RightPressed();
        shop.OnItemLeftPressed();
        shop.OnDecalLeftPressed();
        Assert.That((shop.decalNode.Active, shop.costLabel.Text), Is.EqualTo((true, "2/3")));

        game.Click(shop.applyButton);
        Assert.That((shop.costLabel.Text, shop.applyButton.Enabled, shop.resetButton.Enabled), Is.EqualTo(("0/1", false, false)));
        game.Restart();
        Assert.That((Paint(ItemType.Chest), Paint(ItemType.Cape)), Is.EqualTo(((52, 1, 0, 0), (0, 0, 0, 15))));
    }

    [Test]
    public void WhatIsOnlyTriedShowsOnThePreviewAndChangesNothing()
    {
        Bag.helmetHidden = true;
        var shop = Enter(dyes: 1, ItemId.Tier1HeavyHelmet);
        shop.OnColor0RightPressed();
        Assert.That(shop.Fitting.GetGear().Helmet?.color0, Is.EqualTo(1));

        shop.OnCloseButtonPressed();
        Assert.That((Paint(ItemType.Helmet), Bag.GetAmount(ItemId.Dyes)), Is.EqualTo(((0, 0, 0, 0), 1)));
    }

    [Test]
    public void WithTooFewDyesTheEditsWaitForAPack()
    {
        var shop = Enter(dyes: 1, ItemId.Tier1HeavyChest, ItemId.Tier1HeavyHelmet, ItemId.Tier1Shield);
        shop.OnColor0RightPressed();
        game.Click(shop.useForAllToggle);
        shop.OnDecalRightPressed();
        shop.OnApplyPressed();
        Assert.That(
            (shop.costLabel.Text, shop.costLabel.Color, shop.itemLeftButton.Active),
            Is.EqualTo(("3/1", Theme.Color("tooDear"), false))
        );
        Assert.That(Paint(ItemType.Chest), Is.EqualTo((0, 0, 0, 0)));

        game.Click(shop.shopButton);
        Bag.Add(ItemId.Dyes, 10);
        game.Top<ShopVC>().OnCloseButtonPressed();
        Assert.That(game.Top<DyeShopVC>().costLabel.Text, Is.EqualTo("3/11"));
        game.Click(shop.applyButton);
        Assert.That((Paint(ItemType.Helmet), Paint(ItemType.Shield)), Is.EqualTo(((1, 0, 0, 0), (1, 0, 0, 1))));
    }

    [Test]
    public void AQuiverPaysForNoDecal()
    {
        var shop = Enter(dyes: 5, ItemId.Tier1RobeCape, ItemId.Tier1Quiver);
        shop.OnDecalRightPressed();
        game.Click(shop.useForAllToggle);
        Assert.That(shop.Fitting.CurrentCost, Is.EqualTo(1));
        game.Click(shop.applyButton);
        Assert.That((shop.Fitting.CurrentCost, Paint(ItemType.Quiver)), Is.EqualTo((0, (0, 0, 0, 0))));
    }

    [TestCase(ItemId.Tier11Shuriken, 1, 1)]
    [TestCase(ItemId.Tier12Shuriken, 3, 2)]
    public void AShurikenPaysOnlyForColoursThatShow(ItemId shuriken, int colours, int cost)
    {
        Bag.EquipWeapon(Bag.Add(shuriken, 1)!, offhand: false);
        var shop = Enter(dyes: 5, ItemId.Tier1RobeCape);
        shop.OnColor1RightPressed();
        shop.OnItemRightPressed();
        Assert.That(shop.swatchNodes.Count(node => node.Active), Is.EqualTo(colours));

        shop.OnItemLeftPressed();
        game.Click(shop.useForAllToggle);
        Assert.That(shop.Fitting.CurrentCost, Is.EqualTo(cost));
    }

    [TestCase(false, 1, TestName = "Reset takes back the chosen piece")]
    [TestCase(true, 0, TestName = "Reset for all gives each piece its own colours back")]
    public void Reset(bool forAll, int cost)
    {
        Wear(ItemId.Tier1HeavyChest).color1 = 7;
        var shop = Enter(dyes: 0, ItemId.Tier1RobeCape);
        shop.OnColor0RightPressed();
        shop.OnItemRightPressed();
        shop.OnDecalRightPressed();
        if (forAll)
            game.Click(shop.useForAllToggle);
        game.Click(shop.resetButton);
        Assert.That((shop.Fitting.CurrentCost, shop.resetButton.Enabled), Is.EqualTo((cost, false)));
    }

    [Test]
    public void StoredColoursAndDecalsThatDoNotExistAreNone()
    {
        var cape = Wear(ItemId.Tier1RobeCape);
        cape.color0 = 53;
        cape.color1 = -1;
        cape.color2 = 52;
        cape.decalId = 16;
        game.Restart();
        Assert.That(Paint(ItemType.Cape), Is.EqualTo((0, 0, 52, 0)));
    }

    private DyeShopVC Enter(int dyes, params ItemId[] worn)
    {
        if (dyes > 0)
            Bag.Add(ItemId.Dyes, dyes);
        foreach (var id in worn)
            Wear(id);
        return game.Visit<DyeShopVC>(game.PutPoint(PoiType.DyeShop));
    }

    private Item Wear(ItemId id)
    {
        var piece = Bag.Add(id, 1)!;
        if (piece.itemType == ItemType.Quiver)
            Bag.EquipOffhandPiece(piece);
        else
            Bag.EquipArmorPiece(piece);
        return piece;
    }

    private (int, int, int, int) Paint(ItemType type)
    {
        var piece = Bag.GetEquipedItem(type)!;
        return (piece.color0, piece.color1, piece.color2, piece.decalId);
    }
}
