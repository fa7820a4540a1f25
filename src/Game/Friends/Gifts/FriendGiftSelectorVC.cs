using FriendRewardType = Vornhollow.Game.FriendsController.FriendRewardType;

namespace Vornhollow.Game;

/// <summary>Asks which kind of gift goes to all friends today.</summary>
public class FriendGiftSelectorVC : ViewController
{
    // One of each for every kind of gift, in the order of the kinds.
    public List<Button> giftButtons = [];
    public List<Label> giftDescriptions = [];
    public List<Image> giftIcons = [];

    public override void OnWillAppear(bool newlyPresented)
    {
        foreach (var type in Enum.GetValues<FriendRewardType>())
        {
            giftButtons[(int)type].Click = () => OnGiftsButtonPressed(type);
            giftDescriptions[(int)type].Text =
                $"<color=orange><b>{FriendsController.GetGiftTitle(type)}</b></color>{StringUtil.Colon.TrimEnd()}\n{FriendsController.GetGiftDescription(type)}";
            ResourcesUtil.LoadSpriteAsync(FriendsController.GetGiftIcon(type), giftIcons[(int)type]);
        }
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "FriendGiftSelectorOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("FriendGiftSelectorClosed");

    public void OnGiftsButtonPressed(FriendRewardType type)
    {
        gameController.analyticsController.Track("FriendGiftsSendGiftPressed", AnalyticsParameterName.tag, (int)type);
        Click();
        gameController.friendsController.GiveRewardToAllFriends(
            type,
            gameController.hudVC.simpleLoadingScreenVc.ShowUntil<bool>(OnPlayerGiftSend)
        );
    }

    private void OnPlayerGiftSend(bool success)
    {
        if (!success)
        {
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/FriendsGiftsFailedDescription"), gameController);
            return;
        }
        gameController.sfxController.PlaySuccess();
        GeneralDialogVC.Tell(
            gameController,
            Texts.Get("General/Success"),
            Texts.Get("Hud/FriendsGiftsSuccessDescription"),
            SpritePath.Icon("present", "gold", "goldDark"),
            then: Close
        );
    }

    [Sample]
    private void AllKinds() { }
}
