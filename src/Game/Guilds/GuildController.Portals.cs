namespace Vornhollow.Game;

// The portals that members open for each other. Opening one costs an item, and so does every further hour.
public partial class GuildController
{
    public const int GuildPortalPrice = 50;

    public int PortalsHeld => Inventory.GetAmount(ItemId.GuildPortal);

    public bool MayRename(GuildPortal portal) => activeGuildRole != GuildMemberRole.Member || portal.ownerId == Account.uid;

    /// <summary>Where the player stands.</summary>
    public void OpenPortal(Action<bool> ended)
    {
        var here = gameController.locationManager.currentLocation;
        Azure.AddNewGuildPortal(
            streetName: "",
            here.latitude,
            here.longitude,
            PayOnceDone(gameController.monthlyChallengesController.OnGuildPortalOpened, ended)
        );
    }

    public void ExtendPortal(GuildPortal portal, Action<bool> ended)
    {
        long extendedEnd = portal.expireTs + TimeUtil.SecondsPerHour;
        Azure.ExtendGuildPortal(portal.ownerId, portal.uuid, PayOnceDone(() => portal.expireTs = extendedEnd, ended));
    }

    /// <summary>The item is used up when the backend has done its part, whatever screen is shown by then.</summary>
    private Action<bool> PayOnceDone(Action done, Action<bool> ended) =>
        success =>
        {
            if (success)
            {
                Inventory.SubtractStackable(ItemId.GuildPortal, 1);
                done();
                gameController.Save(async: true);
            }
            ended(success);
        };
}
