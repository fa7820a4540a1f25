namespace Vornhollow.Game;

/// <summary>Finds players by name and opens their cards, from which they can be asked to be friends.</summary>
public class FriendSearchVC : ViewController, FriendSearchCellListener
{
    public InputField searchField = null!;
    public Button searchButton = null!,
        closeButton = null!;
    public ListView list = null!;
    public ListNotice notice = null!;

    private List<Friend> existingFriends = [];
    private List<CosmosItem> loadedFriends = [];
    private bool loadingFriends,
        didSearch,
        hasFailed;

    public void Setup(List<Friend> existingFriends) => this.existingFriends = existingFriends;

    public override void OnWillAppear(bool newlyPresented) => RefreshDisplay();

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("FriendSearchOpened");
        searchField.Focus();
    }

    public override void OnCloseButtonPressed() => CloseWithClick("FriendSearchClosed");

    public void OnSearchButtonPressed()
    {
        if (loadingFriends)
            return;
        searchField.Commit();
        Click("FriendSearchSearchPressed");
        Search(searchField.Text);
    }

    public void OnAddFriendPressed(FriendSearchCell cell)
    {
        Click("FriendSearchAddPressed");
        var found = new GuildMember
        {
            id = cell.cosmosItem.id,
            titleId = cell.cosmosItem.id,
            name = cell.cosmosItem.player?.name ?? "",
            guildMemberRole = GuildMemberRole.Member,
        };
        gameController.navigationController.Present<GuildMemberInfoVC>(card => card.Setup(found, allowMuting: false));
    }

    private void Search(string name)
    {
        loadingFriends = true;
        loadedFriends = [];
        RefreshDisplay();
        gameController.friendsController.SearchPlayers(name, existingFriends, ShowFound);
    }

    private void ShowFound(List<CosmosItem>? players)
    {
        if (IsClosed)
            return;
        loadingFriends = false;
        didSearch = true;
        hasFailed = players == null;
        loadedFriends = players ?? [];
        RefreshDisplay();
        if (players == null)
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/FriendsSearchFailed"), gameController);
    }

    private void RefreshDisplay()
    {
        searchField.Interactable = searchButton.Enabled = closeButton.Interactable = !loadingFriends;
        list.Replace(loadedFriends.ConvertAll(item => ListRow.Of<FriendSearchCell>(cell => cell.Setup(item, this))));
        if (loadingFriends)
            notice.ShowLoading();
        else if (hasFailed)
            notice.ShowFailed(Texts.Get("Hud/FriendsSearchFailed"), () => Search(searchField.Text));
        else if (loadedFriends.Count > 0)
            notice.Hide();
        else
            notice.ShowEmpty("magnifying-glass", Texts.Get(didSearch ? "General/NoResults" : "Hud/FriendsSearchHint"));
    }

    [Sample]
    private void Found() =>
        ShowFound([
            .. ((string[])["Maren Thistlewood", "Wilhelmina von Wolkenburg", "<b>Odo", "", "Иван Царевич"]).Select(
                (name, i) =>
                    new CosmosItem
                    {
                        player = new Player { name = name, level = 3 + 17 * i },
                    }
            ),
        ]);

    [Sample]
    private void Fresh() { }

    [Sample]
    private void NobodyFound() => ShowFound([]);

    [Sample]
    private void Searching() => loadingFriends = true;
}
