using static Vornhollow.Game.ChallengesController;

namespace Vornhollow.Game.Tests;

/// <summary>Three switches know which places serve a goal: the way to them, the world they lie in, and the marks over them.</summary>
public class ArrowTests : GameFixture
{
    private const int Person = 4;

    private QuestController Quests => Hub.questController;
    private GoalArrow Arrow => Hub.hudVC.goalArrow;

    [Test]
    public void WhereNothingServesAGoalTheArrowLeadsToTheOtherWorld()
    {
        var map = game.LoadEmptyMap();
        Hub.settlementsController.Refresh();
        Dictionary<string, bool>[] served =
        [
            [],
            [],
        ];
        Dictionary<string, string> shownWhereNothingServes = [];
        HashSet<string> unmarked = [];

        foreach (bool isBelow in new[] { false, true })
        {
            if (isBelow)
                map.SwitchWorld();
            game.Scene.Step(frames: 4);
            foreach (var (goal, follow) in Goals())
            {
                bool isServed = false;
                foreach (var type in PlacesIn(isBelow))
                {
                    ClearMap();
                    var quest = follow();
                    var place = Put(type, isBelow);
                    bool leads = Quests.GetTrackingTarget(quest) == place;
                    isServed |= leads;
                    if (leads != (place.FindTarget() != PoiTarget.None))
                        unmarked.Add(goal);
                }
                served[isBelow ? 1 : 0][goal] = isServed;
                ClearMap();
                Arrow.Show(follow());
                if (!isServed)
                    shownWhereNothingServes[goal] =
                        Arrow.underIcon.Active ? "up"
                        : Arrow.upperIcon.Active ? "down"
                        : Arrow.adviceLabel.Text;
            }
        }

        Assert.That(served[0].Keys.Where(goal => !served[0][goal] && !served[1][goal]), Is.Empty, "GetTargetPoi knows no place for these");
        Assert.That(
            shownWhereNothingServes.Select(shown => (shown.Key, shown.Value)),
            Is.EquivalentTo(shownWhereNothingServes.Keys.Select(goal => (goal, served[0][goal] ? "up" : "down"))),
            "HasUpperWorldTarget does not know where these lie"
        );
        // The arrow also leads to groups that hold such a creature, and to caves below, which count but bear no mark.
        Assert.That(
            unmarked,
            Is.EquivalentTo(["month KillEnemyOfType", "guild KillEnemiesOfQuality", "quest SideQuestClearCaves"]),
            "GetTargetPoi leads to these, but IsWantedBy does not mark them, or the other way round"
        );

        void ClearMap()
        {
            foreach (var tile in map.activeTiles)
                tile.RemovePOIs();
        }
    }

    [TestCase(ChallengeType.FindTreasure, true, QuestItemType.FindTreasure, "Quests/GoalAtHome")]
    [TestCase(ChallengeType.FindTreasure, true, QuestItemType.CompleteTreasureMaps, "Quests/GoalAtHome")]
    [TestCase(ChallengeType.KillSpecificEnemy, false, QuestItemType.CompleteTreasureMaps, "Quests/GoalLater")]
    [TestCase(ChallengeType.FindTreasure, false, QuestItemType.CompleteHuntingChallenges, "Quests/GoalLater")]
    [TestCase(ChallengeType.KillSpecificEnemy, false, QuestItemType.CompleteHuntingChallenges, "Quests/WalkOn")]
    public void TheArrowSaysWhatWalkingCannotBring(ChallengeType hunt, bool isAway, QuestItemType goal, string advice)
    {
        Hunt(hunt);
        GameController.loadMode = isAway ? GameController.LoadMode.Portal : GameController.LoadMode.Default;
        Arrow.Show(new Quest { questConfigId = (int)goal });
        Assert.That((Arrow.questionMark.Active, Arrow.adviceLabel.Text), Is.EqualTo((true, Texts.Get(advice))));
    }

    [TestCase(false, QuestItemType.ClearCrypt)]
    [TestCase(true, QuestItemType.ClearDungeon)]
    public void BetweenTheWorldsTheArrowNamesThePortals(bool isBelow, QuestItemType goal)
    {
        var map = game.LoadEmptyMap();
        if (isBelow)
            map.SwitchWorld();
        Arrow.Show(new Quest { questConfigId = (int)goal });
        Assert.That((Arrow.upperIcon.Active, Arrow.underIcon.Active), Is.EqualTo((!isBelow, isBelow)));
        Assert.That((Arrow.adviceLabel.Active, Arrow.adviceLabel.Text), Is.EqualTo((true, Texts.Get("Hud/DefaultPortals"))));
    }

    /// <summary>The hunt ends where no new one begins.</summary>
    [Test]
    public void WhatIsGoneGivesTheArrowBackToTheStory(
        [Values("hunt", "expired quest", "abandoned quest")] string followed,
        [Values] bool isNextStepOpen
    )
    {
        if (!isNextStepOpen)
            Quests.lastCompletedMainQuestId = 1;
        Hunt(ChallengeType.FindTreasure);
        var quest = new Quest { questConfigId = (int)QuestItemType.ClearDungeon, expireTime = TimeUtil.GetServerUnixTime(Hub) + 5000 };
        Quests.AddNewQuest(quest);
        Quests.SetActiveTrackingQuest(followed == "hunt" ? Hub.challengesController.GetTrackingQuestItem()!.quest : quest);
        game.Scene.Step();
        Assert.That(QuestController.ActiveTrackingQuest?.mainQuestId, Is.Zero, "it is still there");

        if (followed == "abandoned quest")
            Quests.Abandon(quest);
        else
            game.PassSeconds(7200);
        Quests.CheckAndRemoveExpiredQuests();
        game.Scene.Step();
        Assert.That(QuestController.ActiveTrackingQuest?.mainQuestId, Is.EqualTo(isNextStepOpen ? 1 : null));
    }

    [Test]
    public void WhoeverSwitchesTheArrowOffBeforeItIsBackAtTheStoryIsNotOverruled()
    {
        game.SkipTutorials();
        var quest = new Quest { questConfigId = (int)QuestItemType.ClearDungeon };
        Quests.AddNewQuest(quest);
        Quests.SetActiveTrackingQuest(quest);
        var list = Hub.navigationController.Present<QuestsVC>();
        Quests.Abandon(quest);
        var pin = game.Shown<QuestsCell>(list).Single(row => row.Quest.IsStoryStep).trackButton.button;
        game.Click(pin);
        Assert.That(QuestController.ActiveTrackingQuest?.mainQuestId, Is.EqualTo(1));
        game.Click(pin);
        Hub.navigationController.PopAllViewController();
        game.Scene.Step(frames: 2);
        Assert.That(QuestController.ActiveTrackingQuest, Is.Null);
    }

    [Test]
    public void WhatIsDoneBesideTheStoryGivesTheArrowBackToItOnceItsRewardIsTaken(
        [Values("treasure", "hunt", "letter", "side quest")] string deed
    )
    {
        Hub.challengesController.Initialize();
        Quests.TrackOpenStoryStep();
        var map = game.LoadMap();
        if (deed == "hunt")
            Hunt(ChallengeType.KillSpecificEnemy);
        Quests.SetActiveTrackingQuest(Hub.challengesController.GetTrackingQuestItem()!.quest);
        switch (deed)
        {
            case "treasure":
                var spot = Hub.challengesController.targetHuntLocationPoi!;
                game.GoTo(spot.position);
                map.OnPOISelected(spot);
                break;
            case "hunt":
                var hunted = Hub.challengesController.GetHuntedCreature();
                Hub.navigationController.Present<RewardsVC>(reward =>
                    reward.SetupEnemyReward(new(BattleKind.Creature, null, hunted, success: true))
                );
                break;
            default:
                var quest = new Quest
                {
                    questConfigId = (int)(deed == "letter" ? QuestItemType.DeliverMessage : QuestItemType.ClearDungeon),
                };
                Quests.AddNewQuest(quest);
                Quests.SetActiveTrackingQuest(quest);
                Quests.TryClaim(quest, deed == "letter" ? new POI() : null);
                break;
        }
        game.Scene.Step();
        Assert.That(QuestController.ActiveTrackingQuest, Is.Null);
        Assert.That(Quests.GetSaveData().trackingTarget?.mainQuestId, Is.EqualTo(1), "also for whoever quits before he takes it");
        Hub.navigationController.PopAllViewController();
        game.Scene.Step();
        Assert.That(QuestController.ActiveTrackingQuest?.mainQuestId, Is.EqualTo(1));
    }

    /// <summary>The quest list keeps a record of it, but nobody stands on the map yet.</summary>
    [Test]
    public void WhoeverQuitsOnARewardFollowsNoStepThatWaitsForALevel()
    {
        Quests.lastCompletedMainQuestId = 1;
        Quests.GetMainQuestProgressOrCreate(Quests.GetNextMainQuestConfig()!.id);
        var quest = new Quest { questConfigId = (int)QuestItemType.ClearDungeon };
        Quests.AddNewQuest(quest);
        Quests.SetActiveTrackingQuest(quest);
        Quests.TryClaim(quest, null);
        Assert.That(Quests.GetSaveData().trackingTarget, Is.Null);
    }

    /// <summary>Until 1.2.1 it was gone for good together with the hunt or quest that it had followed.</summary>
    [TestCase(null, true, 1)]
    [TestCase("1.2.1", true, 1)]
    [TestCase("1.2.1", false, null, TestName = "Whom he has yet to visit stands on the map anyway")]
    [TestCase("1.2.2", true, null, TestName = "By then the arrow was off because the player wanted it so")]
    public void WhoeverLostTheArrowLongAgoFindsItOnceAtTheStepThatHeHasBegun(string? savedBy, bool hasBegun, int? followed)
    {
        if (hasBegun)
            Quests.Accept(Quests.CreateOffer(Quests.GetMainQuestConfig(1)!), new POI());
        Quests.StopTracking();
        Hub.RestartWithSave(game.SaveWith(save => save.gameController!.appVersion = savedBy));
        game.FinishLoading();
        Assert.That(QuestController.ActiveTrackingQuest?.mainQuestId, Is.EqualTo(followed));

        Quests.StopTracking();
        game.Restart();
        Assert.That(QuestController.ActiveTrackingQuest, Is.Null, "he has switched it off");
    }

    private void Hunt(ChallengeType type) =>
        Hub.challengesController.LoadSaveGame(
            new()
            {
                activeChallengeType = (int)type,
                activeChallengeTarget = (int)EnemyId.ForestWolf,
                activeChallengeExpireTS = TimeUtil.GetServerUnixTime(Hub) + 5000,
            }
        );

    /// <summary>Every goal that the arrow can follow, but for the hunts; each as the only one that the player has.</summary>
    private IEnumerable<(string Name, Func<Quest> Follow)> Goals()
    {
        var (month, guild) = (Hub.monthlyChallengesController, Hub.azureController);
        month.UpdateChallenges();
        foreach (var template in Quests.questTemplates.Where(template => template.targetType != QuestItemType.FindTreasure))
        {
            var quest = new Quest
            {
                questConfigId = template.id,
                targetAmount = 9,
                targetId = template.targetType switch
                {
                    QuestItemType.DeliverMessage => Person,
                    QuestItemType.FindItem => (int)ItemId.SmallPotion,
                    QuestItemType.Interaction => (int)InteractionId.DarkOrb,
                    _ => (int)EnemyId.ForestWolf,
                },
            };
            yield return ($"quest {template.targetType}", () => Have(quest));
        }
        foreach (var kind in Enum.GetValues<MonthlyChallengeType>())
        {
            if (kind is MonthlyChallengeType.CompleteTreasureMaps or MonthlyChallengeType.CompleteHuntingChallenges)
                continue;
            var challenge = new MonthlyChallenge
            {
                type = kind,
                amountRequired = 9,
                state = MonthlyChallengeState.Active,
                targetType = kind == MonthlyChallengeType.KillSpecificEnemy ? (int)EnemyId.ForestWolf : 0,
            };
            if (challenge.GetTrackingQuestItem(Hub) is { quest: var quest })
                yield return ($"month {kind}", () => Have(quest, ofMonth: challenge));
        }
        foreach (var kind in Enum.GetValues<ChallengeBoardType>())
        {
            var challenge = new GuildChallenge
            {
                type = kind,
                goal = 9,
                kind = kind == ChallengeBoardType.KillSpecificEnemy ? (int)EnemyId.ForestWolf : 0,
            };
            if (Hub.guildController.GetTrackingQuestItem(challenge) is { quest: var quest })
                yield return ($"guild {kind}", () => Have(quest, ofGuild: challenge));
        }

        Quest Have(Quest quest, MonthlyChallenge? ofMonth = null, GuildChallenge? ofGuild = null)
        {
            Quests.activeQuests = ofMonth == null && ofGuild == null ? [quest] : [];
            month.activeChallenges = ofMonth == null ? [] : [ofMonth];
            guild.latestReceivedChallengeData = ofGuild == null ? null : new() { challenges = [ofGuild] };
            return quest;
        }
    }

    private static IEnumerable<PoiType> PlacesIn(bool isBelow) =>
        Table
            .Load<PoiSlots>("point-slots")
            .Where(row => !row.forLiveEvent && (isBelow ? row.underworld : row.upperworld).Length > 0)
            .Select(row => row.poiType)
            .Concat(isBelow ? [PoiType.Enemy] : [PoiType.Enemy, PoiType.Rescue, PoiType.Ship, PoiType.WaterResource])
            .Distinct();

    /// <summary>Whoever and whatever stands there belongs to that world.</summary>
    private POI Put(PoiType type, bool isBelow)
    {
        var place = game.PutPoint(type);
        place.traderType = TraderType.General;
        if (place.IsCreature)
            place.enemyConfig = Hub.enemyController.GetEnemyConfig(isBelow ? EnemyId.Bulrog : EnemyId.ForestWolf);
        if (type == PoiType.Quest)
            place.npcConfig = Hub.npcController.GetNpc(isBelow ? (int)MainQuestNPC.Selene : Person);
        if (type == PoiType.Interaction)
            place.interactionConfig = Hub.interactionController.GetInteractionConfig(
                isBelow ? InteractionId.CursedFlame : InteractionId.DarkOrb
            );
        if (type == PoiType.EnemySettlement)
            place.settlementsInfoSaveData = Hub.settlementsController.cachedSettlements[0];
        return place;
    }
}
