namespace Vornhollow.Game;

/// <summary>After the first victory: would the player rate the game?</summary>
public class RateAppVC() : FavourVC("RatePopup", gems: 5)
{
    protected override string ThanksTerm => "General/ThankYou";

    public static void OpenStoreRatePopup(GameController gameController, bool fromSettings)
    {
        if (fromSettings)
        {
            Links.OpenStoreToRate(gameController);
            return;
        }
        gameController.settingsController.StartGooglePlayReview();
    }

    protected override void DoFavour()
    {
        Progress.didSeeRatePopup = true;
        gameController.Save(async: true);
        OpenStoreRatePopup(gameController, fromSettings: false);
    }

    protected override void SetScene()
    {
        Place(EnemyId.Starmon, -.6f, 0, 1.1f, aside: 12);
        Place("Heap of gems 2", 1, -.2f, .7f, aside: -12);
        Place("Meadow flowers", -1.7f, .8f, .8f);
    }
}
