namespace Vornhollow.Game;

/// <summary>A pack of the event shop: what is in it, how often it was bought, what it costs.</summary>
public class EventPackCell : GameWidget
{
    public Label titleLabel = null!,
        boughtLabel = null!,
        priceLabel = null!;
    public Button buyButton = null!;
    public Image priceIcon = null!;
    public List<RewardCell> tiles = [];
    public List<Label> amountLabels = [];

    public void Setup(LiveEventPack pack, LiveEventTheme theme, Action buy)
    {
        titleLabel.Text = Texts.Get(pack.titleTerm);
        buyButton.Click = buy;
        ResourcesUtil.LoadSpriteAsync(theme.activationButtonSprite, priceIcon);
        foreach (var (index, tile) in tiles.Index())
        {
            tile.Parent!.Active = index < pack.contents.bundleEntries.Count;
            if (!tile.Parent.Active)
                continue;
            tile.Setup(pack.contents.bundleEntries[index]);
            tile.HideLabels();
            amountLabels[index].Text = tile.amountText.Text.TrimStart('+');
        }
    }

    public void RefreshPrice(LiveEventPack pack, int timesBought, int points)
    {
        bool isSoldOut = timesBought >= pack.limit;
        boughtLabel.Text = $"{Math.Min(timesBought, pack.limit)}/{pack.limit}";
        buyButton.Interactable = !isSoldOut && points >= pack.price;
        buyButton.Look = Theme.Look(buyButton.Interactable ? "primary" : "pill");
        priceIcon.Active = !isSoldOut;
        priceLabel.Text = isSoldOut ? Texts.Get("General/Max") : NumUtil.Format(pack.price);
        priceLabel.Color = Theme.Color(isSoldOut || points >= pack.price ? "white" : "tooDear");
    }

    [Sample]
    private void Adventure()
    {
        var events = gameController.liveEventsController;
        Setup(events.packs[1], events.liveEventThemes[0], () => { });
        RefreshPrice(events.packs[1], timesBought: 1, points: 150);
    }
}
