namespace Vornhollow.Game;

/// <summary>One friend or request. A request made to the player is taller, for the button that accepts it.</summary>
public class FriendCell : GameWidget
{
    private const float HeightWithAccept = 164,
        OpenedGift = .3f;

    public NameMedal medal = null!;
    public Label nameLabel = null!,
        statusLabel = null!;
    public Icon giftIcon = null!;
    public Button acceptButton = null!,
        removeButton = null!;

    private FriendCellListener? listener;

    public Friend Friend { get; private set; } = null!;

    public static ListRow RowOf(Friend friend, FriendCellListener listener) =>
        ListRow.Of<FriendCell>(cell => cell.Setup(friend, listener)) with
        {
            Height = friend.State == FriendState.Invited ? HeightWithAccept : null,
        };

    public void Setup(Friend friend, FriendCellListener? listener)
    {
        Friend = friend;
        this.listener = listener;
        nameLabel.Text = StringUtil.PlayerName(friend.Name);
        medal.Setup(nameLabel.Text);
        acceptButton.Active = friend.State == FriendState.Invited;
        Look = Theme.Look(acceptButton.Active ? "slipWorn" : "slip");
        statusLabel.Active = friend.State != FriendState.Confirmed;
        statusLabel.Text = Texts.Get(acceptButton.Active ? "Hud/FriendsInvitePending" : "Hud/FriendsInvited");
        giftIcon.Active = gameController.friendsController.HasGiftOfPlayer(friend.Id);
        giftIcon.Alpha = gameController.friendsController.HasClaimableGiftOfPlayer(friend.Id) ? 1 : OpenedGift;
    }

    private void OnAcceptPressed() => listener?.OnAcceptPressed(this);

    private void OnUnfriendPressed() => listener?.OnUnfriendPressed(this);

    [Sample]
    private void Asked() => Setup(new Friend("1", "Maren Thistlewood", FriendState.WaitingApproval), null);
}

/// <summary>The screen that a <see cref="FriendCell"/> stands on.</summary>
public interface FriendCellListener
{
    void OnAcceptPressed(FriendCell cell);
    void OnUnfriendPressed(FriendCell cell);
}
