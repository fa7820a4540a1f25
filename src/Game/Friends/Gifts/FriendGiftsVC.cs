namespace Vornhollow.Game;

/// <summary>The gifts that friends have sent, kind by kind, and the way to send one's own.</summary>
public class FriendGiftsVC : ViewController, FriendGiftCellListener
{
    public ListView list = null!;
    public ListNotice notice = null!;
    public Label nextGiftLabel = null!;
    public Button sendButton = null!;

    private FriendsController Friends => gameController.friendsController;

    /// <summary>For the gallery.</summary>
    public static void MakeUpGifts(GameController gameController)
    {
        long now = TimeUtil.GetServerUnixTime(gameController);
        var rewards = gameController.friendsController.rewards;
        rewards[0].pendingGifts = [Sent("1", "Maren Thistlewood", 4000), Sent("7", "Wilhelmina von Wolkenburg", 85000)];
        rewards[3].pendingGifts = [Sent("2", "Odo", 30000), Sent("8", "", 600)];
        rewards[3].lastTypeClaim = now - 9000;
        rewards[4].pendingGifts = [Sent("9", "<size=99><b>Tags", 50000)];

        PendingGift Sent(string id, string name, int secondsAgo) =>
            new()
            {
                senderId = id,
                senderName = name,
                ts = now - secondsAgo,
            };
    }

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "FriendGiftsOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("FriendGiftsClosed");

    public void OnClaimGiftPressed(FriendGiftCell cell)
    {
        gameController.analyticsController.Track("FriendGiftsClaimPressed", AnalyticsParameterName.tag, (int)cell.reward.type);
        Click();
        if (Friends.TryClaim(cell.reward) is { } gift)
            RewardsVC.Present(gameController, gift, Texts.Get("Quests/MonthlyPremiumRewardClaimed"), checkInventorySpace: false);
        else
            RefreshDisplay();
    }

    public void OnSendGiftsButtonPressed()
    {
        Click("FriendGiftsSendGiftPressed");
        gameController.navigationController.Present<FriendGiftSelectorVC>();
    }

    private void RefreshDisplay()
    {
        sendButton.Enabled = Friends.CanSendGift();
        nextGiftLabel.Text = sendButton.Enabled
            ? Texts.Get("Hud/FriendsGiftsAvailable")
            : Texts.Get(
                "Hud/FriendsGiftsNextGift",
                NumUtil.FormatRemainingTimeRough(Friends.GetDurationTillNextAvailableSendGift(), lowerByOne: true)
            );

        List<ListRow> rows = [];
        foreach (var reward in Friends.rewards)
        {
            var gifts = Friends.GetUnexpiredGifts(reward);
            if (gifts.Count > 0)
                rows.Add(ListRow.Of<FriendGiftCell>(cell => cell.Setup(reward, this)));
            rows.AddRange(gifts.Select(gift => ListRow.Of<FriendGiftContributorCell>(cell => cell.Setup(reward, gift))));
        }
        list.Replace(rows);
        if (rows.Count > 0)
            notice.Hide();
        else
            notice.ShowEmpty("present", Texts.Get("Hud/FriendsNoPendingGifts"));
    }

    [Sample]
    private void Waiting() => MakeUpGifts(gameController);

    [Sample]
    private void NoneAndSent() => Friends.lastRewardSend = TimeUtil.GetServerUnixTime(gameController) - 9000;
}
