using SkiaSharp;

namespace Vornhollow.Game.Tests;

public class SideQuestTests : GameFixture
{
    private QuestController Quests => Hub.questController;
    private InventoryController Bag => Hub.inventoryController;

    [SetUp]
    public void Begin() => QuestController.ActiveTrackingQuest = null;

    [Test]
    public void PeopleOfferWhatThePlayerHasLeastOfAndCryptsOnlyOnceTheUnderworldIsOpen()
    {
        foreach (var template in Quests.questTemplates.Where(template => template.id is not (3 or 200)))
            Take(template.targetType);

        Quests.lastCompletedMainQuestId = 39;
        Assert.That(Offered(), Is.EquivalentTo((int[])[3]));
        Quests.lastCompletedMainQuestId = 40;
        Assert.That(Offered(), Is.EquivalentTo((int[])[3, 200]));

        IEnumerable<int> Offered() => Enumerable.Range(0, 30).Select(seed => Quests.GetRandomQuestTemplate(seed)!.id).Distinct();
    }

    [TestCase(QuestItemType.FindItem, 25, 2)]
    [TestCase(QuestItemType.KillEnemy, 19, 0)]
    [TestCase(QuestItemType.KillEnemy, 20, 1)]
    [TestCase(QuestItemType.ClearGuildCamp, 60, 3)]
    [TestCase(QuestItemType.DeliverMessage, 100, 0)]
    public void OffersGrowWithTheLevel(QuestItemType type, int level, int more)
    {
        int atFirst = Offer(type)!.targetAmount;
        Hub.progressController.level = new SafeInt(level);
        Assert.That(Offer(type)!.targetAmount, Is.EqualTo(atFirst + more));
    }

    [Test]
    public void ALetterGoesToSomebodyElseAndIsNotOfferedWhereNobodyLives()
    {
        var letter = Offer(QuestItemType.DeliverMessage)!;
        Quests.Accept(letter, new POI());
        Assert.That(letter.targetId, Is.Not.EqualTo(letter.senderNpcId));
        Assert.That(letter.expireTime - TimeUtil.GetServerUnixTime(Hub), Is.InRange(7 * 86400 - 1, 14 * 86400));

        Quests.TalkTo(new POI { npcConfig = Hub.npcController.GetNpc(letter.targetId) });
        Assert.That(game.TopScreen, Is.InstanceOf<QuestCompletedVc>());

        Hub.mapController.darkTheme = true;
        Assert.That(Offer(QuestItemType.DeliverMessage), Is.Null);
    }

    [Test]
    public void OnlyTheWantedCreatureCountsAndNeverPastTheTarget()
    {
        var (hunt, rescue) = (
            Take(QuestItemType.KillEnemy, (int)EnemyId.MonsterBee, amount: 2),
            Take(QuestItemType.RescueNpc, (int)EnemyId.MonsterBee)
        );
        foreach (var id in (EnemyId[])[EnemyId.Ghost, EnemyId.MonsterBee])
            Quests.OnEnemyKilled(Hub.enemyController.GetEnemyConfig(id));
        Quests.OnEnemyKilled(null);
        Assert.That(StateOf(hunt), Is.EqualTo((1, false)));

        for (int i = 0; i < 2; i++)
            Quests.OnEnemyKilled(Hub.enemyController.GetEnemyConfig(EnemyId.MonsterBee));
        Assert.That((StateOf(hunt), StateOf(rescue), Quests.GetImportantMissionsCount()), Is.EqualTo(((2, true), (0, false), 1)));
    }

    [Test]
    public void AQuestForThingsFollowsTheBag()
    {
        Bag.Add(ItemId.Gears, 5);
        var quest = Take(QuestItemType.FindItem, (int)ItemId.Gears, amount: 3);
        Assert.That(StateOf(quest), Is.EqualTo((3, true)));

        Bag.SubtractStackable(ItemId.Gears, 4);
        Assert.That(StateOf(quest), Is.EqualTo((1, false)));
        Assert.That(
            Quests.GetQuestItemsForTrader(InventoryController.GetTraderTypeForItem(Bag.GetItem(ItemId.Gears)!.itemType)),
            Is.EqualTo((ItemId[])[ItemId.Gears])
        );
    }

    [Test]
    public void HandingInTakesSparePiecesAndPaysOnlyOnce()
    {
        Bag.items.Clear();
        var wielded = Bag.Add(ItemId.Tier1OneHandedSword, 1)!;
        Bag.EquipWeapon(wielded, offhand: false);
        for (int i = 0; i < 3; i++)
            Bag.Add(ItemId.Tier1OneHandedSword, 1);
        var quest = Take(QuestItemType.FindItem, (int)ItemId.Tier1OneHandedSword, amount: 3);
        var spare = Bag.items.Skip(1).ToList();
        Quests.SetActiveTrackingQuest(quest);

        Assert.That((Quests.TryClaim(quest, null), Quests.TryClaim(quest, null)), Is.EqualTo((true, false)));
        Assert.That(Bag.items, Does.Contain(wielded).And.None.AnyOf([.. spare]));
        Assert.That(QuestController.ActiveTrackingQuest, Is.Null);
    }

    [Test]
    public void WhatTheHeroWearsOrLovesIsHandedInLastAndOnlyAfterAQuestion()
    {
        const ItemId Sword = ItemId.Tier1OneHandedSword;
        Bag.items.Clear();
        Bag.Add(ItemId.Tier1Axe, 1);
        var (epic, worn, loved, plain) = (Bag.Add(Sword, 1)!, Bag.Add(Sword, 1)!, Bag.Add(Sword, 1)!, Bag.Add(Sword, 1)!);
        (epic.rarity, worn.equiped, loved.fav) = (ItemRarity.Epic, true, true);

        HandIn(Sword, amount: 1);
        Assert.That(Swords(), Is.EqualTo((Item[])[epic, worn, loved]), "the plain one goes first");
        HandIn(Sword, amount: 2);
        game.Play(.2);
        game.Tap(Key.Enter);
        game.Click(game.Top<GeneralDialogVC>().noButton);
        Assert.That(Swords(), Is.EqualTo((Item[])[epic, worn, loved]), "declined, and no key agrees");
        HandIn(Sword, amount: 2);
        game.Click(game.Top<GeneralDialogVC>().yesButton);
        Assert.That(Swords(), Is.EqualTo((Item[])[worn]));

        worn.equiped = false;
        Bag.Discard([Bag.GetItem(ItemId.Tier1Axe)!]);
        HandIn(Sword, amount: 1);
        Assert.That(Swords(), Is.EqualTo((Item[])[worn]), "his last weapon");

        List<Item> Swords() => Bag.items.FindAll(item => item.id == Sword);

        void HandIn(ItemId id, int amount)
        {
            Hub.navigationController.PopAllViewController();
            Quests.HandIn(Take(QuestItemType.FindItem, (int)id, amount), null);
        }
    }

    [Test]
    public void OnTheMapTheHeroNoLongerHoldsTheSwordThatHeHandedIn()
    {
        var map = game.LoadEmptyMap();
        game.TakeSword();
        var armed = AwaitFigureOtherThan(null);
        Assert.That(Quests.TryClaim(Take(QuestItemType.FindItem, (int)ItemId.Tier1OneHandedSword, amount: 1), null), Is.True);
        AwaitFigureOtherThan(armed);

        Figures.Actor? AwaitFigureOtherThan(Figures.Actor? before)
        {
            game.Scene.StepUntil(() =>
            {
                map.ComposePicture();
                return map.avatar.Figure != before;
            });
            return map.avatar.Figure;
        }
    }

    [Test]
    public void ThingsThatLeftTheBagUnnoticedAreNotPaidFor()
    {
        Bag.Add(ItemId.Gears, 3);
        var quest = Take(QuestItemType.FindItem, (int)ItemId.Gears, amount: 3);
        Bag.GetItem(ItemId.Gears)!.amount = new SafeInt(2);

        Assert.That(Quests.TryClaim(quest, null), Is.False);
        Assert.That((StateOf(quest), Bag.GetAmount(ItemId.Gears), game.TopScreen), Is.EqualTo(((2, false), 2, (ViewController?)null)));
    }

    [Test]
    public void AQuestWithoutAnEndGetsFourWeeksAndThenTheArrowLetsGo()
    {
        var (story, quest) = (Quests.GetMainQuestProgressOrCreate(1), Take(QuestItemType.ClearDungeon));
        quest.expireTime = 0;
        Quests.SetActiveTrackingQuest(quest);
        Quests.CheckAndRemoveExpiredQuests();

        game.PassDays(27);
        Quests.CheckAndRemoveExpiredQuests();
        Assert.That(Quests.activeQuests, Does.Contain(quest));
        game.PassDays(2);
        Quests.CheckAndRemoveExpiredQuests();
        Assert.That(Quests.activeQuests, Is.EqualTo((Quest[])[story]));
        Assert.That(QuestController.ActiveTrackingQuest, Is.Null);
    }

    [Test]
    public void AFinishedQuestWaitsWithItsRewardForWhoeverWasAway()
    {
        var quest = Take(QuestItemType.ClearDungeon);
        quest.currentAmount = new SafeInt(quest.targetAmount);
        game.PassDays(30);
        Assert.That(Quests.GetImportantMissionsCount(), Is.EqualTo(1));

        var hub = Hub.navigationController.Present<QuestsVC>();
        var row = game.Shown<QuestsCell>(hub).Single(row => row.Quest == quest);
        Assert.That((row.claimButton.Active, row.titleLabel.Text.Contains(Texts.Get("General/Remaining"))), Is.EqualTo((true, false)));
        hub.OnClaimQuestPressed(quest);
        game.Top<RewardsVC>();
    }

    [Test]
    public void TheArrowOfAFinishedQuestLeadsToItsRewardAlsoInALongList()
    {
        game.SkipTutorials();
        for (int i = 0; i < 8; i++)
            Take(QuestItemType.KillEnemy, targetId: i);
        var last = Take(QuestItemType.ClearDungeon);
        last.currentAmount = new SafeInt(last.targetAmount);

        Quests.SetActiveTrackingQuest(last);
        game.LoadEmptyMap();
        game.Play(.5);
        game.Click(Hub.hudVC.goalButton);
        game.Play(.5);
        game.Click(game.Shown<QuestsCell>(game.Top<QuestsVC>()).Single(row => row.Quest == last).claimButton);
        game.Top<RewardsVC>();
    }

    [TestCase(1366, 768, 0, false, TestName = "The quest list opens at its top if no reward waits")]
    [TestCase(1366, 768, 2, true, TestName = "In a wide window it opens far enough down for the first reward to be claimed")]
    [TestCase(600, 1300, 2, false, TestName = "It stays at its top if the reward can be seen from there")]
    [TestCase(600, 1300, 6, true, TestName = "In an upright window it opens further down for a reward at the end")]
    public void WhereTheQuestListOpens(int width, int height, int finished, bool isFurtherDown)
    {
        game.SkipTutorials();
        for (int i = 1; i <= 6; i++)
        {
            var quest = Take(QuestItemType.ClearDungeon, targetId: i);
            if (i == finished)
                quest.currentAmount = new SafeInt(1);
        }
        for (int i = 0; i < 3; i++)
            game.Host.Canvas.Advance(width, height, seconds: .5f);

        Hub.hudVC.questsButton.Open();
        var screen = game.Top<QuestsVC>();
        for (int i = 0; i < 3; i++)
            game.Host.Canvas.Advance(width, height, seconds: .5f);
        Assert.That(screen.list.Offset > 0, Is.EqualTo(isFurtherDown));
        if (finished == 0)
            return;
        var rows = screen.list.Children[0].Children.OfType<QuestsCell>();
        Assert.That(TestGame.IsWhollySeen(rows.Single(row => row is { Active: true, Quest.IsClaimable: true }), screen.list));
    }

    [Test]
    public void TheTrackedQuestIsFoundAgainAfterLoading()
    {
        Take(QuestItemType.KillEnemy, targetId: 3);
        Quests.SetActiveTrackingQuest(Take(QuestItemType.KillEnemy, targetId: 24, amount: 5));
        Quests.OnEnemyKilled(Hub.enemyController.GetEnemyConfig(EnemyId.Ghost));

        game.Restart();
        Assert.That(QuestController.ActiveTrackingQuest, Is.SameAs(Quests.activeQuests[1]));
        Assert.That(StateOf(Quests.activeQuests[1]), Is.EqualTo((1, false)));
    }

    [Test]
    public void TheArrowTurnsClockwiseAndReddensWithDistance()
    {
        var map = game.LoadMap();
        var ahead = Vector3.Normalize(map.orbitCamera.Forward with { Y = 0 });
        var toTheRight = new POI { position = map.avatar.Position + new Vector3(ahead.Z * 500, 40, -ahead.X * 500) };

        Assert.That(Quests.GetTargetPoiAngle(toTheRight), Is.EqualTo(90).Within(.1));
        Assert.That(Quests.GetTargetPoiDistance(toTheRight), Is.EqualTo(500).Within(.1));
        Assert.That(
            ((float[])[0, 500, 2000]).Select(Quests.GetTargetPoiArrowColor),
            Is.EqualTo((SKColor[])[new(0xFF1FCF00), new(0xFF8E7A12), new(0xFFFD2523)])
        );
    }

    [TestCase("yes", true, true, TestName = "Moving an unreachable quest keeps it and shuts the place")]
    [TestCase("no", false, false, TestName = "Giving a quest up removes it")]
    [TestCase("close", true, false, TestName = "Closing the question changes nothing")]
    public void UnreachableQuest(string answer, bool isKept, bool isShut)
    {
        game.LoadMap();
        Hub.tutorialController.SetState(TutorialId.QuestsVc, TutorialDialogState.Completed);
        var quest = Take(QuestItemType.ClearDungeon);
        var dungeon = Quests.GetTrackingTarget(quest)!;
        var hub = ResourcesUtil.LoadGUI<QuestsVC>(Hub);
        Hub.navigationController.PresentViewController(hub);

        hub.OnInvalidateButtonPressed(quest);
        var dialog = game.Top<GeneralDialogVC>();
        game.Click(
            answer switch
            {
                "yes" => dialog.yesButton,
                "no" => dialog.noButton,
                _ => dialog.closeButton,
            }
        );
        Assert.That(
            (Quests.activeQuests.Contains(quest), Hub.mapController.HasActivePoiCooldown(dungeon.poiId), game.TopScreen),
            Is.EqualTo((isKept, isShut, hub))
        );
    }

    [TestCase(true, QuestsVC.UnreachableSymbol, "Quests/QuestsUnreachableTitle")]
    [TestCase(false, QuestsVC.GiveUpSymbol, "Quests/QuestsProblemTitle", TestName = "A quest that leads nowhere can only be given up")]
    public void TheButtonOfAQuestShowsWhatItWillAsk(bool hasTarget, string symbol, string question)
    {
        game.SkipTutorials();
        if (hasTarget)
            game.LoadMap();
        var quest = Take(QuestItemType.ClearDungeon);
        var row = game.Shown<QuestsCell>(Hub.navigationController.Present<QuestsVC>()).Single(row => row.Quest == quest);
        Assert.That(row.invalidateIcon.Symbol, Is.EqualTo(symbol));
        game.Click(row.invalidateButton);
        Assert.That(game.Top<GeneralDialogVC>().headerText.Text, Is.EqualTo(Texts.Get(question)));
    }

    [Test]
    public void NoTextOfAnyLanguageIsEmptyOrKeepsAPlaceholder()
    {
        foreach (var language in Language.All)
        {
            Texts.Use(language);
            var broken =
                from template in Quests.questTemplates
                where template.randomQuest
                from count in (int[])[1, 2, 5, 11]
                from section in (string[])["Description", "Start", "End"]
                let text = template.GetText(section, count, "Bee", "Tilda")
                where text == "" || text.Contains('{')
                select $"{language.Name}: Quests/QuestTemplate{template.id}{section} for {count} reads \"{text}\"";
            Assert.That(broken, Is.Empty);
        }
    }

    private static (int, bool) StateOf(Quest quest) => (quest.currentAmount.GetValue(), quest.back);

    private Quest? Offer(QuestItemType type) =>
        Quests.CreateOffer(new POI { poiId = 77 }, Hub.npcController.GetNpc(4), Quests.GetQuestConfig(type));

    private Quest Take(QuestItemType type, int targetId = 0, int amount = 1)
    {
        var quest = new Quest
        {
            questConfigId = (int)type,
            senderNpcId = 1,
            targetId = targetId,
            targetAmount = amount,
        };
        Quests.Accept(quest, new POI());
        return quest;
    }
}
