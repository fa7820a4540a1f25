using static Vornhollow.Game.ChallengesController;

namespace Vornhollow.Game;

// What the panel's buttons do. A button whose subject is not there, such as a fight or an event, is left out.
public partial class COverlay
{
    private const int PortalStepId = 210;

    private IEnumerable<Cheat> Progress()
    {
        var (progress, quests) = (gameController.progressController, gameController.questController);
        if (gameController.battleNode.Active)
            yield return new(
                "Win this fight",
                () =>
                {
                    Close();
                    gameController.battleController.FellAllOpponents();
                }
            );
        yield return new(
            "Level up",
            () =>
                RewardsVC.PresentLevelUp(
                    gameController,
                    progress.AddExperience(Math.Max(0, progress.GetCurrentLevel().experienceRequired - progress.experience.GetValue()) + 1)
                )
        );
        if (quests.GetActiveMainQuestConfig() is { } step)
            yield return new(
                $"Fulfil story step {step.id}",
                () =>
                {
                    var quest = quests.GetMainQuestProgressOrCreate(step.id);
                    quest.currentAmount = new SafeInt(step.targetAmount);
                    quest.back = true;
                }
            );
        var (promotions, screens) = (gameController.promotionsController, gameController.navigationController);
        foreach (int level in (int[])[5, 10])
            yield return new(
                $"Level {level} offer",
                () =>
                {
                    promotions.OpenLevelUpOffer(level);
                    screens.Present<LevelUpPromotionVC>();
                }
            );
        yield return new(
            "Start offer",
            () =>
            {
                promotions.OpenStartOffer();
                screens.Present<StartPromotionVC>();
            }
        );
        yield return new("Premium offer", () => PremiumPromotionVC.Begin(gameController));
        yield return new(
            "Next daily offer",
            () =>
            {
                if (promotions.AdvanceDailyOfferForTesting())
                    ShopVC.Open(gameController);
            }
        );
        yield return new("Ad test", gameController.adController.OpenTestSuite);
        yield return new(
            "Unlock the portal",
            () =>
            {
                quests.lastCompletedMainQuestId = Math.Max(quests.lastCompletedMainQuestId, PortalStepId);
                quests.RemoveAllMainQuests();
                quests.SetActiveTrackingQuest(null);
            }
        );
        yield return new("+1000 skill points", () => gameController.skillController.AddSkillPoints(1000));
        yield return new("+1000 ability points", () => gameController.abilityController.AddAbilityPoints(1000));
        yield return new(
            "All companions",
            () => gameController.enemyCollectController.enemyCollectInfos.ForEach(info => info.amountInLevel = new SafeInt(1000))
        );
        yield return new("+10 villagers", () => gameController.buildController.settlementPopulation += 10);
        yield return new("+2500 steps", AddSteps);
    }

    private IEnumerable<Cheat> Belongings()
    {
        (int Id, int Amount)[] gifts =
        [
            (Currency.CoinsId, 100_000),
            (Currency.DiamondsId, 1000),
            (Currency.EnergyId, 1000),
            (Currency.ManaId, 1000),
            (Currency.TrainingPointsId, 100),
            (Currency.CompanionEssenceId, 25),
            (Currency.TrackingTimeId, 600),
        ];
        var wallet = gameController.walletController;
        foreach (var (id, amount) in gifts)
            yield return new($"+{amount} {wallet.GetCurrencyTemplate(id)!.GetName()}", () => wallet.Add(id, amount));
        yield return new("+10000 bag space", () => Inventory.rewardedInventoryCapacity += 10_000);
        yield return new("All items of tier 11", () => AddEach(item => item.quality == ItemQuality.Tier11, 1));
        yield return new("Building materials", () => AddEach(item => item.itemType == ItemType.BuildingIngredient, 100));
        yield return new(
            "Crafting materials",
            () => AddEach(item => (int)item.itemType is >= 200 and <= 207 and not 204 || item.itemType == ItemType.EmptyPotion, 100)
        );
        yield return new("+25 dye", () => Inventory.Add(ItemId.Dyes, 25));
        yield return new(
            "Armour with health",
            () =>
            {
                var piece = Inventory.Add(ItemId.Tier1RobeChest, 1)!;
                piece.perks.Add(new ItemPerk { type = ItemPerkType.ExtraHealth, delta = 20 });
                Inventory.EquipArmorPiece(piece);
            }
        );
    }

    private IEnumerable<Cheat> Days()
    {
        var (gnome, monthly) = (gameController.gnomeController, gameController.monthlyChallengesController);
        yield return new("Daily reward", () => OpenDailyReward(isNext: false));
        yield return new("Next daily reward", () => OpenDailyReward(isNext: true));
        yield return new("New creature hunt", () => gameController.challengesController.StartAnew(ChallengeType.KillSpecificEnemy));
        yield return new("New treasure hunt", () => gameController.challengesController.StartAnew(ChallengeType.FindTreasure));
        yield return new("New day for the gnome", () => gnome.currentDay = null);
        yield return new("Gnome forgets all", () => gnome.LoadSaveGame(null));
        yield return new(
            "+100 monthly points",
            () =>
            {
                monthly.UpdateChallenges();
                monthly.totalPointsCollected += 100;
            }
        );

        if (gameController.liveEventsController.GetCurrentLiveEvent() is not { } running)
            yield break;
        yield return new("+100 event points", () => running.collectedAmount += 100);
        if (running.liveEventLogicType == LiveEventLogicType.PresentEvent)
            yield return new("+10 present progress", () => running.currentPresentProgress += 10);
        if (running.tieredEventConfig is { } tiers)
            yield return new("+10 tier progress", () => tiers.currentTierProgress += 10);
        yield return new(
            "Reset the event",
            () =>
            {
                running.collectedAmount = running.currentPresentRound = running.currentPresentProgress = 0;
                running.numPack0Bought = running.numPack1Bought = running.numPack2Bought = running.numPack3Bought = 0;
                if (running.tieredEventConfig is { } ladder)
                    (ladder.currentTier, ladder.currentTierProgress) = (0, 0);
            }
        );
    }

    private void AddEach(Func<Item, bool> isWanted, int amount)
    {
        foreach (var template in Inventory.itemTemplates.Where(isWanted))
            Inventory.Add(template.id, amount);
    }

    private void AddSteps()
    {
        const int Steps = 2500;
        var (daily, counter) = (gameController.dailyStepsChallengeController, gameController.stepsController);
        if (!daily.EnsureCurrentDay())
            return;
        counter.stepsToday = Math.Min(daily.stepsToday, int.MaxValue - Steps) + Steps;
        counter.allTimeSteps = Math.Min(counter.allTimeSteps, long.MaxValue - Steps) + Steps;
        daily.SetStepsToday(daily.currentDay!, counter.stepsToday);
    }

    private void OpenDailyReward(bool isNext)
    {
        var daily = gameController.dailyRewardsController;
        daily.UpdateDailyReward();
        if (isNext)
            (daily.currentDayClaimed, daily.currentDayIdx) = (false, (daily.currentDayIdx + 1) % daily.rewards.Count);
        gameController.navigationController.Present<DailyRewardsVC>();
    }
}
