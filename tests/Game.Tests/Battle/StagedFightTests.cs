using static Vornhollow.Game.Tests.TestGame;

namespace Vornhollow.Game.Tests;

/// <summary>Raids, guild camps and duels.</summary>
public class StagedFightTests : GameFixture
{
    private BattleController Battle => game.Battle;

    [Test]
    public void ARaidGoesFromGuardToGuardAndIsPaidOnce()
    {
        var point = game.PointOf(PoiType.EnemySettlement);
        point.settlementsInfoSaveData = new() { ownerUid = "neighbour" };
        EnemyId[] guards = [EnemyId.ForestWolf, EnemyId.Crab, EnemyId.Ghost];
        game.StartFight(BattleSetup.Raid(point, [.. guards.Select(id => Creature(.01f, 0, id: id))]));

        foreach (var (stage, guard) in guards.Index())
        {
            game.Scene.StepUntil(() => Battle.Fight.stageIdx == stage && Battle.allowedToFight);
            Assert.That(
                (Battle.currentBattleEnemy.CreatureId, Battle.enemyLevel, Battle.tieredEventPointsGained),
                Is.EqualTo((guard, 11, stage))
            );
            Assert.That(game.TopScreen, Is.Null);
            Battle.tieredEventPointsGained++;
            Battle.FellAllOpponents();
            Assert.That(Battle.currentBattleEnemy.IsDead);
        }
        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        Assert.That(
            (Hub.navigationController.GetStackCount(), Hub.statsController.GetStatAmountInt(StatType.SettlementsRaided)),
            Is.EqualTo((1, 1))
        );
        Assert.That(Hub.settlementsController.IsClaimed(point.settlementsInfoSaveData), Is.True);
        Assert.That(Hub.mapController.HasActivePoiCooldown(point.poiId), Is.False);
    }

    [TestCase(true)]
    [TestCase(false)]
    public void ACampIsFoughtMemberByMemberUntilOneWins(bool playerWins)
    {
        List<ReceivedLobbyPlayer> members = [game.Opponent(5), game.Opponent(6), game.Opponent(7)];
        members.ForEach(member => (member.enemyHealthStart, member.enemyBaseDamage) = (1, 0));
        if (!playerWins)
            (members[1].enemyHealthStart, members[1].enemyBaseDamage) = (5000, 500);
        game.StartFight(BattleSetup.GuildCamp(game.PointOf(PoiType.GuildCamp), members));

        var levelsMet = new SortedSet<int>();
        while (game.TopScreen == null)
        {
            levelsMet.Add(Battle.enemyLevel);
            game.Strike();
            game.Scene.StepUntil(() => Battle.allowedToFight || game.TopScreen != null);
        }
        levelsMet.Add(Battle.enemyLevel);
        Assert.That(levelsMet, Is.EqualTo(playerWins ? new[] { 5, 6, 7 } : [5, 6]));
        Assert.That(
            (game.TopScreen is RewardsVC, Hub.statsController.GetStatAmountInt(StatType.BattlesFailed)),
            Is.EqualTo((true, playerWins ? 0 : 1))
        );
    }

    [TestCase(BattleKind.GuildCamp, "2026-08-15")]
    [TestCase(BattleKind.Boss, "2026-08-25")]
    [TestCase(BattleKind.EnemySettlement, "2026-09-04")]
    [TestCase(BattleKind.EnemyPvp, "2026-09-14")]
    public void EachKindCountsOnceForItsEventHoweverManyStagesItHas(BattleKind kind, string duringItsEvent)
    {
        game.Dispose();
        game = new TestGame(duringItsEvent);
        game.StartFight(
            new BattleSetup(kind, game.PointOf(PoiType.Enemy), [Creature(), Creature()], 1)
            {
                enemyPvpConfigs = [game.Opponent(5), game.Opponent(5)],
            }
        );
        if (Battle.Fight.HasNextStage)
        {
            Battle.Win();
            game.Scene.StepUntil(() => Battle.Fight.stageIdx == 1);
        }
        Assert.That(Battle.tieredEventPointsGained, Is.Zero);
        Battle.Win();
        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        Assert.That(Hub.liveEventsController.GetActiveTieredEventConfig()!.currentTierProgress, Is.EqualTo(1));
        Assert.That(game.Top<RewardsVC>().Tiles.Select(tile => tile.nameText.Text), Does.Contain(Texts.Get("General/Points")));
    }

    [Test]
    public void NobodyToFightIsRefusedBeforeTheFade([Values] bool isCamp)
    {
        var point = game.PointOf(PoiType.GuildCamp);
        Hub.SwitchToFightMode(isCamp ? BattleSetup.GuildCamp(point, []) : BattleSetup.Raid(point, []));
        Assert.That((game.TopScreen is GeneralDialogVC, Hub.hudVC.fadeTransition.transitioning), Is.EqualTo((true, false)));
    }

    // He is of level 10 and holds the plainest sword.
    [TestCase(1, 1, 58, 1)]
    [TestCase(16, 4, 352, 5)]
    public void AnOpponentGrowsWithTheRootOfOurLevelAndWithHisOwnStamina(int ownLevel, int stamina, int health, int damage)
    {
        Hub.progressController.level = new SafeInt(ownLevel);
        Hub.skillController.GetSkill(SkillType.Stamina)!.level = new SafeInt(9);
        var snapshot = game.Snapshot(10);
        snapshot.skills!.skills = [new SkillSaveData { type = (int)SkillType.Stamina, level = stamina }];
        var opponent = ReceivedLobbyPlayer.TryBuild(Hub, snapshot)!;
        Assert.That((opponent.enemyHealthStart, opponent.enemyBaseDamage), Is.EqualTo((health, damage)));
        Assert.That(Hub.skillController.GetSkillLevel(SkillType.Stamina), Is.EqualTo(9));
    }

    [Test]
    public void UnfitSnapshotsAreNeitherOpponentsNorBots()
    {
        var (own, faceless, unarmed) = (game.Snapshot(9), game.Snapshot(9), game.Snapshot(9));
        own.playerId = Hub.playfabController.uid;
        faceless.character = null;
        unarmed.inventory!.items = [];
        CachedLocalPlayerData?[] unfit = [null, own, faceless, unarmed, game.Snapshot(4), game.Snapshot(9, ItemType.Book)];
        Assert.That(unfit.Select(snapshot => ReceivedLobbyPlayer.TryBuild(Hub, snapshot)), Is.All.Null);
        Assert.That(unfit.Select(snapshot => BossBattleBotConfigUtil.IsValidCachedOpponent(snapshot, own.playerId)), Is.All.False);
    }

    [Test]
    public void TheRingLeadsThroughItsLobbyToADuelWithoutCompanion()
    {
        game.SkipTutorials();
        var lobby = Hub.navigationController.Present<EnemyPVPBattleLobbyVC>(screen => screen.Setup(game.PointOf(PoiType.EnemyPVP)));
        Assert.That(lobby.startBattleButton.Active, Is.False);
        game.Scene.StepUntil(() => lobby.startBattleButton.Active);
        lobby.OnStartButtonPressed();
        Assert.That(game.TopScreen, Is.InstanceOf<GeneralDialogVC>(), "empty hands");

        game.TopScreen!.Close();
        game.TakeSword();
        lobby.OnStartButtonPressed();
        game.Scene.StepUntil(() => Battle.IsInBattle);
        Assert.That((Battle.currentBattleEnemy.enemyPvpConfig, Battle.enemyLevel), Is.EqualTo((lobby.botConfig, lobby.botConfig!.level)));
        Assert.That(Battle.battleControllerHud.companionAbilitiesButton.Active, Is.False);
        Battle.Win();
        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        Assert.That(Hub.mapController.HasActivePoiCooldown(4711), Is.True);
    }

    [Test]
    public void ALobbyThatFindsNobodySaysSo()
    {
        Hub.cachedLocalDataController.Root = "nowhere";
        var lobby = Hub.navigationController.Present<EnemyPVPBattleLobbyVC>(screen => screen.Setup(game.PointOf(PoiType.EnemyPVP)));
        game.Scene.StepUntil(() => !lobby.isLoadingBots && !lobby.opponentsView.loadingIcon.Active);
        Assert.That(
            (lobby.startBattleButton.Active, lobby.statusLabel.Text),
            Is.EqualTo((false, Texts.Get("Map/EnemyPVPBattleLobbyLoadingError")))
        );
    }
}
