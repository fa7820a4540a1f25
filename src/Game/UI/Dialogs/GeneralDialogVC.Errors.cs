namespace Vornhollow.Game;

// The dialogs that tell the player why something cannot be done.
public partial class GeneralDialogVC
{
    public static void ShowErrorDialog(string message, GameController gameController) =>
        ShowErrorDialog(Texts.Get("General/Oops"), message, gameController);

    /// <param name="icon">Path of a picture above the text.</param>
    public static void ShowErrorDialog(string title, string message, GameController gameController, string? icon = null) =>
        Tell(gameController, title, message, icon);

    /// <summary>Something has failed and can be tried again: at once, or by the player himself where no step is given.</summary>
    public static void OfferRetry(GameController gameController, string message, Action? retry = null, string? icon = null) =>
        Tell(gameController, Texts.Get("General/Oops"), message, icon, retry, Texts.Get("General/Retry"));

    /// <summary>The player wants to restore what is full. His potion or meal stays in the bag.</summary>
    public static void TellThatBarIsFull(GameController gameController, int currencyId, string? icon = null)
    {
        bool isMana = currencyId == Currency.ManaId;
        Tell(
            gameController,
            Texts.Get(isMana ? "Hud/BattleRestoreMana" : "Hud/BattleRestoreHealth"),
            Texts.Get(isMana ? "Hud/BattleDialogManaFullDescription" : "Hud/BattleDialogHealthFullDescription"),
            icon
        );
    }

    public static void TellThatNothingNeedsCure(GameController gameController, string icon) =>
        Tell(gameController, Texts.Get("Hud/BattleDialogCureTitle"), Texts.Get("Hud/BattleDialogCureDescription"), icon);

    public static void ShowNotEnoughHardCurrencyDialog(GameController gameController, int amountRequired) =>
        ShowNotEnough(gameController, Currency.DiamondsId, amountRequired);

    public static void ShowNotEnoughSoftCurrencyDialog(GameController gameController, int amountRequired) =>
        ShowNotEnough(gameController, Currency.CoinsId, amountRequired);

    public static void ShowNotEnoughEnergyCurrencyDialog(GameController gameController, int amountRequired) =>
        ShowNotEnough(gameController, Currency.EnergyId, amountRequired);

    public static void ShowNotEnoughManaCurrencyDialog(GameController gameController, int amountRequired) =>
        ShowNotEnough(gameController, Currency.ManaId, amountRequired);

    /// <summary>Leads to where coins, gems, health or mana are sold.</summary>
    /// <param name="amountRequired">What is missing, not the price.</param>
    public static void ShowNotEnough(GameController gameController, int currencyId, int amountRequired)
    {
        var (analyticsName, term, section) = currencyId switch
        {
            Currency.CoinsId => ("NotEnoughMoney", "Trading/NotEnoughCoins", ShopSection.Coins),
            Currency.DiamondsId => ("NotEnoughGems", "Trading/NotEnoughGems", ShopSection.Gems),
            Currency.EnergyId => ("NotEnoughEnergy", "Trading/NotEnoughHealth", ShopSection.Health),
            _ => ("NotEnoughMana", "Trading/NotEnoughMana", ShopSection.Mana),
        };
        gameController.analyticsController.Track($"{analyticsName}Opened");
        Present(
            gameController,
            Texts.Get("General/Oops"),
            Texts.Get(term, NumUtil.Format(amountRequired)),
            Texts.Get("Trading/GoToShop"),
            Texts.Get("General/Back"),
            goesToShop =>
            {
                gameController.analyticsController.Track(analyticsName + (goesToShop ? "Continue" : "Closed"));
                if (goesToShop)
                    ShopVC.Open(gameController, section);
            },
            gameController.walletController.GetCurrencyTemplate(currencyId)?.icon
        );
    }
}
