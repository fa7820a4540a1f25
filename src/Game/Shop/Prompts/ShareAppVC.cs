namespace Vornhollow.Game;

/// <summary>Once, from level 11 on: would the player tell a friend?</summary>
public class ShareAppVC() : FavourVC("SharePopup", gems: 25)
{
    /// <summary>In English for everybody, since nobody knows what the friend speaks.</summary>
    public static string Invitation =>
        "Join me in Vornhollow, the RPG you play in the real world! 🌍"
        + (BuildSettings.Current.webPage is { Length: > 0 } page ? $" Install now: {page}" : "");

    public override void OnWillAppear(bool newlyPresented)
    {
        base.OnWillAppear(newlyPresented);
        Progress.didSeeSharePopup = true;
        gameController.Save(async: true);
    }

    protected override void DoFavour() => Links.Share(gameController, Invitation);

    protected override void SetScene()
    {
        Place(EnemyId.Fox, -1.2f, 0, .9f, aside: 30);
        Place(EnemyId.SnowBunny, 1.2f, 0, aside: -30);
        Place("Heap of gems 5", 0, .4f, .75f);
    }
}
