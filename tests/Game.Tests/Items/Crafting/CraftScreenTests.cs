namespace Vornhollow.Game.Tests;

public class CraftScreenTests : GameFixture
{
    private InventoryController Bag => Hub.inventoryController;

    [SetUp]
    public void Begin() => Bag.items.Clear();

    [Test]
    public void AForgedWeaponIsShownAndKeepsItsMark()
    {
        var forged = Challenge(MonthlyChallengeType.CrafWeaponItems);
        Bag.Add(ItemId.Tier1WeaponIngredient0, 5);
        Bag.Add(ItemId.Tier1WeaponIngredient1, 5);
        var forge = game.VisitStation(BuildingId.WeaponCraftStation);
        game.Click(game.Shown<CraftCell>(forge)[0].craftButton);
        var details = game.Top<ItemDetailsVC>();
        Assert.That((details.titleText.Text, forged.amount.GetValue()), Is.EqualTo((Texts.Get("Inventory/DetailsTitleItemCrafted"), 1)));
        Assert.That(details.buttonsNode.Active, Is.False);
        game.Play(1);
        game.Tap(Key.Enter);
        Assert.That(game.TopScreen, Is.SameAs(forge));

        game.Restart();
        var axe = Bag.GetItem(details.item.id)!;
        Assert.That((axe.crafted, Bag.GetAmount(ItemId.Tier1WeaponIngredient0)), Is.EqualTo((true, 3)));
        Assert.That(axe.GetTotalItemPower(), Is.GreaterThan(axe.power));
    }

    [Test]
    public void OnePotionIsMadeAtOnceUnlessTheBagIsFull()
    {
        Bag.Add(ItemId.SmallPotionIngredient, 1);
        Bag.Add(ItemId.SmallEmptyPotion, 3);
        var tent = game.VisitStation(BuildingId.PotionsCraftStation);
        Assert.That((tent.tabs.Active, tent.nextQualityButton.Enabled, tent.qualityLabel.Text), Is.EqualTo((false, false, "All")));
        game.Click(game.Shown<CraftCell>(tent)[0].craftButton);
        Assert.That((Bag.GetAmount(ItemId.SmallPotion), game.TopScreen, tent.madeNode.Active), Is.EqualTo((1, (ViewController)tent, true)));
        Assert.That(game.Shown<CraftCell>(tent)[0].craftButton.Enabled, Is.False);
        game.Play(2);
        Assert.That(tent.madeNode.Active, "long enough to be read");

        Bag.Add(ItemId.BuildingResourceBricks, 1000);
        tent.RefreshDisplay();
        var row = game.Shown<CraftCell>(tent)[0];
        Assert.That((row.craftButton.Active, row.inventoryFullLabel.Active), Is.EqualTo((false, true)));
    }

    [Test]
    public void TheStorysTwentyLargePotionsAreBrewedFromBarkAndTinkeredBottles()
    {
        var quests = Hub.questController;
        var step = quests.CreateOffer(quests.GetMainQuestConfig(170)!);
        quests.Accept(step, new POI());
        Bag.rewardedInventoryCapacity = 100;
        Bag.Add(ItemId.EmptyPotionIngredient0, 104);
        Bag.Add(ItemId.EmptyPotionIngredient1, 30);
        Bag.Add(ItemId.LargePotionIngredient, 25);

        MakeAll(BuildingId.ItemCraftStation, ItemId.LargeEmptyPotion);
        MakeAll(BuildingId.PotionsCraftStation, ItemId.LargePotion);
        Assert.That(
            (step.currentAmount.GetValue(), step.targetAmount, Bag.GetAmount(ItemId.LargePotionIngredient)),
            Is.EqualTo((20, 20, 5))
        );
        Assert.That(Hub.achievementsController.GetAchievementConfig(AchievementId.Craft25Items)!.IsAchieved);

        void MakeAll(BuildingId building, ItemId made)
        {
            var station = game.VisitStation(building, level: 3);
            station.OnCraftPressed(Hub.craftController.GetRecipes(station.poiType).Single(recipe => recipe.craftableItemId == made));
            var dialog = game.Top<SliderDialogVC>();
            dialog.slider.Value = dialog.slider.Max;
            game.Click(dialog.continueButton);
            station.Close();
        }
    }

    [Test]
    public void TheTiersGoRoundAndTheLastIsNotRefined()
    {
        var workshop = game.VisitStation(BuildingId.ArmorCraftStation, level: 12);
        game.Click(workshop.previousQualityButton);
        Assert.That(game.Shown<CraftCell>(workshop).Select(row => row.Item.quality), Is.Not.Empty.And.All.EqualTo(ItemQuality.Tier12));
        workshop.tabs.Select((int)CraftVCMode.RefineMaterials);
        Assert.That((workshop.currentQuality, workshop.noItemsNode.Active), Is.EqualTo((ItemQuality.Tier11, true)));
        game.Click(workshop.nextQualityButton);
        Assert.That(workshop.currentQuality, Is.EqualTo(ItemQuality.Tier1));
    }

    [Test]
    public void AnEnhancedRingIsPaidOnceAndCountsAsArmour()
    {
        var (armour, weapons) = (Challenge(MonthlyChallengeType.EnhanceArmorItems), Challenge(MonthlyChallengeType.EnhanceWeaponItems));
        var ring = Bag.Add(ItemId.Tier1Ring, 1)!;
        Bag.AddRandomPerkToUniqueItem(ring, ItemRarity.Epic);
        Bag.Add(ItemId.UncommonArmorEnhanceIngredient, 5);
        Bag.Add(ItemId.RareArmorEnhanceIngredient, 50);
        var lab = game.VisitStation(BuildingId.ItemCraftStation, level: 2);
        lab.tabs.Select((int)CraftVCMode.Enhance);
        var row = game.Shown<EnhanceCell>(lab).Single();
        Assert.That(row.optionButtons.Select(button => button.Enabled), Is.EqualTo((bool[])[true, false, false, false]));
        Assert.That(
            row.optionButtonsText.Select(label => label.Text),
            Is.EqualTo((string[])["Rare", "Building\nLevel 3", "Building\nLevel 4", "Building\nLevel 5"])
        );

        game.Click(row.optionButtons[0]);
        lab.OnEnhancePressed(ring, ItemRarity.Rare);
        Assert.That(game.Top<ItemDetailsVC>().titleText.Text, Is.EqualTo(Texts.Get("Inventory/DetailsTitleItemEnhanced")));
        Assert.That(game.Top<ItemDetailsVC>().buttonsNode.Active, Is.False);
        Assert.That(
            (ring.rarity, ring.perks.Count, Bag.GetAmount(ItemId.UncommonArmorEnhanceIngredient)),
            Is.EqualTo((ItemRarity.Rare, 1, 2))
        );
        Assert.That((armour.amount.GetValue(), weapons.amount.GetValue()), Is.EqualTo((1, 0)));

        game.Top<ItemDetailsVC>().Close();
        lab.OnItemInfoPressed(ring);
        Assert.That(game.Top<ItemDetailsVC>().buttonsNode.Active, Is.False, "nothing is worn or thrown away at a station");
    }

    [Test]
    public void TheLastWeaponIsNotTakenApart([Values] bool withAll)
    {
        Bag.items.Clear();
        var bow = Bag.Add(ItemId.Tier1Bow, 1)!;
        var forge = game.VisitStation(BuildingId.WeaponCraftStation, level: 2);
        forge.tabs.Select((int)CraftVCMode.Deconstruct);
        game.Click(withAll ? forge.deconstructAllButton : game.Shown<DeconstructCell>(forge)[0].deconstructButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That(Bag.items, Does.Contain(bow));
    }

    [Test]
    public void WhatAQuestNeedsIsTakenApartOnlyAfterAWarning([Values] bool withAll)
    {
        Bag.Add(ItemId.Tier1Bow, 1)!.equiped = true;
        Bag.Add(ItemId.Tier1OneHandedSword, 1);
        Hub.questController.Accept(Hub.questController.CreateOffer(Hub.questController.GetMainQuestConfig(20)!), new POI());
        var forge = game.VisitStation(BuildingId.WeaponCraftStation);
        forge.tabs.Select((int)CraftVCMode.Deconstruct);
        var row = game.Shown<DeconstructCell>(forge).Single();
        game.Click(withAll ? forge.deconstructAllButton : row.deconstructButton);
        Assert.That(row.frame.questMark.Active);
        Assert.That(
            game.Top<GeneralDialogVC>().descriptionText.Text,
            Does.EndWith(Texts.Highlight("Quests/QuestStillNeeds", "Plain Sword × 3"))
        );
    }

    [TestCase(9, 4, true)]
    [TestCase(3, 4, false, TestName = "Too little to refine is not lost to the quest")]
    [TestCase(6, 2, false, TestName = "What is left over is enough for the quest")]
    public void WhatAQuestNeedsIsRefinedWithAllOnlyAfterAWarning(int ore, int wanted, bool isWarned)
    {
        var needed = Bag.Add(ItemId.Tier1WeaponIngredient0, ore)!;
        Bag.Add(ItemId.Tier1WeaponIngredient1, 4);
        Hub.questController.activeQuests.Add(
            new Quest
            {
                questConfigId = (int)QuestItemType.FindItem,
                targetId = (int)needed.id,
                targetAmount = wanted,
            }
        );
        var forge = game.VisitStation(BuildingId.WeaponCraftStation);
        forge.tabs.Select((int)CraftVCMode.RefineMaterials);
        game.Click(forge.refineAllButton);
        string needs = Texts.Highlight("Quests/QuestStillNeeds", $"{needed.name} × {wanted}");
        Assert.That(game.Top<GeneralDialogVC>().descriptionText.Text.EndsWith(needs, StringComparison.Ordinal), Is.EqualTo(isWarned));
    }

    [Test]
    public void TakingAllApartSparesFavouritesAndLosesNothingInARestart()
    {
        var bows = Enumerable.Range(0, 6).Select(_ => Bag.Add(ItemId.Tier1Bow, 1)!).ToList();
        bows[0].fav = bows[1].equiped = true;
        Bag.Add(ItemId.Tier2Bow, 1);
        Bag.Add(ItemId.Tier1Shield, 1);
        var forge = game.VisitStation(BuildingId.WeaponCraftStation, level: 2);
        forge.tabs.Select((int)CraftVCMode.Deconstruct);
        game.Click(forge.deconstructAllButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That(game.TopScreen, Is.TypeOf<RewardsVC>());

        game.Restart();
        game.Scene.StepUntil(() => Bag.items.Exists(item => item.itemType == ItemType.WeaponIngredient));
        Assert.That(
            Bag.items.Where(item => !item.stackable).Select(item => item.id),
            Is.EquivalentTo((ItemId[])[ItemId.Tier1Bow, ItemId.Tier1Bow, ItemId.Tier2Bow, ItemId.Tier1Shield])
        );
        Assert.That(Bag.GetItems(ItemType.WeaponIngredient).Sum(item => item.amount.GetValue()), Is.InRange(4, 8));
    }

    [Test]
    public void RefiningShowsTheNewAmountsAtOnce()
    {
        Bag.Add(ItemId.Tier2MediumArmorIngredient0, 13);
        Bag.Add(ItemId.Tier2MediumArmorIngredient1, 0);
        var workshop = game.VisitStation(BuildingId.ArmorCraftStation, level: 2);
        workshop.tabs.Select((int)CraftVCMode.RefineMaterials);
        game.Click(workshop.nextQualityButton);
        Assert.That(game.Shown<RefineCell>(workshop).Select(row => row.refineButton.Enabled), Is.EqualTo((bool[])[true, false]));
        game.Click(game.Shown<RefineCell>(workshop)[0].refineButton);
        Assert.That(Bag.GetAmount(ItemId.Tier3MediumArmorIngredient0), Is.EqualTo(1));

        game.Click(workshop.refineAllButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That((Bag.GetAmount(ItemId.Tier3MediumArmorIngredient0), workshop.refineAllButton.Enabled), Is.EqualTo((3, false)));
        Assert.That(game.Shown<RefineCell>(workshop)[0].ownedLabel.Text, Does.Contain(">1<"));
    }

    [Test]
    public void AnUpgradeOpensTheNextTier()
    {
        var forge = game.VisitStation(BuildingId.WeaponCraftStation);
        Assert.That(forge.nextQualityButton.Enabled, Is.False);
        game.Click(forge.buildingPanel.upgradeButton);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        game.Click(forge.nextQualityButton);
        Assert.That(game.Shown<CraftCell>(forge)[0].Item.quality, Is.EqualTo(ItemQuality.Tier2));
    }

    private MonthlyChallenge Challenge(MonthlyChallengeType type)
    {
        var challenge = new MonthlyChallenge
        {
            type = type,
            amountRequired = 5,
            state = MonthlyChallengeState.Active,
        };
        Hub.monthlyChallengesController.activeChallenges.Add(challenge);
        return challenge;
    }
}
