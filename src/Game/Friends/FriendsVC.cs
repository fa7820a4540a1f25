namespace Vornhollow.Game;

/// <summary>The player's friends and requests, and the ways to the search, the gifts and the invitations.</summary>
public class FriendsVC : ViewController, FriendCellListener
{
    public InputField searchField = null!;
    public ListView list = null!;
    public ListNotice notice = null!;
    public Label countLabel = null!;
    public Button addButton = null!,
        giftsButton = null!,
        bossFightsButton = null!;
    public Widget giftsBadge = null!,
        bossFightsBadge = null!;

    // One list for the screen's whole life: the search looks into it to leave out those who were asked meanwhile.
    private readonly List<Friend> loadedFriends = [];
    private List<Friend> filteredLoadedFriends = [];
    private bool loadingFriends = true,
        hasFailed;

    private LatestAnswer Answer => field ??= new(this);
    private FriendsController Friends => gameController.friendsController;
    private PollTimer Poll => field ??= new(gameController.Scene.Clock, 5, 10);

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            ReloadFriends();
        else
            RefreshDisplay();
        gameController.azureController.RefreshPlayerProfile(forceUpdate: true);
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "FriendsOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("FriendsClosed");

    public void ReloadFriends()
    {
        ShowLoading();
        Friends.LoadFriends(Answer.To<List<Friend>?>(ShowLoaded));
    }

    /// <summary>Gifts may have come, and an invented friend may have said yes.</summary>
    public void OnPlayerProfileUpdated()
    {
        foreach (var special in Friends.GetSpecialFriends())
            loadedFriends.Find(friend => friend.Id == special.Id)?.State = special.State;
        RefreshDisplay();
    }

    public void OnInputValueChanged(string text)
    {
        Filter();
        list.Offset = 0;
    }

    public void OnAcceptPressed(FriendCell cell)
    {
        var friend = cell.Friend;
        Click();
        gameController.azureController.AcceptFriend(
            friend.Id,
            Await("Hud/FriendsAcceptFailed", () => loadedFriends.Find(known => known.Id == friend.Id)?.State = FriendState.Confirmed)
        );
    }

    public void OnUnfriendPressed(FriendCell cell)
    {
        var friend = cell.Friend;
        Click();
        string question = Texts.Highlight("Hud/FriendsRemoveDescription", Texts.Quote(StringUtil.PlayerName(friend.Name)));
        GeneralDialogVC.Ask(gameController, Texts.Get("Hud/Friends"), question, () => RemoveFriend(friend)).ConfirmInRed();
    }

    /// <summary>Somebody may have asked, or said yes, since the list was read.</summary>
    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (!Poll.TryBegin(isVisible && !loadingFriends && !hasFailed))
            return;
        Friends.LoadFriends(friends =>
        {
            bool hasNews = friends != null && !friends.Select(IdAndState).ToHashSet().SetEquals(loadedFriends.Select(IdAndState));
            Poll.End(friends != null, hasNews);
            if (hasNews && !IsClosed && !loadingFriends)
                ShowLoaded(friends);
        });
    }

    private static (string, FriendState) IdAndState(Friend friend) => (friend.Id, friend.State);

    private static bool IsFriend(Friend friend) => friend.State == FriendState.Confirmed;

    private void RemoveFriend(Friend friend) =>
        Friends.RemoveFriend(
            friend.Id,
            Await(
                "Hud/FriendsRemoveFailed",
                () =>
                {
                    loadedFriends.RemoveAll(known => known.Id == friend.Id);
                    filteredLoadedFriends.RemoveAll(known => known.Id == friend.Id);
                }
            )
        );

    private Action<bool> Await(string failureTerm, Action succeeded) =>
        gameController.hudVC.simpleLoadingScreenVc.ShowUntil(
            succeeded,
            Texts.Get(failureTerm),
            then: () =>
            {
                if (!IsClosed)
                    RefreshDisplay();
            }
        );

    private void OnAddFriendButtonPressed()
    {
        Click("FriendsAddFriendPressed");
        gameController.navigationController.Present<FriendSearchVC>(search => search.Setup(loadedFriends));
    }

    private void OnGiftsButtonPressed() => Open<FriendGiftsVC>("FriendsGiftsPressed");

    private void OnBossFightsButtonPressed() => Open<FriendBossFightsVC>("FriendsBossFightsPressed");

    private void OnReferralsButtonPressed() => Open<ReferralsVC>("FriendsReferralsPressed");

    private void Open<TScreen>(string analyticsEvent)
        where TScreen : ViewController
    {
        Click(analyticsEvent);
        gameController.navigationController.Present<TScreen>();
    }

    private void ShowLoading()
    {
        loadingFriends = true;
        loadedFriends.Clear();
        searchField.Text = "";
        Filter();
    }

    private void ShowLoaded(List<Friend>? friends)
    {
        loadingFriends = false;
        hasFailed = friends == null;
        loadedFriends.Clear();
        loadedFriends.AddRange(friends ?? []);
        Filter();
    }

    private void Filter()
    {
        string query = StringUtil.ValidateInput(searchField.Text);
        filteredLoadedFriends =
        [
            .. loadedFriends
                .Where(friend => query == "" || StringUtil.ContainsSearchText(friend.Name, query))
                .OrderBy(friend => friend.State)
                .ThenBy(friend => StringUtil.PlayerName(friend.Name), StringComparer.Create(StringUtil.LanguageCulture, ignoreCase: true)),
        ];
        RefreshDisplay();
    }

    private void RefreshDisplay()
    {
        bool isLoaded = !loadingFriends && !hasFailed;
        searchField.Interactable = isLoaded;
        addButton.Enabled = isLoaded && loadedFriends.Count < FriendsController.MaxFriends;
        // A gift outlasts the friendship, and the HUD's mark must lead somewhere. Who has only been asked gets nothing yet:
        // the day's gift would be spent on nobody.
        giftsBadge.Active = Friends.HasClaimableGifts();
        giftsButton.Enabled = giftsBadge.Active || loadedFriends.Exists(IsFriend);
        bossFightsButton.Enabled = bossFightsBadge.Active = Friends.HasBossFightInvites();
        // Requests take up room too, and the number must say why nobody can be added.
        countLabel.Text = $"{StringUtil.Caption("Hud/Friends")}{loadedFriends.Count} / {FriendsController.MaxFriends}";

        list.Replace(filteredLoadedFriends.ConvertAll(friend => FriendCell.RowOf(friend, this)));
        if (loadingFriends)
            notice.ShowLoading();
        else if (hasFailed)
            notice.ShowFailed(Texts.Get("Account/ConnectionError"), ReloadFriends);
        else if (filteredLoadedFriends.Count == 0)
            notice.ShowEmpty("three-friends", Texts.Get("Hud/FriendsNoFound"));
        else
            notice.Hide();
    }

    [Sample]
    private void Many() =>
        Answer.Pretend(() =>
        {
            FriendGiftsVC.MakeUpGifts(gameController);
            ShowLoaded([
                new("1", "Maren Thistlewood", FriendState.Confirmed),
                new("2", "Odo", FriendState.Confirmed),
                new("3", "Wilhelmina von Wolkenburg", FriendState.Invited),
                new("4", "<size=99><b>Tags", FriendState.Confirmed),
                new("5", "", FriendState.WaitingApproval),
                new("6", "WWWWWWWWWWWWWWWWWWWWWWWWW", FriendState.Confirmed),
            ]);
        });

    [Sample]
    private void Nobody() => Answer.Pretend(() => ShowLoaded([]));

    [Sample]
    private void Loading() => Answer.Pretend(ShowLoading);

    [Sample]
    private void Failed() => Answer.Pretend(() => ShowLoaded(null));
}
