namespace Vornhollow.Game;

/// <summary>Under a kind of gift: one who has sent it, and how long it keeps.</summary>
public class FriendGiftContributorCell : GameWidget
{
    public Label nameLabel = null!,
        expiryLabel = null!;

    public void Setup(FriendReward reward, PendingGift pendingGift)
    {
        long rest = gameController.friendsController.GetRestOfDay(pendingGift.ts);
        nameLabel.Text = StringUtil.PlayerName(pendingGift.senderName);
        expiryLabel.Text =
            reward.lastTypeClaim < pendingGift.ts
                ? Texts.Get("Hud/FriendsGiftExpiresIn", NumUtil.FormatRemainingTimeRough(rest, lowerByOne: true))
                : Texts.Get("General/Claimed");
    }

    [Sample]
    private void Fresh() =>
        Setup(new FriendReward(), new PendingGift { senderName = "Odo", ts = TimeUtil.GetServerUnixTime(gameController) });
}
