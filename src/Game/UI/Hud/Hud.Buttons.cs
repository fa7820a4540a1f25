namespace Vornhollow.Game;

// The buttons around the map: where each leads, when it is there, what it tells.
public partial class Hud
{
    private NavigationController Screens => gameController.navigationController;

    private const int AnnouncedSecondsAhead = 3 * TimeUtil.SecondsPerDay;

    public HudButton skillsButton = null!,
        inventoryButton = null!,
        questsButton = null!;
    public HudButton portalButton = null!,
        settlementButton = null!,
        guildsButton = null!;
    public HudButton dailyRewardButton = null!,
        companionButton = null!,
        huntChallengeButton = null!,
        liveEventButton = null!,
        upcomingLiveEventButton = null!,
        seasonalCollectionsButton = null!;
    public HudButton settingsButton = null!,
        shopButton = null!,
        friendsButton = null!,
        globalChatButton = null!;
    public HudButton levelUpPromotionButton = null!,
        startPromotionButton = null!,
        premiumPromotionButton = null!,
        gamePromotionButton = null!,
        crossPromoButtonNode = null!;

    private bool IsInSettlement => GameController.loadMode is GameController.LoadMode.Settlement or GameController.LoadMode.EnemySettlement;

    private void ConnectButtons()
    {
        var (config, promotions, events) = (
            gameController.configController,
            gameController.promotionsController,
            gameController.liveEventsController
        );
        var (guild, azure, friends) = (gameController.guildController, gameController.azureController, gameController.friendsController);
        var (hunts, progress, quests) = (
            gameController.challengesController,
            gameController.progressController,
            gameController.questController
        );

        settingsButton.Rules = new(() => Screens.Present<SettingsVC>(), IsSilent: true);

        // It stands in for the arrow, so that nobody wonders where the story has gone.
        waitingStoryButton.Rules = new(
            OnWaitingStoryPressed,
            () => QuestController.ActiveTrackingQuest == null && !IsInSettlement && quests.GetWaitingStep() != null,
            HasNews: () => quests.GetActiveMainQuestConfig() != null,
            Picture: () => FigurePortraits.PathOf(gameController.npcController.GetNpc((int)quests.GetWaitingStep()!.senderNpc)),
            Level: () => quests.GetActiveMainQuestConfig() == null ? quests.GetWaitingStep()!.unlockLevel : null
        );

        inventoryButton.Rules = new(() => Screens.Present<InventoryVC>());
        skillsButton.Rules = new(
            () => Screens.Present<SkillsVC>(),
            HasNews: () => gameController.skillController.CanUpgradeAnySkill() || gameController.abilityController.HasNews()
        );
        companionButton.Rules = new(
            () => Screens.Present<CollectedEnemiesVC>(),
            HasWonAFight,
            HasNeverSeenCollection,
            GetCompanionPicture,
            GetCompanionMark,
            Ground: () => GetGround(gameController.enemyCollectController.GetCompanionEnemyConfig())
        );
        questsButton.Rules = new(() => Screens.Present<QuestsVC>().ShowFirstReward(), HasNews: HasMissionsToClaim);
        portalButton.Rules = new(() => Screens.Present<PortalsVC>(), HasNews: azure.HasPortalOfAnother);
        dailyRewardButton.Rules = new(
            () => Screens.Present<DailyRewardsVC>(),
            () => gameController.dailyRewardsController.CanClaim,
            HasNews: () => true
        );
        huntChallengeButton.Rules = new(
            OpenHunt,
            () => !IsInSettlement && hunts.GetActiveChallengeType() != ChallengesController.ChallengeType.None,
            Picture: () => hunts.GetHuntedCreature()?.iconResPath,
            EndTime: () => hunts.activeChallengeExpireTS,
            Ground: () => GetGround(hunts.GetHuntedCreature()),
            IsSilent: true
        );

        shareSettlementButton.Rules = GetPhotoRules(
            ShareScreenshotMode.Settlement,
            () => GameController.loadMode == GameController.LoadMode.Settlement
        );

        guildsButton.Rules = new(
            OnGuildButtonPressed,
            HasNews: () => guild.IsInGuild && (guild.HasUnclaimedBoards() || guild.HasUnclaimedChallenges()),
            Marks:
            [
                new("chat-bubble", () => guild.HasUnreadChat),
                new("unplugged", () => progress.AreGuildsOpen && !azure.IsSocketAvailable()),
            ],
            LockedTerm: () => progress.AreGuildsOpen ? null : "Hud/DefaultReachLevel5",
            IsSilent: true
        );

        friendsButton.Rules = new(
            () => Screens.Present<FriendsVC>(),
            () => config.featureFriendsEnabled,
            Marks: [new("present", friends.HasClaimableGifts), new("crossed-swords", friends.HasBossFightInvites)],
            IsSilent: true
        );
        globalChatButton.Rules = new(() => Screens.Present<GlobalChatVC>(), () => config.featureChatEnabled, azure.HasUnreadChannels);

        shopButton.Rules = new(
            () => Screens.Present<ShopVC>(),
            Marks:
            [
                new("play-button", () => IsShopRewardReady() && !gameController.adController.noAds),
                new("present", () => IsShopRewardReady() && gameController.adController.noAds),
            ],
            Mark: () => events.GetCurrentLiveEvent()?.liveEventTheme.activationButtonSprite
        );
        levelUpPromotionButton.Rules = new(
            () => Screens.Present<LevelUpPromotionVC>(),
            () => !IsInSettlement && promotions.IsLevelUpDiscountAvailable(),
            EndTime: () => promotions.levelUpPromotionExpireTime
        );
        startPromotionButton.Rules = new(
            () => Screens.Present<StartPromotionVC>(),
            () => !IsInSettlement && promotions.IsStartDiscountAvailable(),
            EndTime: () => promotions.startPromotionExpireTime
        );
        premiumPromotionButton.Rules = new(
            () => Screens.Present<PremiumPromotionVC>(),
            promotions.IsPremiumDiscountAvailable,
            EndTime: () => promotions.premiumPromotionExpireTime
        );

        gamePromotionButton.Rules = new(
            OpenGamePromotion,
            () => config.featurePromotionIconEnabled && BuildSettings.Current.HasSupport && !IsCrossPromotionsTurn()
        );
        crossPromoButtonNode.Rules = new(
            () => Screens.Present<CrossPromoVC>(),
            () => config.featurePromotionIconEnabled && IsCrossPromotionsTurn()
        );

        seasonalCollectionsButton.Rules = new(
            () => SeasonalCollectionVC.Open(gameController),
            () => SeasonalCollections.Active(gameController) != null,
            Picture: () => SeasonalCollections.Active(gameController)?.IconPath,
            Tally: GetSeasonalTally,
            IsSilent: true
        );

        liveEventButton.Rules = ForEvent(() => RunningEventVC.Open(gameController), events.GetCurrentLiveEvent, shown => shown.endTime) with
        {
            HasNews = () => events.GetCurrentLiveEvent()!.IsClaimable,
        };
        upcomingLiveEventButton.Rules = ForEvent(AnnounceNextEvent, GetAnnouncedEvent, shown => shown.startTime);
        foldButton.Rules = new(
            OnFoldPressed,
            HasNews: () => !isUnfolded && folded.Exists(button => button.Rules.HasNews?.Invoke() ?? false)
        );
        AddBonusItemButtons();
        ConnectSettlementButtons();
    }

    public void OnSkillPointsUpdated() => skillsButton.Refresh();

    public void OnAbilityPointsUpdated() => skillsButton.Refresh();

    public void UpdateCompanion() => companionButton.Refresh();

    /// <summary>The next event, during the three days before it starts.</summary>
    public LiveEvent? GetAnnouncedEvent() =>
        gameController.liveEventsController.GetNextUpcomingLiveEvent() is { } next
        && TimeUtil.GetTimeRemaining(TimeUtil.GetUnixTime(next.startTime), gameController) <= AnnouncedSecondsAhead
            ? next
            : null;

    private void OpenHunt()
    {
        if (gameController.challengesController.GetHuntedCreature() == null)
            Screens.Present<HuntingTreasureChallengeVC>();
        else
            Screens.Present<HuntingChallengeVC>();
    }

    private static HudButtonRules ForEvent(Action open, Func<LiveEvent?> find, Func<LiveEvent, DateTime> countsTo) =>
        new(
            open,
            IsOffered: () => find() != null,
            Picture: () => find()!.liveEventTheme.activationButtonSprite,
            EndTime: () => TimeUtil.GetUnixTime(countsTo(find()!)),
            IsSilent: true
        );

    private (int, int) GetSeasonalTally() =>
        (
            SeasonalCollections.Collected(gameController.enemyCollectController, SeasonalCollections.Active(gameController)?.Id ?? -1),
            gameController.enemyController.enemyConfigs.Count
        );

    private void AnnounceNextEvent()
    {
        if (GetAnnouncedEvent()?.liveEventTheme is not { } theme)
            return;
        GeneralDialogVC.Tell(
            gameController,
            Texts.Get(theme.titleTerm),
            Texts.Get("Events/NextEventStartsSoonDescription"),
            icon: theme.activationButtonSprite
        );
    }

    private bool HasMissionsToClaim() =>
        gameController.questController.GetImportantMissionsCount() > 0
        || gameController.monthlyChallengesController.GetImportantChallengesCount() > 0
        || gameController.configController.featureExplorationPoints
            && gameController.dailyStepsChallengeController.GetImportantChallengesCount() > 0
        || gameController.explorationController.CanLevelUp();

    private bool HasNeverSeenCollection() =>
        gameController.tutorialController.GetState(TutorialId.CompanionsVc) == TutorialDialogState.NotCompleted;

    private bool HasWonAFight() =>
        GameController.loadMode != GameController.LoadMode.EnemySettlement
        && gameController.statsController.GetStatAmountInt(StatType.BattlesCompleted) > 0;

    private bool IsShopRewardReady() => gameController.adController is { OffersShopReward: true, SecondsUntilShopReward: 0 };

    private void OpenGamePromotion()
    {
        gameController.analyticsController.Track("PromoteGameHudButtonPressed");
        Screens.Present<PromoteGameVC>();
    }

    private bool IsCrossPromotionsTurn() =>
        BuildSettings.Current.crossPromoPage1 != ""
        && TimeUtil.GetServerHoursSinceEpoch(gameController) % 2 == 0
        && !gameController.promotionsController.hideCrossPromo0;

    /// <summary>The sign of the region where a creature lives.</summary>
    private string? GetGround(EnemyConfig? creature) =>
        creature == null ? null : gameController.mapController.GetSpriteForEnemyConfig(creature);

    private string? GetCompanionPicture() =>
        gameController.enemyCollectController.GetCompanionEnemyConfig() is { } companion
            ? SeasonalCollections.PortraitPath(companion, gameController.enemyCollectController.companionEnemyConfigVariationId)
            : null;

    private string? GetCompanionMark() =>
        gameController.enemyCollectController is { companionEnemyConfigVariationId: > 0 and var appearance } collection
        && collection.GetCompanionEnemyConfig() != null
            ? SeasonalCollections.Icon(appearance)
            : null;
}
