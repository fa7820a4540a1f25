namespace Vornhollow.Game;

// The dialogs that tell the player why something cannot be done.
public partial class GeneralDialogVC
{
    public static void ShowErrorDialog(string message, GameController gameController) =>
        ShowErrorDialog(Texts.Get("General/Oops"), message, gameController);

    /// <param name="icon">Path of a picture above the text.</param>
    public static void ShowErrorDialog(string title, string message, GameController gameController, string? icon = null) =>
        Tell(gameController, title, message, icon);

    // amountRequired is what is missing, not the price.
    public static void ShowNotEnoughHardCurrencyDialog(GameController gameController, int amountRequired) =>
        ShowNotEnough(
            gameController,
            "NotEnoughGems",
            "Trading/NotEnoughGems",
            amountRequired,
            SpritePath.Icon("cut-diamond", "#9FE3FF", "sapphireDark"),
            ShopSection.Gems
        );

    public static void ShowNotEnoughSoftCurrencyDialog(GameController gameController, int amountRequired) =>
        ShowNotEnough(
            gameController,
            "NotEnoughMoney",
            "Trading/NotEnoughCoins",
            amountRequired,
            SpritePath.Icon("two-coins", "gold", "goldDark"),
            ShopSection.Coins
        );

    public static void ShowNotEnoughEnergyCurrencyDialog(GameController gameController, int amountRequired) =>
        ShowNotEnough(
            gameController,
            "NotEnoughEnergy",
            "Trading/NotEnoughHealth",
            amountRequired,
            SpritePath.Icon("hearts", "ruby", "rubyDark"),
            ShopSection.Health
        );

    public static void ShowNotEnoughManaCurrencyDialog(GameController gameController, int amountRequired) =>
        ShowNotEnough(
            gameController,
            "NotEnoughMana",
            "Trading/NotEnoughMana",
            amountRequired,
            SpritePath.Icon("droplets", "sapphire", "sapphireDark"),
            ShopSection.Mana
        );

    private static void ShowNotEnough(
        GameController gameController,
        string analyticsName,
        string term,
        int amountRequired,
        string icon,
        ShopSection section
    )
    {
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
            icon
        );
    }
}
