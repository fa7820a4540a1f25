namespace Vornhollow.Game;

// The portals that members open for each other.
public partial class GuildController
{
    public const int GuildPortalPrice = 50;

    public bool MayRename(GuildPortal portal) => activeGuildRole != GuildMemberRole.Member || portal.ownerId == Account.uid;

    /// <summary>Where the player stands. His item is used up once the portal is open, whatever screen is shown by then.</summary>
    public void OpenPortal(Action<bool> ended)
    {
        var here = gameController.locationManager.currentLocation;
        Azure.AddNewGuildPortal(
            streetName: "",
            here.latitude,
            here.longitude,
            isOpen =>
            {
                if (isOpen)
                {
                    Inventory.SubtractStackable(ItemId.GuildPortal, 1);
                    gameController.monthlyChallengesController.OnGuildPortalOpened();
                    gameController.Save(async: true);
                }
                ended(isOpen);
            }
        );
    }
}
