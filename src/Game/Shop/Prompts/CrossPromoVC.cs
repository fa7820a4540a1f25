namespace Vornhollow.Game;

/// <summary>Our two other games, and a switch for those who do not want to hear of them again.</summary>
public class CrossPromoVC : ViewController
{
    public Image game1Picture = null!,
        game2Picture = null!;
    public Button game1Button = null!,
        game2Button = null!;
    public Toggle dontShowToggle = null!;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("CrossPromoScreenOpened");
        ResourcesUtil.LoadSpriteAsync(ShopPictures.PathOf("Teapot under sail"), game1Picture);
        ResourcesUtil.LoadSpriteAsync(ShopPictures.PathOf("Mossy letter box"), game2Picture);
    }

    public override void OnCloseButtonPressed()
    {
        CloseWithClick("CrossPromoScreenClosed");
        if (!dontShowToggle.IsOn)
            return;
        gameController.promotionsController.hideCrossPromo0 = true;
        gameController.Save(async: true);
    }

    private void OnGame1ButtonPressed() => OpenGame(1, BuildSettings.Current.crossPromoPage1);

    private void OnGame2ButtonPressed() => OpenGame(2, BuildSettings.Current.crossPromoPage2);

    private void OpenGame(int number, string page)
    {
        Click($"CrossPromoScreenGame{number}Pressed");
        Links.Open(gameController, page);
    }
}
