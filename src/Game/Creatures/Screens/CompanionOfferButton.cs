namespace Vornhollow.Game;

/// <summary>A button with a price in coins and in one more currency. What the player is short of is red.</summary>
public class CompanionOfferButton : Button
{
    public Label titleLabel = null!,
        requirementLabel = null!;
    public List<Image> priceIcons = [];
    public List<Label> priceLabels = [];

    /// <param name="requirement">What is missing besides money; it stands in place of the price.</param>
    public void Setup(string title, bool isAvailable, int coins, int currencyId, int amount, string? requirement = null)
    {
        titleLabel.Text = title;
        Enabled = isAvailable;
        requirementLabel.Active = requirement != null;
        requirementLabel.Text = requirement ?? "";
        ShowPrice(0, Currency.CoinsId, requirement == null ? coins : 0);
        ShowPrice(1, currencyId, requirement == null ? amount : 0);
    }

    private void ShowPrice(int index, int currencyId, int amount)
    {
        var wallet = GameController.Current.walletController;
        priceIcons[index].Active = priceLabels[index].Active = amount > 0;
        priceLabels[index].Text = $"<color={(wallet.GetBalance(currencyId) < amount ? "red" : "gold")}>{NumUtil.Format(amount)}</color>";
        ResourcesUtil.LoadSpriteAsync(wallet.GetCurrencyTemplate(currencyId)?.icon, priceIcons[index]);
    }

    [Sample]
    private void ShortOfPoints() => Setup(CompanionText.Get("Train"), isAvailable: false, coins: 100, Currency.TrainingPointsId, 12);
}
