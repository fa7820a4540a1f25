using Reward = Vornhollow.Game.MonthlyChallengeRewardType;

namespace Vornhollow.Game.Tests;

public class MonthlyRewardTests : GameFixture
{
    private MonthlyChallengesController Month => Hub.monthlyChallengesController;
    private InventoryController Bag => Hub.inventoryController;

    [SetUp]
    public void Begin() => game.Scene.Step(frames: 2);

    [Test]
    public void ARewardNeedsItsPointsAndIsClaimedOnceWhichClearsTheBadge()
    {
        Month.activeRewards[0] = new()
        {
            type = Reward.InventoryExpansion,
            amount = 10,
            pointsRequired = 50,
        };
        Month.totalPointsCollected = 50;
        Assert.That((Month.TryClaimReward(1, premium: false), Month.TryClaimReward(0, premium: true)), Is.EqualTo((false, false)));
        Assert.That((Month.TryClaimReward(0, premium: false), Month.TryClaimReward(0, premium: false)), Is.EqualTo((true, false)));

        game.Restart();
        Assert.That((Bag.rewardedInventoryCapacity, Month.GetImportantChallengesCount()), Is.EqualTo((10, 0)));
    }

    [TestCase(Reward.BuildingResources, 4, 8)]
    [TestCase(Reward.CraftingResources, 8, 16)]
    [TestCase(Reward.Potions, 4, 4)]
    [TestCase(Reward.Food, 4, 4)]
    [TestCase(Reward.Weapon, 2, 1)]
    [TestCase(Reward.Armor, 4, 1)]
    [TestCase(Reward.LockPicks, 6, 12)]
    public void ThingsGoStraightIntoTheBag(Reward type, int freePieces, int premiumPieces)
    {
        Month.totalPointsCollected = 50;
        Month.premiumUnlocked = true;
        Assert.That((PiecesFrom(premium: false), PiecesFrom(premium: true)), Is.EqualTo((freePieces, premiumPieces)));

        int PiecesFrom(bool premium)
        {
            var reward = Month.GetReward(0, premium)!;
            reward.type = type;
            reward.amount = Month.GetRewardAmount(type, premium);
            Bag.items.Clear();
            Month.TryClaimReward(0, premium);
            return Bag.items.Sum(item => item.amount.GetValue());
        }
    }

    [Test]
    public void BothScreensSellThePremiumTrackAndItIsUnlockedOnlyWhenPaid([Values] bool fromHub, [Values] bool pays)
    {
        var screen = fromHub ? OpenMonthlyTab() : (ViewController)Hub.navigationController.Present<MonthlyChallengeRewardsVC>();
        var offer = game.Shown<PremiumTrackOffer>(screen).Single();
        Assert.That(offer.buyPremiumButtonLabel.Text, Does.Contain(Hub.iapController.GetIAPPrice(IAPController.PremiumRewardsSku)));

        game.Click(offer.buyPremiumButton);
        game.AnswerStore(pays ? PracticeOutcome.Buy : PracticeOutcome.Cancel);
        var answer = game.Top<GeneralDialogVC>();
        Assert.That(
            answer.descriptionText.Text,
            Is.EqualTo(Texts.Get(pays ? "Quests/MonthlyPremiumSuccess" : "Quests/MonthlyPremiumFailed"))
        );
        answer.Close();

        Assert.That(game.Shown<MonthlyRewardTile>(screen).Exists(tile => tile.lockIcon.Active), Is.EqualTo(!pays));
        Assert.That(
            (Month.premiumUnlocked, offer.premiumBoughtNode.Active, offer.buyPremiumButton.Active, game.IsSpinning),
            Is.EqualTo((pays, pays, !pays, false))
        );
    }

    [Test]
    public void OpenScreensTurnWithTheMonthForWhichTheServerIsAskedAtMidnight([Values] bool fromHub)
    {
        long midnight = WaitForMidnight();
        Month.totalPointsCollected = 50;
        var hub = OpenMonthlyTab();
        var track = fromHub ? null : Hub.navigationController.Present<MonthlyChallengeRewardsVC>();
        game.Scene.StepUntil(() => Month.currentMonth == "202607");
        game.Play(1.1);
        Assert.That(TimeUtil.GetServerUnixTime(Hub) - midnight, Is.InRange(0, 5));
        Assert.That((track?.totalPointsLabel ?? hub.monthlyPointsLabel).Text, Does.StartWith("0"));
    }

    [Test]
    public void APageLeftOpenShowsWhatTheNewMonthHasUnlocked()
    {
        WaitForMidnight();
        var hub = OpenMonthlyTab();
        game.PassSeconds(10);
        game.Play(2);
        Assert.That(game.Shown<MonthlyChallengesCell>(hub)[0].statusMainLabel.Text, Does.Not.StartWith("Unlocks in"));
    }

    [Test]
    public void WhatIsPaidJustAfterMidnightBelongsToTheNewMonth()
    {
        long midnight = WaitForMidnight();
        game.Backend.Mishaps.Fail("syncUpdate");
        game.Scene.StepUntil(() => TimeUtil.GetServerUnixTime(Hub) >= midnight);
        Month.UnlockPremium();
        game.Scene.Step(frames: 2);
        Assert.That(Month.currentMonth, Is.EqualTo("202607"), "Until the server has spoken, the old month was back, its track open too");
        game.Scene.StepUntil(() => Hub.playfabController.lastReceivedServerTimestamp >= midnight);
        game.Scene.Step();
        Assert.That((Month.currentMonth, Month.premiumUnlocked), Is.EqualTo(("202607", true)));
    }

    [Test]
    public void TheWholeBoardPaysAllThirtySixRewards()
    {
        var hub = OpenMonthlyTab();
        foreach (var challenge in Month.activeChallenges)
        {
            challenge.state = MonthlyChallengeState.Completed;
            hub.OnClaimMonthlyChallengePressed(challenge);
        }
        Assert.That(hub.monthlyPointsLabel.Text, Is.EqualTo("Completed!"));
        game.Click(hub.rewardsButton);
        var track = game.Top<MonthlyChallengeRewardsVC>();
        Assert.That(ClaimAll(), Is.EqualTo(18));

        game.Click(track.premiumOffer.buyPremiumButton);
        game.AnswerStore(PracticeOutcome.Buy);
        game.Top<GeneralDialogVC>().Close();
        Assert.That((ClaimAll(), Month.GetImportantChallengesCount()), Is.EqualTo((18, 0)));

        int ClaimAll()
        {
            int claimed = 0;
            for (int step = 0; step < 18; step++)
            {
                track.list.Offset = track.list.Range * step / 17;
                while (
                    game.Shown<MonthlyRewardClaim>(track)
                        .Find(side => side.claimButton.Active && TestGame.IsWhollySeen(side.claimButton, track.list))
                        is { } side
                )
                {
                    game.Click(side.claimButton);
                    Assert.That(game.Top<RewardsVC>().Tiles, Is.Not.Empty);
                    while (game.TopScreen != track)
                        game.TopScreen!.Close();
                    claimed++;
                }
            }
            return claimed;
        }
    }

    [Test]
    public void TheMostNeededPieceIsTheNextWeaponUntilTheArmourLagsBehind()
    {
        Bag.items.Clear();
        Bag.EquipWeapon(Bag.Add(ItemId.Tier1OneHandedSword, 1)!, offhand: false);
        var weapon = MostNeeded(prefersArmor: false);
        Assert.That((weapon.itemType, weapon.quality), Is.EqualTo((ItemType.Sword, ItemQuality.Tier2)));
        Assert.That(MostNeeded(prefersArmor: true).armorType, Is.Not.EqualTo(ArmorType.None));

        Bag.Add(weapon.id, 1);
        var armor = MostNeeded(prefersArmor: false);
        Assert.That((armor.itemType, armor.quality), Is.EqualTo((ItemType.Chest, ItemQuality.Tier1)));
    }

    [Test]
    public void WhoOwnsEverythingWantsEveryTopPieceAsAnEpicOnceOwnStyleFirst()
    {
        var topPieces = Bag
            .itemTemplates.Where(item => item is { stackable: false, quality: ItemQuality.Tier12, armorType: not ArmorType.Shield })
            .ToList();
        foreach (var piece in topPieces)
            Bag.Add(piece.id, 1)!.rarity = ItemRarity.Common;

        List<Item> wanted = [];
        for (int i = 0; i < 20; i++)
        {
            wanted.Add(MostNeeded(prefersArmor: false));
            Bag.GetItem(wanted[^1].id)!.rarity = ItemRarity.Epic;
        }
        Assert.That(wanted.Select(item => item.id), Is.Unique);
        Assert.That((InventoryController.IsWeapon(wanted[0].itemType), wanted[1].itemType), Is.EqualTo((true, ItemType.Chest)));
    }

    /// <summary>The last seconds of June, when no event begins or ends.</summary>
    private long WaitForMidnight()
    {
        long midnight = TimeUtil.GetUnixTime(new DateTime(2026, 7, 1));
        game.PassSeconds(midnight - 5 - TimeUtil.GetServerUnixTime(Hub));
        return midnight;
    }

    private QuestsVC OpenMonthlyTab()
    {
        game.SkipTutorials();
        var hub = Hub.navigationController.Present<QuestsVC>();
        hub.OnMonthlyChallengeTabPressed();
        game.Play(.3);
        return hub;
    }

    private Item MostNeeded(bool prefersArmor) => Bag.GetItemTemplate(new MostNeededItem(Bag, Hub.skillController).Find(prefersArmor))!;
}
