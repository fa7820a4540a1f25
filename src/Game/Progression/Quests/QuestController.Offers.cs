namespace Vornhollow.Game;

// Meeting people: what they offer, taking it on, and handing it in.
public partial class QuestController
{
    private const int ShortestDays = 7,
        LongestDays = 14,
        UnreachableSeconds = 43200;
    private const float MoreDeedsPerLevel = 0.05f,
        MoreItemsPerLevel = 0.1f;

    /// <summary>Opens what the person at this point has to say, if anything.</summary>
    public void TalkTo(POI poi)
    {
        if (poi.npcConfig is not { } npc)
            return;
        var step = npc.mainQuestNpc ? GetActiveMainQuestConfig() : null;
        if (step != null)
            GetMainQuestProgressOrCreate(step.id);
        else if (npc.mainQuestNpc)
            return;

        gameController.sfxController.PlayClick();
        var quest = GetQuestWithNpcTarget(npc.id);
        if (quest is { IsWaitingForStart: false })
        {
            gameController.navigationController.Present<QuestCompletedVc>(thanks => thanks.Setup(poi, quest));
            return;
        }

        Quest? offer = null;
        if (step != null && quest != null)
            offer = CreateOffer(step);
        else if (step == null && GetRandomQuestTemplate(poi.poiId) is { } template)
            offer = CreateOffer(poi, npc, template);
        if (offer == null)
            return;
        gameController.navigationController.Present<QuestStartVC>(request => request.Setup(poi, offer));
    }

    public Quest CreateOffer(MainQuestConfig step) =>
        new()
        {
            mainQuestId = step.id,
            mainQuestStarted = true,
            senderNpcId = (int)step.senderNpc,
            questConfigId = GetQuestConfigId(step.targetTemplateType),
            targetId = step.TargetId,
            targetAmount = step.targetAmount,
        };

    /// <summary>The side quest that a person offers at a point; none if there is nobody or nothing it could be about.</summary>
    public Quest? CreateOffer(POI poi, MapNpcConfig sender, QuestConfig template)
    {
        int amount = new MTRandom(poi.poiId).Next(template.minAmount, template.maxAmount + 1);
        float morePerLevel = template.targetType switch
        {
            QuestItemType.FindItem => MoreItemsPerLevel,
            QuestItemType.ClearDungeon or QuestItemType.KillEnemy or QuestItemType.RescueNpc or >= QuestItemType.SideQuestClearCrypts =>
                MoreDeedsPerLevel,
            _ => 0,
        };
        int? targetId = template.targetType switch
        {
            QuestItemType.DeliverMessage => gameController
                .npcController.GetRandomMapNpc(poi.poiId + 1, sender.id, PoiNpcType.DefaultLocation)
                ?.id,
            QuestItemType.FindItem => (int)gameController.inventoryController.getRandomQuestItem(poi.poiId).id,
            QuestItemType.KillEnemy => DrawCreature(poi.poiId, allowWaterBased: true),
            QuestItemType.RescueNpc => DrawCreature(poi.poiId, allowWaterBased: false),
            _ => 0,
        };
        if (targetId == null)
            return null;

        amount += (int)(gameController.progressController.level.GetValue() * morePerLevel);
        return new Quest
        {
            questConfigId = template.id,
            senderNpcId = sender.id,
            targetId = targetId.Value,
            targetAmount = amount,
        };
    }

    public void Accept(Quest offer, POI poi)
    {
        gameController.mapController.AddPoiCooldown(poi);
        if (offer.IsStoryStep)
        {
            RemoveAllMainQuests();
            AddNewQuestOnTop(offer);
            if (ActiveTrackingQuest == null || ActiveTrackingQuest.mainQuestId == offer.mainQuestId)
                ActiveTrackingQuest = offer;
        }
        else
        {
            offer.expireTime = ServerTime + RandomUtil.Range(ShortestDays, LongestDays + 1) * TimeUtil.SecondsPerDay;
            AddNewQuest(offer);
        }

        CountItemsFor(offer);
        RefreshMapAndSave();
    }

    /// <summary>Claims a quest, but asks before it takes what the hero wears or loves, and never takes his last weapon.</summary>
    /// <param name="poi">Where it is handed in; none in the quests hub.</param>
    public void HandIn(Quest quest, POI? poi)
    {
        var pieces = PickPieces(quest);
        var dear = pieces.FindAll(piece => piece.equiped || piece.fav);
        if (gameController.inventoryController.IsLastWeaponAmong(pieces))
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Inventory/PurgeErrorLastWeapon"), gameController);
        else if (dear.Count == 0)
            Claim();
        else
            GeneralDialogVC
                .Ask(
                    gameController,
                    Texts.Get("Quests/QuestClaimReward"),
                    Texts.Highlight(
                        "Quests/QuestHandOverQuestion",
                        string.Join(StringUtil.Comma, dear.Select(gameController.inventoryController.GetItemDisplayName))
                    ),
                    Claim,
                    dear[0].iconResPath,
                    yes: Texts.Get("Quests/QuestHandOverYes"),
                    no: Texts.Get("General/Keep")
                )
                .ConfirmInRed();

        void Claim()
        {
            if (!TryClaim(quest, poi))
                GeneralDialogVC.ShowErrorDialog(
                    GetMainQuestConfig(quest.mainQuestId)?.questOverviewMessage ?? GetText(quest, "Description"),
                    gameController
                );
        }
    }

    /// <summary>Ends a quest and gives its reward. Declines when the things it asks for have left the bag meanwhile.</summary>
    /// <param name="poi">Where it is handed in; none in the quests hub.</param>
    public bool TryClaim(Quest quest, POI? poi)
    {
        if (!activeQuests.Contains(quest) || (TargetTypeOf(quest) == QuestItemType.FindItem && !TryTakeItems(quest)))
            return false;

        OnQuestCompleted(quest);
        // Those who thank him for a step of the story say where it goes on.
        if (quest.IsStoryStep)
            StopTracking();
        else if (poi != null)
            ReturnToStory();
        RemoveQuest(quest);
        if (poi != null)
            gameController.mapController.AddPoiCooldown(poi);

        gameController.statsController.OnQuestCompleted();
        gameController.azureController.OnQuestCompleted();
        gameController.achievementsController.CheckMainQuests();
        gameController.monthlyChallengesController.OnQuestClaimed(quest);
        gameController.analyticsController.Track("QuestClaimed");
        QuestRewards.Give(gameController, QuestRewards.For(gameController, poi != null ? QuestDeed.Talk : QuestDeed.SideQuest));
        RefreshMapAndSave();
        return true;
    }

    public void Abandon(Quest quest)
    {
        RemoveQuest(quest);
        RefreshMapAndSave();
    }

    /// <summary>Closes the place that the quest leads to for half a day, so that it leads to another.</summary>
    public void MoveTarget(Quest quest)
    {
        if (GetTrackingTarget(quest) is not { } unreachable)
            return;
        gameController.mapController.AddPoiCooldown(unreachable.poiId, UnreachableSeconds, hardCooldown: true);
        if (unreachable.poiType == PoiType.Quest)
            unreachable.UpdateNpc();
        gameController.Save(async: true);
    }

    private int? DrawCreature(int seed, bool allowWaterBased)
    {
        var theme = gameController.mapController.GetRandomMapTheme(true);
        return (int?)
            gameController
                .enemyController.GetRandomQuestEnemyConfig(theme, seed, EnemyQuality.Common, EnemyQuality.Epic, allowWaterBased)
                ?.id;
    }

    private bool TryTakeItems(Quest quest)
    {
        var (bag, id) = (gameController.inventoryController, (ItemId)quest.targetId);
        if (bag.GetAmountIncludingNonStackables(id) < quest.targetAmount)
        {
            CountItems(id);
            return false;
        }

        if (ItemWantedBy(quest) is { stackable: true })
            return bag.SubtractStackable(id, quest.targetAmount);
        foreach (var piece in PickPieces(quest))
            bag.SubtractNonStackable(piece.uniqueId, 1);
        gameController.mapController.UpdatePlayerModel();
        return true;
    }

    /// <summary>The pieces of gear that a quest takes: plain ones before better ones, and favourites and what is worn last.</summary>
    private List<Item> PickPieces(Quest quest) =>
        TargetTypeOf(quest) != QuestItemType.FindItem || ItemWantedBy(quest) is not { stackable: false } wanted
            ? []
            :
            [
                .. gameController
                    .inventoryController.items.Where(item => item.id == wanted.id)
                    .OrderBy(item => (item.equiped, item.fav, item.rarity, item.crafted))
                    .Take(quest.targetAmount),
            ];

    private void RefreshMapAndSave()
    {
        gameController.mapController.UpdateInteractionPois();
        gameController.mapController.UpdateNpcPois();
        gameController.Save(async: true);
    }
}
