namespace Vornhollow.Game;

/// <summary>One kind of gift, with the button that opens it.</summary>
public class FriendGiftCell : GameWidget
{
    public Image iconImage = null!;
    public Label nameLabel = null!,
        availabilityLabel = null!,
        claimButtonText = null!;
    public Button claimButton = null!;

    public FriendReward reward = null!;

    private FriendGiftCellListener? listener;

    public void Setup(FriendReward reward, FriendGiftCellListener? listener)
    {
        this.reward = reward;
        this.listener = listener;
        var friends = gameController.friendsController;
        ResourcesUtil.LoadSpriteAsync(FriendsController.GetGiftIcon(reward.type), iconImage);
        nameLabel.Text = FriendsController.GetGiftTitle(reward.type);
        claimButtonText.Text = StringUtil.Exclaim("General/Claim");
        claimButton.Enabled = friends.IsClaimable(reward);
        string wait = NumUtil.FormatRemainingTimeRough(friends.GetRestOfDay(reward.lastTypeClaim), lowerByOne: true);
        availabilityLabel.Text = claimButton.Enabled
            ? FriendsController.GetGiftDescription(reward.type)
            : $"{StringUtil.Caption("Hud/BattleCooldown")}{wait}";
    }

    private void OnClaimPressed() => listener?.OnClaimGiftPressed(this);

    [Sample]
    private void Gems() => Setup(new FriendReward(), null);
}

/// <summary>The screen that a <see cref="FriendGiftCell"/> stands on.</summary>
public interface FriendGiftCellListener
{
    void OnClaimGiftPressed(FriendGiftCell cell);
}
