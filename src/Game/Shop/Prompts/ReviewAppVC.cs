namespace Vornhollow.Game;

/// <summary>Once, from level 6 on: would the player write a review?</summary>
public class ReviewAppVC() : FavourVC("ReviewPopup", gems: 10)
{
    public override void OnWillAppear(bool newlyPresented)
    {
        base.OnWillAppear(newlyPresented);
        Progress.didSeeReviewPopup = true;
        gameController.Save(async: true);
    }

    protected override void DoFavour() => Links.OpenStoreToRate(gameController);

    protected override void SetScene()
    {
        diorama.ShowLand(MapTheme.UpperworldSnow);
        Place(EnemyId.OneEyedWizard, -.7f, 0, aside: 14);
        Place("Heap of gems 4", .95f, -.1f, .8f, aside: -12);
        Place("Snowy fir", 2.2f, 3, 1.2f);
    }
}
