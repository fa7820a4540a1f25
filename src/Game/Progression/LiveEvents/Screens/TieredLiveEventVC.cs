using static Vornhollow.Game.TieredEventTargetType;

namespace Vornhollow.Game;

/// <summary>An event with a ladder: the task of the current tier, how far it is done, and what it brings.</summary>
public class TieredLiveEventVC() : RunningEventVC("TieredLiveEventOpened", "TieredLiveEventClosed")
{
    public Label statusLabel = null!,
        progressBarText = null!;
    public Image progressBar = null!;
    public Button rushButton = null!,
        claimButton = null!,
        rewardsButton = null!;
    public Widget rewardRow = null!;
    public List<Widget> steps = [];
    public List<Label> stepLabels = [];
    public List<Icon> stepChecks = [];
    public List<RewardCell> tiles = [];

    private Bundle? shownRewards;

    public void OnClaimButtonPressed()
    {
        if (!isVisible)
            return;
        gameController.analyticsController.Track("TieredLiveEventClaimPressed");
        gameController.sfxController.PlaySuccess();
        if (Events.TryClaimTier() is { } rewards)
            RewardsVC.Replace(gameController, rewards, Texts.Get("Events/TieredRewards"));
    }

    public void OnRushButtonPressed()
    {
        if (!isVisible || Events.GetActiveTieredEventConfig() is not { } ladder)
            return;
        Click("TieredLiveEventRushPressed");
        int tier = ladder.currentTier,
            missing = ladder.GetCurrentTierRemainingObjects();
        var dialog = RushDialogVC.AskForGems(
            gameController,
            Texts.Get("Events/RushTier"),
            Texts.Get("Events/TierRushDescription"),
            LiveEventsController.GetRushPrice(missing),
            AnalyticsCurrencyReason.live_event_tier_completed,
            () => OnRushed(ladder)
        );
        dialog.SellOnlyWhile(
            () => Events.GetActiveTieredEventConfig() == ladder && ladder.currentTier == tier && !ladder.IsCurrentTierClaimable(),
            TellIfEnded
        );
    }

    public void OnRewardsButtonPressed()
    {
        Click("TieredLiveEventRewardsPressed");
        gameController.navigationController.Present<TieredEventRewardsVC>();
    }

    protected override bool CanShow(LiveEvent current) => IsOwn(current) && current.tieredEventConfig != null;

    protected override void Show(LiveEvent current)
    {
        var ladder = current.tieredEventConfig!;
        var tier = ladder.GetCurrentTierConfig();
        claimButton.Active = ladder.IsCurrentTierClaimable();
        rushButton.Active = ladder.GetCurrentTierRemainingObjects() > 0;
        statusLabel.Text =
            tier == null
                ? Texts.Get("Events/EventCompleted")
                : Texts.Highlight(GetTaskTerm(tier.targetType, current.themeType), $"{ladder.currentTier + 1}", $"{tier.targetAmount}");
        ShowProgress(progressBar, progressBarText, ladder.currentTierProgress, ladder.GetCurrentTierTargetAmount());

        foreach (var (index, step) in steps.Index())
        {
            step.Active = index < ladder.tiers.Count;
            step.Look = Theme.Look(TieredEventRewardCell.LookOf(index, ladder));
            stepChecks[index].Active = index < ladder.currentTier;
            stepLabels[index].Text = index < ladder.currentTier ? "" : $"{index + 1}";
        }
        rewardRow.Active = tier != null;
        if (tier != null && tier.rewards != shownRewards)
            TieredEventRewardCell.Fill(tiles, shownRewards = tier.rewards);
    }

    /// <summary>By what the tier counts, which is not always what its theme suggests.</summary>
    private static string GetTaskTerm(TieredEventTargetType target, LiveEventThemeType theme) =>
        (target, theme) switch
        {
            (KillEpicEnemies, _) => "Events/EpicWeekDescription",
            (RescueStrangers, _) => "Events/RescueWeekDescription",
            (ClearShips, _) => "Events/ShipwreckWeekDescription",
            (ClearCaves, _) => "Events/CavesWeekDescription",
            (KillUpperworldEnemies, _) => "Events/KillUpperDescription",
            (KillUnderworldEnemies, LiveEventThemeType.AroundTheWorld) => "Events/KillUnderDescription",
            (KillUnderworldEnemies, _) => "Events/UnderworldKillsDescription",
            (KillWaterEnemies, LiveEventThemeType.AroundTheWorld) => "Events/KillWaterDescription",
            (KillWaterEnemies, _) => "Events/WaterKillsDescription",
            (KillGrasslandEnemies, _) => "Events/KillGrassDescription",
            (KillDesertEnemies, _) => "Events/KillDesertDescription",
            (KillSnowEnemies, _) => "Events/KillSnowDescription",
            (ClearDungeons, _) => "Events/ClearDungeonsDescription",
            (ClearEnemyPVP, _) => "Events/ClearEnemyPVPDescription",
            (GuildCamps, _) => "Events/GuildCampsDescription",
            (Bosses, _) => "Events/BossesWeekDescription",
            (RaidSettlements, _) => "Events/RaidSettlementsDescription",
            (ClearCrypts, _) => "Events/ClearCryptsDescription",
            (_, LiveEventThemeType.Easter) => "Events/EasterDescription",
            (_, LiveEventThemeType.Thanksgiving) => "Events/ThanksgivingProgress",
            (_, LiveEventThemeType.Diwali) => "Events/DiwaliProgress",
            _ => "Events/ChristmasDescription",
        };

    private void OnRushed(TieredEventConfig ladder)
    {
        Events.RushTier(ladder);
        gameController.analyticsController.Track("TieredLiveEventRushed");
        stage.Cheer();
        RefreshDisplay();
    }

    private void TellIfEnded()
    {
        if (Events.GetCurrentLiveEvent() != Shown)
            GeneralDialogVC.Tell(gameController, titleText.Text, Texts.Get("Events/EventEnded"));
    }

    [Sample]
    private void Climbing() => StandAt(LiveEventId.KillSpecificEnemies_June2026, tier: 2, progress: 61);

    [Sample]
    private void Reached() => StandAt(LiveEventId.Diwali_2026, tier: 1, progress: 104);

    [Sample]
    private void Finished() => StandAt(LiveEventId.Bosses_October2026, tier: 5, progress: 0);

    private void StandAt(LiveEventId id, int tier, int progress)
    {
        var ladder = TravelTo(gameController, id).tieredEventConfig!;
        (ladder.currentTier, ladder.currentTierProgress) = (tier, progress);
    }
}
