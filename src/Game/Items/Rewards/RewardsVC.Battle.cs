namespace Vornhollow.Game;

// What a fight has brought, half of it again for a video, and a quarter for a shared picture.
public partial class RewardsVC
{
    private BattleReward? battle;
    private float experienceBefore;
    private bool didWatchVideoForDoubleReward,
        shareBonusEarned;

    public void SetupEnemyReward(BattleOutcome outcome)
    {
        PlanFollowUp(outcome);
        shareButton.Active = !outcome.IsUnguarded;
        gameController.analyticsController.Track(outcome.success ? "MissionCompleted" : "MissionFailed");

        experienceBefore = gameController.progressController.GetCurrentLevelProgress();
        battle = new BattleReward(gameController, outcome);
        battle.Grant();
        battle.itemRewards.ForEach(Owe);
        checkInventorySpace = true;
        gameController.Save(async: true);

        string description = outcome.Describe(gameController.mapController.darkTheme);
        if (battle.isNewAppearance)
            description += $"\n<color=#E6BD71>{SeasonalText.Get("NewUnlock", SeasonalCollections.Name(outcome.Appearance))}</color>";
        ShowHeader(
            outcome.success ? "Hud/RewardTitleVictory" : "Hud/RewardTitleDefeated",
            description,
            outcome.success ? Header.Win : Header.Lose
        );
        RefreshMissionRewardCells(battle);
    }

    public void OnDoubleRewardButtonPressed()
    {
        Click("DoubleMissionRewardedVideoStarted");
        if (CanWatchVideo)
            gameController.adController.Run(WatchVideo(battle!));
    }

    public void OnShareButtonPressed()
    {
        Click("RewardsSharePressed");
        gameController.navigationController.Present<ShareScreenshotVC>(share =>
        {
            share.Setup(shareBonusEarned, battle!.Outcome.enemyConfig, battle.Outcome.poi, ShareScreenshotMode.Battle);
            share.isLost = !battle.Outcome.success;
            share.awardBattleBonus = AwardShareScreenshotBonus;
        });
    }

    public void AwardShareScreenshotBonus()
    {
        if (shareBonusEarned || battle == null)
            return;
        shareBonusEarned = true;
        battle.GrantQuarterAgain();
        ShowBonus(battle, "ShareRewardedBonusFinished");
    }

    protected override void Removed()
    {
        base.Removed();
        sharePreview.Picture = null;
        if (IsBattleReward)
            gameController.battleController.ReleaseBattleScreenshotPreviews();
    }

    private bool CanWatchVideo =>
        IsBattleReward && !didWatchVideoForDoubleReward && gameController.adController is { noAds: false, rewardedVideoLoaded: true };

    private void RefreshBonusButtons()
    {
        doubleRewardButton.Active = CanWatchVideo;
        if (!shareButton.Active)
            return;
        shareBonusTag.Active = !shareBonusEarned && Promotions.HasBonusSharesAvailable();
        shareBonusText.Text = "+" + NumUtil.WithPercentSign("25");
        // Asked anew each time: the share screen releases the previews when it closes.
        sharePreview.Picture = gameController.battleController.screenshotStart?.GetPreviewSprite();
    }

    private IEnumerator<Wait> WatchVideo(BattleReward reward)
    {
        didWatchVideoForDoubleReward = true;
        yield return gameController.adController.Run(gameController.adController.WatchVideo());
        if (!gameController.adController.rewardedVideoRewarded)
        {
            gameController.analyticsController.Track("DoubleMissionRewardVideoCanceled");
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/ErrorFailedVideo"), gameController);
            yield break;
        }

        reward.GrantHalfAgain();
        CountTowardsPremiumOffer();
        ShowBonus(reward, "DoubleMissionRewardedVideoFinished");
    }

    private void ShowBonus(BattleReward reward, string analyticsEvent)
    {
        RefreshMissionRewardCells(reward);
        gameController.analyticsController.Track(analyticsEvent);
        gameController.sfxController.PlayCollect();
        gameController.Save(async: true);
    }

    private void RefreshMissionRewardCells(BattleReward reward)
    {
        didLevelUp = reward.didLevelUp;
        tiles.Clear();
        AddTile().SetupCurrency(Currency.CoinsId, reward.coinsGained);
        if (reward.Outcome.success)
        {
            AddTile().SetupExperience(reward.xpGained);
            ShowExperience(experienceBefore);
        }
        foreach (var line in itemRewards)
            AddTile().Setup(line);
        AddCurrencyCell(Currency.DiamondsId, reward.gemsGained);
        AddCurrencyCell(Currency.ManaId, reward.manaGained);
        AddCurrencyCell(Currency.EnergyId, reward.healthGained);
        if (reward.companionCurrencyReward is { } companion)
        {
            AddCurrencyCell(Currency.TrainingPointsId, WithBonus(companion.points));
            AddCurrencyCell(Currency.CompanionEssenceId, WithBonus(companion.essence));
            AddCurrencyCell(Currency.TrackingTimeId, companion.trackingSeconds);

            int WithBonus(int amount) => companion.bonusGranted ? amount + CompanionProgression.Bonus(amount) : amount;
        }
        if (reward.companionGained > 0)
            AddTile().SetupCompanion(reward.Outcome.enemyConfig!, reward.Outcome.Appearance, reward.companionGained);
        if (reward.strangersGained > 0)
            AddTile().SetupStrangers(reward.strangersGained);
        if (reward.liveEventPointsGained > 0 && reward.liveEventIcon != null)
            AddTile().SetupLiveEventCollectPoints(reward.liveEventPointsGained, reward.liveEventIcon);
        if (reward.regionTowerScoreGained > 0)
            AddTile().SetupRegionTowerScore(reward.regionTowerScoreGained);
        if (reward.abilityPointsGained > 0)
            AddTile().SetupAbilityPoint(reward.abilityPointsGained);
        if (reward.skillPointsGained > 0)
            AddTile().SetupSkillpoint(reward.skillPointsGained);
        ArrangeTiles();
    }

    private void AddCurrencyCell(int currencyId, int amount)
    {
        if (amount > 0)
            AddTile().SetupCurrency(currencyId, amount);
    }
}
