namespace Vornhollow.Game;

// The stops that give their reward on the spot.
public partial class MapController
{
    /// <summary>What would fill both bars; nothing for a bar that is full.</summary>
    public List<BundleEntry> GetMissingHealthAndMana() => [.. Refill(Currency.EnergyId), .. Refill(Currency.ManaId)];

    private void Drink(POI poi)
    {
        var events = gameController.liveEventsController;
        var theme = poi.poiType == PoiType.LiveEventHealBuilding ? events.GetCurrentLiveEvent()?.themeType : null;
        var missing = GetMissingHealthAndMana();
        if (missing.Count == 0)
        {
            string title = theme == null ? Texts.Get("Settlement/ResourceRewardMaxHealthAndMana") : events.GetLiveEventTitle(theme.Value);
            GeneralDialogVC.Tell(gameController, title, Texts.Get("Settlement/ResourceRewardMaxHealthAndManaDescription"));
            return;
        }

        if (poi.poiType == PoiType.Energy)
        {
            gameController.monthlyChallengesController.OnHealthFountainUsed();
            gameController.azureController.OnHealthFountainUsed();
        }
        Reward(
            poi,
            missing,
            theme == null ? Texts.Get("Settlement/ResourceRewardMaxHealthAndManaRestored") : events.GetLiveEventDescription(theme.Value)
        );
    }

    private BundleEntry[] Refill(int currencyId) =>
        gameController.walletController.GetCurrency(currencyId) is { } currency
        && currency.maxBalance - currency.balance.GetValue() is > 0 and var missing
            ? [BundleEntry.OfCurrency(currencyId, missing)]
            : [];

    /// <summary>A place yields the same amounts for everybody; what the companion finds comes singly.</summary>
    private void Gather(POI poi)
    {
        var found = poi.GetItemRewardItemIds(out int companionItems);
        int most = poi.poiType is PoiType.NaturalResource or PoiType.TreeResource ? 2 : 3;
        var entries = found.Select((id, k) => BundleEntry.Of(ObjectType.ITEM, (int)id, AmountAt(k)));
        Reward(poi, [.. entries], Texts.Get("Map/FoundItems"), checkInventorySpace: true);

        int AmountAt(int k) => k < found.Count - companionItems ? new MTRandom(poi.poiId + k).Next(1, most + 1) : 1;
    }

    private void Interact(POI poi)
    {
        if (poi.interactionConfig is not { } interaction)
            return;
        GeneralDialogVC.Tell(gameController, Texts.Get("General/WellDone"), interaction.interactionMessage);
        AddPoiCooldown(poi);
        gameController.questController.OnInteractionPoiUsed(interaction.id);
        gameController.Save(async: true);
    }

    private void FreeStrangers(POI poi)
    {
        var events = gameController.liveEventsController;
        if (events.GetCurrentLiveEvent() is not { } running)
        {
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Events/EventEnded"), gameController);
            return;
        }

        int strangers = RandomUtil.Range(2, 4);
        events.OnRescueLeveEventBuildingUsed(strangers);
        Reward(poi, [BundleEntry.Of(ObjectType.STRANGERS, 0, strangers)], events.GetLiveEventDescription(running.themeType));
    }

    private void DigUpTreasure()
    {
        var quests = gameController.questController;
        if (!gameController.challengesController.OnTreasureFound())
            return;
        if (
            QuestController.ActiveTrackingQuest is { questConfigId: >= 0 } tracked
            && quests.GetQuestTemplate(tracked).targetType == QuestItemType.FindTreasure
        )
            quests.ReturnToStory();

        RewardsVC.Replace(gameController, QuestRewards.For(gameController, QuestDeed.Treasure), Texts.Get("Quests/HuntTreasureTitle"));
        gameController.Save(async: true);
    }

    private void Reward(POI poi, List<BundleEntry> entries, string description, bool checkInventorySpace = false)
    {
        AddPoiCooldown(poi);
        RewardsVC.Present(gameController, Bundle.Of(entries), description, checkInventorySpace);
    }
}
