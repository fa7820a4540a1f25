namespace Vornhollow.Game;

public partial class SettingsController
{
    /// <summary>Lets the player rate the game behind the HUD's spinner, or leads him to its store page.</summary>
    public void StartGooglePlayReview() => Run(Review(), nameof(Review));

    private IEnumerator<Wait> Review()
    {
        var spinner = gameController.hudVC.simpleLoadingScreenVc;
        var review = gameController.host.Apps.AskForReview();
        try
        {
            spinner.Show(review);
            yield return review;
        }
        finally
        {
            spinner.Hide(review);
        }
        if (review is not { IsCompletedSuccessfully: true, Result: true })
            Links.OpenStoreToRate(gameController);
    }
}
