namespace Vornhollow.Game;

public partial class SettingsController
{
    /// <summary>Lets the player rate the game, or leads him to its store page. Either way the HUD's spinner is gone afterwards.</summary>
    public void StartGooglePlayReview() => Run(Review(), nameof(Review));

    private IEnumerator<Wait> Review()
    {
        var review = gameController.host.Apps.AskForReview();
        yield return review;
        gameController.hudVC.simpleLoadingScreenVc.Hide();
        if (review is not { IsCompletedSuccessfully: true, Result: true })
            Links.OpenStoreToRate(gameController);
    }
}
