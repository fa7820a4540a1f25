namespace Vornhollow.Game;

/// <summary>The shop of an event: four packs for the points that fights have brought.</summary>
public class LiveEventsShopVC() : RunningEventVC("LiveEventShopOpened", "LiveEventsShopClosed")
{
    public Label descriptionLabel = null!,
        pointsLabel = null!;
    public Image pointsIcon = null!;
    public List<EventPackCell> packCells = [];

    public override void OnWillAppear(bool newlyPresented)
    {
        base.OnWillAppear(newlyPresented);
        if (Shown is not { liveEventTheme: var theme })
            return;
        descriptionLabel.Text = Events.GetLiveEventDescription(theme.liveEventThemeType);
        ResourcesUtil.LoadSpriteAsync(theme.activationButtonSprite, pointsIcon);
        foreach (var (cell, pack) in packCells.Zip(Events.packs))
            cell.Setup(pack, theme, () => OnBuyPressed(pack));
    }

    protected override bool CanShow(LiveEvent current) => IsOwn(current) && current.liveEventLogicType == LiveEventLogicType.ShopEvent;

    protected override void Show(LiveEvent current)
    {
        pointsLabel.Text = NumUtil.Format(current.collectedAmount);
        foreach (var (cell, pack) in packCells.Zip(Events.packs))
            cell.RefreshPrice(pack, current.TimesBought(pack), current.collectedAmount);
    }

    private void OnBuyPressed(LiveEventPack pack)
    {
        if (!isVisible || !Events.TryBuyPack(pack))
            return;
        gameController.analyticsController.Track(pack.analyticsEvent);
        gameController.sfxController.PlaySuccess();
        GrantBundleContent(pack.contents, titleText.Text);
    }

    private void GrantBundleContent(Bundle bundle, string message) =>
        RewardsVC.Present(gameController, bundle, message, checkInventorySpace: false);

    [Sample]
    private void NewYear()
    {
        var running = TravelTo(gameController, LiveEventId.NewYear_2027);
        running.collectedAmount = 214;
        running.numPack0Bought = 3;
        running.numPack1Bought = 1;
    }
}
