namespace Vornhollow.Game.Tests;

public class ItemScreenTests : BagFixture
{
    [TestCase(ItemId.SmallPotion, Currency.EnergyId, -3, 0, 4, TestName = "A potion heals no more than is missing")]
    [TestCase(ItemId.SmallManaFood, Currency.ManaId, -30, 0, 4)]
    [TestCase(ItemId.SmallPotion, Currency.EnergyId, 0, 0, 5, TestName = "At full health the potion is kept")]
    [TestCase(ItemId.SmallPotion, Currency.EnergyId, 7, 7, 5, TestName = "Health beyond the maximum is not healed away")]
    [TestCase(ItemId.CurePotion, Currency.EnergyId, -3, -3, 5, TestName = "A cure is only for fights")]
    public void UsingFillsWhatIsMissing(ItemId id, int currencyId, int overMaximum, int overMaximumAfter, int left)
    {
        int maximum = Wallet.GetCurrency(currencyId)!.maxBalance;
        SetBalance(currencyId, maximum + overMaximum);
        game.Click(ItemDetailsVC.Present(Hub, Give(id, 5 - Bag.GetAmount(id))).useButton);
        Assert.That(
            (Wallet.GetBalance(currencyId) - maximum, Bag.GetAmount(id), game.TopScreen is GeneralDialogVC),
            Is.EqualTo((overMaximumAfter, left, left == 5))
        );
    }

    [Test]
    public void WhatIsNeededToBuildCookAndBrewSaysWhereItIsFound()
    {
        var materials = Bag.itemTemplates.Where(item =>
            item.itemType is ItemType.BuildingIngredient or ItemType.FoodIngredient or ItemType.PotionIngredient or ItemType.EmptyPotion
        );
        Assert.That(materials.Where(item => ItemDescription.GetSource(new Item(item), Hub) == null).Select(item => item.id), Is.Empty);
        Assert.That(
            ItemDetailsVC.Present(Hub, Give(ItemId.BuildingResourceLargeStones)).itemDescriptionLabel.Text,
            Does.EndWith(Texts.Get("Inventory/ItemSourceRocks"))
        );
        Assert.That(
            ItemDetailsVC.Present(Hub, Give(ItemId.Tier12WeaponIngredient0)).itemDescriptionLabel.Text,
            Does.Not.Contain(Texts.Get("Inventory/ItemSourceRocks")),
            "a new hero would search the rocks in vain"
        );
    }

    [Test]
    public void ASecondTorchBurnsOnAfterTheFirst()
    {
        var torches = Give(ItemId.Torches, 2);
        ItemDetailsVC.Present(Hub, torches).OnUseButtonPressed();
        ItemDetailsVC.Present(Hub, torches).OnUseButtonPressed();
        Assert.That(TimeUtil.GetTimeRemaining(Hub.progressController.activeBonusItems.Single().deactivationTime, Hub), Is.EqualTo(1800));
        Assert.That(torches.amount.GetValue(), Is.Zero);
    }

    [Test]
    public void ThreeOfFourShellsHoldAnOpal()
    {
        Give(ItemId.Shell, 1000);
        var found = Bag.OpenShells(5000).bundleEntries.OrderBy(entry => entry.objectId).ToList();
        Assert.That(found.Select(entry => (ItemId)entry.objectId), Is.EqualTo([ItemId.CommonOpal, ItemId.UncommonOpal, ItemId.RareOpal]));
        Assert.That(found.Select(entry => entry.objectAmount), Is.EqualTo(new[] { 100, 200, 450 }).Within(40));
        Assert.That(Bag.GetAmount(ItemId.Shell), Is.Zero);
    }

    [Test]
    public void TheBagBelowAShellsRewardShowsItsOpals()
    {
        var screen = OpenBag();
        screen.tabs.Select(6);
        RewardsVC
            .Present(Hub, Bundle.Of(BundleEntry.Of(ObjectType.ITEM, (int)ItemId.RareOpal, 1)), Texts.Get("Inventory/OpalFound"))
            .OnContinueButtonPressed();
        Assert.That(RowsOf(screen.itemList).Select(row => row.item.id), Does.Contain(ItemId.RareOpal));
    }

    [TestCase(2, 3, true), TestCase(5, 0, false)]
    public void TheDetailsStayOpenWhileSomethingIsLeft(int thrownAway, int left, bool staysOpen)
    {
        var details = ItemDetailsVC.Present(Hub, Give(ItemId.Bones, 5));
        game.Click(details.purgeButton);
        game.Top<SliderDialogVC>().slider.Value = thrownAway;
        game.Top<SliderDialogVC>().OnContinuePressed();
        Assert.That((Bag.GetAmount(ItemId.Bones), details.isVisible), Is.EqualTo((left, staysOpen)));
    }

    [Test]
    public void PagingWrapsAndOffersOnlyWhatTheHeroCanWield()
    {
        List<Item> weapons = [Give(ItemId.Tier1Axe), Give(ItemId.Tier1Bow), Give(ItemId.Tier5TwoHandedSword)];
        var details = ItemDetailsVC.Present(Hub, weapons[0], weapons);
        game.Click(details.prevButton);
        Assert.That((details.item, details.equipButton.Active), Is.EqualTo((weapons[2], false)));
        game.Click(details.nextButton);
        game.Click(details.equipButton);
        Assert.That((Bag.GetEquipedLeftHandedItem(), details.IsClosed), Is.EqualTo((weapons[0], true)));
    }

    [Test]
    public void AnyWeaponsMayBeThrownAwayButNotAll()
    {
        var (axe, bow) = (Give(ItemId.Tier1Axe), Give(ItemId.Tier1Bow));
        var screen = OpenBag();
        screen.tabs.Select(1);
        game.Click(screen.multiSelectButton);
        foreach (var weapon in new[] { axe, bow, axe, axe })
            game.Click(RowOf(screen.itemList, weapon).rowButton);
        DiscardSelected();
        Assert.That(Bag.GetWeaponItems(), Has.Count.EqualTo(2));

        game.Click(RowOf(screen.itemList, bow).rowButton);
        DiscardSelected();
        Assert.That(Bag.GetWeaponItems(), Is.EqualTo([bow]));

        ItemDetailsVC.Present(Hub, bow).OnPurgeButtonPressed();
        game.Top<GeneralDialogVC>().OnYesPressed();
        Assert.That(Bag.GetWeaponItems(), Is.EqualTo([bow]));

        void DiscardSelected()
        {
            game.Click(screen.actionButton);
            game.Click(game.Top<GeneralDialogVC>().yesButton);
        }
    }

    [TestCase(ItemId.Tier1Quiver, true)]
    [TestCase(ItemId.Tier1Book, true)]
    [TestCase(ItemId.Tier5TwoHandedSword, true, TestName = "A weapon beyond the hero's skill does not replace his last")]
    [TestCase(ItemId.Tier1Orb, false)]
    public void TheLastWeaponToFightWithIsKept(ItemId other, bool isKept)
    {
        var (axe, spare) = (Give(ItemId.Tier1Axe), Give(other));
        Assert.That(Bag.IsLastWeaponAmong([spare]), Is.False);

        ItemDetailsVC.Present(Hub, axe).OnPurgeButtonPressed();
        game.Top<GeneralDialogVC>().OnYesPressed();
        Assert.That(Bag.items.Contains(axe), Is.EqualTo(isKept));
    }

    [TestCase(1, false)]
    [TestCase(0, true, TestName = "The quest would take it from his hand")]
    public void DiscardingWhatTheHeroWearsLeavesAQuestItsOwnPieces(int spare, bool isNeeded)
    {
        Give(ItemId.Tier1Bow);
        var worn = Give(ItemId.Tier1Axe);
        worn.equiped = true;
        for (int i = 0; i < spare; i++)
            Give(ItemId.Tier1Axe);
        Hub.questController.activeQuests.Add(
            new Quest
            {
                questConfigId = (int)QuestItemType.FindItem,
                targetId = (int)ItemId.Tier1Axe,
                targetAmount = 1,
            }
        );
        ItemDetailsVC.Present(Hub, worn).OnPurgeButtonPressed();
        string needs = Texts.Highlight("Quests/QuestStillNeeds", "Plain Axe × 1");
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text.Contains(needs), Is.EqualTo(isNeeded));
    }

    [TestCase(ItemType.Sword, "Sword Shield")]
    [TestCase(ItemType.Bow, "Quiver")]
    [TestCase(ItemType.Wand, "Book")]
    [TestCase(ItemType.Staff, "")]
    public void TheOffHandIsOfferedWhatSuitsTheMainHand(ItemType main, string offered)
    {
        foreach (var id in new[] { ItemId.Tier1Quiver, ItemId.Tier1Book, ItemId.Tier1Orb, ItemId.Tier1Shield })
            Give(id);
        Bag.TryEquipWeaponTier(main, 1);
        game.Click(OpenBag().equipementItemSlots.Single(slot => slot.Mode == QuickItemPickMode.Offhand));
        var rows = game.TopScreen is QuickItemPickVC picker ? RowsOf(picker.itemList) : [];
        Assert.That(string.Join(' ', rows.Select(row => row.item.itemType)), Is.EqualTo(offered));
        if (rows.Count == 0)
            return;

        game.Click(rows[^1].selectButton);
        Assert.That(
            (Bag.GetEquipedLeftHandedItem()!.itemType, Bag.GetEquipedRightHandedItem(), game.TopScreen is InventoryVC),
            Is.EqualTo((main, rows[^1].item, true))
        );
    }

    [TestCase(ItemId.Tier1Quiver, true, false, TestName = "A weak bow is no gain, though it beats the old quiver")]
    [TestCase(ItemId.Tier12Quiver, false, true, TestName = "Any bow is better than an empty hand beside a good quiver")]
    public void WeaponsAreComparedWithTheOneInTheirHand(ItemId quiver, bool holdsBow, bool isStronger)
    {
        Bag.EquipWeapon(Give(quiver), offhand: true);
        var weak = Give(ItemId.Tier1Bow);
        if (holdsBow)
            Bag.TryEquipWeaponTier(ItemType.Bow, 2);
        game.Click(OpenBag().equipementItemSlots.Single(slot => slot.Mode == QuickItemPickMode.Weapon));
        Assert.That(RowOf(game.Top<QuickItemPickVC>().itemList, weak).frame.compareStatusIcon.Active, Is.EqualTo(isStronger));
    }

    [Test]
    public void ThePickerShowsWhatIsLeftAfterItsDetailsThrewSomethingAway()
    {
        var (axe, bow) = (Give(ItemId.Tier1Axe), Give(ItemId.Tier1Bow));
        game.Click(OpenBag().equipementItemSlots.Single(slot => slot.Mode == QuickItemPickMode.Weapon));
        var list = game.Top<QuickItemPickVC>().itemList;
        game.Click(RowOf(list, bow).frame);
        game.Click(game.Top<ItemDetailsVC>().purgeButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That(RowsOf(list).Select(row => row.item), Is.EqualTo([axe]));
    }

    [Test]
    public void ANewPlayerSeesAtOnceWhichWeaponsHeCanHold()
    {
        Bag.LoadSaveGame(null);
        var bag = OpenBag();
        foreach (var id in new[] { ItemId.Tier1Staff, ItemId.Tier1OneHandedSword })
        {
            game.Click(bag.equipementItemSlots.First(slot => slot.Mode == QuickItemPickMode.Weapon));
            var list = game.Top<QuickItemPickVC>().itemList;
            game.Scene.Step(seconds: 0);
            Assert.That(list.Offset, Is.InRange(1, list.Range), "it doesn't slide back from beyond its end");
            game.Click(RowOf(list, Bag.GetItem(id)!).selectButton);
            Assert.That(Bag.GetEquipedLeftHandedItem()?.id, Is.EqualTo(id));
        }
    }

    [Test]
    public void WhatIsWornAndWhatWouldBeBetterStaysInSight()
    {
        Bag.EquipWeapon(Give(ItemId.Tier2OneHandedSword), offhand: false);
        foreach (var id in new[] { ItemId.Tier12Staff, ItemId.Tier1Axe, ItemId.Tier1Bow, ItemId.Tier1OneHandedSword })
            Give(id);
        game.Click(OpenBag().equipementItemSlots.Single(slot => slot.Mode == QuickItemPickMode.Weapon));
        game.Scene.Step(seconds: 0);
        var list = game.Top<QuickItemPickVC>().itemList;
        Assert.That((list.Range > 0, list.Offset), Is.EqualTo((true, 0)));
    }

    private InventoryVC OpenBag()
    {
        var screen = ResourcesUtil.LoadGUI<InventoryVC>(Hub);
        Hub.navigationController.PresentViewController(screen);
        game.Play(.2);
        Hub.tutorialController.HideDialog();
        return screen;
    }

    private GeneralItemCell RowOf(ListView list, Item item) => RowsOf(list).Single(row => row.item == item);

    private List<GeneralItemCell> RowsOf(ListView list)
    {
        game.Play(.14);
        return
        [
            .. list.Children[0]
                .Children.OfType<GeneralItemCell>()
                .Where(row => row.Active)
                .OrderByDescending(row => row.AnchoredPosition.Y),
        ];
    }
}
