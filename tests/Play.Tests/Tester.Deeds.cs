namespace Vornhollow.Play.Tests;

// What takes players weeks, done in one sitting, and a look at all of it in the next. The developer panel gives levels
// and materials; the deeds themselves are done on the game's own screens.
sealed partial class Tester
{
    public const string Guild = "Larkspur";

    private const int LevelForGuildsAndBosses = 5;

    private void DoGreatDeeds()
    {
        // A switch of the game's server: the boss of a full party would take minutes.
        File.WriteAllText(Path.Combine(folder, "data", "title-data.json"), """{ "bossFightEnemyHealthMultiplier": "0.2" }""");
        Begin(BesideAnArena);
        GetReady();
        BuyFreedomFromVideos();
        FoundGuild();
        BeatBoss();
        BuildForge();
        ForgeSword();
    }

    /// <summary>Writes down what the screens say about each of the deeds.</summary>
    private void LookAtDeeds()
    {
        List<string> read = [];
        Click(Hub.hudVC.inventoryButton);
        Click(Below(Await<InventoryVC>().tabs).OfType<Tab>().ElementAt(1));
        Look("weapons");
        read.AddRange(Rows<GeneralItemCell>().Select(cell => cell.itemName.Text));
        GoBackToMap();

        Click(Hub.hudVC.shopButton);
        Await<ShopVC>();
        read.AddRange(Rows<ShopCell>().Where(cell => cell.checkMark.Active).Select(cell => $"{cell.titleLabel.Text}: owned"));
        GoBackToMap();

        Click(Hub.hudVC.guildsButton);
        read.Add(Await<GuildsVC>().guildNameLabel.Text);
        GoBackToMap();

        Click(Hub.hudVC.levelRing);
        Click(Await<AccountVC>().statisticsButton);
        Await<StatisticsVC>();
        read.AddRange(Rows<StatisticsCell>().Select(cell => $"{cell.titleLabel.Text}: {cell.amountLabel.Text}"));
        GoBackToMap();

        Click(Hub.hudVC.settlementButton);
        Click(Await<PortalVC>().goButton);
        AwaitSettlement();
        read.Add(EnterForge().headerText.Text);
        GoBackToMap();
        File.WriteAllLines(PathOfNote(folder, sitting, "found"), read);

        static IEnumerable<TRow> Rows<TRow>() => Below(Top!).OfType<TRow>();
    }

    private void GetReady()
    {
        OpenPanel();
        while (Hub.progressController.level.GetValue() < LevelForGuildsAndBosses)
        {
            Cheat("Level up");
            Await<RewardsVC>();
            GoBackUntil(() => Top is COverlay);
        }
        // In the order of the panel, because the wheel is only turned one way.
        Cheat("+1000 Gems");
        Cheat("+10000 bag space");
        Cheat("Building materials");
        Cheat("Crafting materials");
        // The best armour, and farther down the best sword: the boss must not become a gamble.
        Cheat("12");
        Cheat("12", which: 1);
        GoBackToMap();
    }

    private void OpenPanel()
    {
        Do<KeyReleased>("key F1");
        Await<COverlay>();
    }

    private void Cheat(string name, int which = 0)
    {
        ClickInList<Button>(button => button == FindAll().ElementAt(which), button => button);

        IEnumerable<Button> FindAll() => Below(Top!).OfType<Button>().Where(button => button.Name == name);
    }

    private void BuyFreedomFromVideos()
    {
        Click(Hub.hudVC.shopButton);
        Await<ShopVC>();
        ClickInList<ShopCell>(cell => cell.Row.IsRemoveAds, cell => cell.storeButton);
        Until(() => Hub.host.Cover is PracticeStoreSheet);
        Look("PracticeStoreSheet");
        Click(((PracticeStoreSheet)Hub.host.Cover!).buyButton);
        Await<RewardsVC>();
        GoBackToMap();
    }

    private void FoundGuild()
    {
        Click(Hub.hudVC.guildsButton);
        Click(Await<GuildSelectVC>().createButton);
        var founding = Await<GuildCreateVC>();
        Type(founding.nameInputField, Guild);
        Type(founding.descriptionInputField, "Welcome");
        Click(founding.createButton);
        Await<GuildsVC>();
        GoBackToMap();
    }

    private void BeatBoss()
    {
        var arenas = Map.GetAllPOIs().Where(poi => poi is { poiType: PoiType.BossBattle, isWaitingForCooldown: false });
        Visit(arenas.MinBy(poi => Vector3.Distance(poi.position, Map.avatar.Position))!);
        Click(Await<BossBattleLobbyVC>().startBattleButton);
        Fight();
        Await<RewardsVC>();
        GoBackToMap();
    }

    private void BuildForge()
    {
        Click(Hub.hudVC.settlementButton);
        Click(Await<GeneralDialogVC>().yesButton);
        AwaitSettlement();
        Click(Hub.hudVC.settlementBuildButton);
        Await<BuildVC>();
        ClickInList<BuildCell>(cell => cell.Config.buildingId == (int)BuildingId.WeaponCraftStation, cell => cell.buyButton);
        Until(() => Hub.buildController.placement != null);
        var (width, height) = Hub.host.ScreenSize;
        Tap(new Vector2(width * .5f, height * .35f)); // well behind the town hall
        Look("placing");
        Click(Hub.hudVC.moveHudNode.moveConfirmButton);
        AwaitMap();
    }

    private void ForgeSword()
    {
        EnterForge();
        ClickInList<CraftCell>(cell => cell.Item.itemType == ItemType.Sword, cell => cell.craftButton);
        Await<ItemDetailsVC>();
        GoBackToMap();
    }

    private CraftVC EnterForge()
    {
        TapOn(Map.GetAllPOIs().Single(poi => poi.building is { Kind: BuildingId.WeaponCraftStation }));
        return Await<CraftVC>();
    }

    private void AwaitSettlement()
    {
        Until(() => !Hub.IsLoading && MapController.IsInSettlement);
        AwaitMap();
    }

    private void GoBackToMap()
    {
        GoBackUntil(() => Top == null);
        AwaitMap();
    }

    /// <summary>Whatever is open. Behind a reward there may be a new level, an offer or a question.</summary>
    private void GoBackUntil(Func<bool> isTrue)
    {
        while (!isTrue())
        {
            ReadHintsUntil(() => Hub.TakesInput && Top is { Interactable: true });
            var left = Top;
            var button = left switch
            {
                RewardsVC reward => reward.continueButton,
                FavourVC favour => favour.noButton,
                GeneralDialogVC question => question.noButton,
                _ => null,
            };
            if (button == null)
                Do<KeyReleased>("key Escape");
            else
                Click(button);
            ReadHintsUntil(() => Top != left);
        }
    }

    /// <summary>Turns the wheel until the button of the wanted row is in sight.</summary>
    private void ClickInList<TRow>(Func<TRow, bool> isWanted, Func<TRow, Widget> buttonOf)
        where TRow : Widget
    {
        ReadHintsUntil(() => Top is { Interactable: true });
        var list = Below(Top!).OfType<ScrollView>().First();
        Widget? button;
        while ((button = Find()) == null || Hub.host.Canvas.Hit(MiddleOf(button)) != button)
        {
            var (start, last) = (list.Offset, list.Offset);
            Do<WheelTurned>($"{MoveTo(MiddleOf(list))} click 5");
            Until(() => list.Offset != start && last == (last = list.Offset), "the list to come to rest farther down");
        }
        Click(button, typeof(TRow).Name);

        Widget? Find() => Below(list).OfType<TRow>().FirstOrDefault(isWanted) is { } row ? buttonOf(row) : null;
    }
}
