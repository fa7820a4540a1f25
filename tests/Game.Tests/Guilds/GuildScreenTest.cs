namespace Vornhollow.Game.Tests;

/// <summary>A player of level 5 with coins and gems, a second player, and the moves that tests of the guild's screens share.</summary>
public abstract class GuildScreenTest() : TwoPlayerTest("Maren")
{
    protected const int Coins = 100_000,
        Gems = 2000;

    protected GuildController Guild => Hub.guildController;
    protected AzureController Azure => Hub.azureController;
    protected InventoryController Bag => Hub.inventoryController;
    protected GuildsVC Home => Hub.navigationController.Find<GuildsVC>()!;
    protected (int Coins, int Gems) Purse => (game.Coins, game.Balance(Currency.DiamondsId));

    [SetUp]
    public void Begin()
    {
        game.SkipTutorials();
        Hub.progressController.level = new SafeInt(5);
        game.SetBalance(Currency.CoinsId, Coins);
        game.SetBalance(Currency.DiamondsId, Gems);
    }

    protected GuildSelectVC OpenFinder(string search = "")
    {
        Hub.hudVC.OnGuildButtonPressed();
        var finder = game.Top<GuildSelectVC>();
        game.Scene.StepUntil(() => !finder.loadingGuilds || finder.IsClosed);
        finder.searchField.Text = search;
        return finder;
    }

    /// <summary>The other player leads; the shelf is open already.</summary>
    protected void JoinThePal()
    {
        pal.Found("Mill Walkers", isLocked: false);
        JoinTheMill();
    }

    protected void JoinTheMill()
    {
        Press(Rows<GuildInfoCell>(OpenFinder("mill walk")).Single().joinButton);
        Agree();
        Guild.guildShopUnlockTS = 0;
        Open(GuildsTabs.Challenges);
    }

    /// <summary>The other player has applied.</summary>
    protected void FoundOwnGuild()
    {
        Assert.That(game.Await(Guild.Create(new("Night Watch", "Always awake.", true, 1, 2, 3))), Is.Null);
        game.SetBalance(Currency.DiamondsId, Gems);
        pal.ApplyTo(Guild.activeGuildId);
        Hub.navigationController.Present<GuildsVC>();
    }

    protected GuildsVC Open(GuildsTabs tab)
    {
        var home = game.Top<GuildsVC>();
        home.SwitchToTab(tab);
        var notice = tab == GuildsTabs.Chat ? home.chat.notice : home.notice;
        game.Scene.StepUntil(() => !notice.IsLoading);
        return home;
    }

    protected List<T> Rows<T>(ViewController? screen = null)
        where T : Widget => game.Shown<T>(screen ?? Home);

    protected GuildMemberCell RowOf(string playerId) => Rows<GuildMemberCell>().Single(row => row.guildMember.id == playerId);

    /// <summary>Clicks, and plays until nothing covers the screens any more.</summary>
    protected void Press(Widget button)
    {
        game.Play(.2);
        game.Click(button);
        game.Scene.StepUntil(() => !Hub.hudVC.simpleLoadingScreenVc.Active);
    }

    protected void Agree() => Press(game.TopScreen is RushDialogVC payment ? payment.yesButton : game.Top<GeneralDialogVC>().yesButton);

    /// <summary>The dialog on top says this, and is closed.</summary>
    protected void ExpectToBeTold(string term, params string[] values)
    {
        Assert.That(game.WaitFor<GeneralDialogVC>().descriptionText.Text, Is.EqualTo(Texts.Get(term, values)));
        Agree();
    }

    protected void PalFinishes(params IEnumerable<int> positions)
    {
        var board = pal.CallGuild("GetGuildChallengesData").guildChallenges!;
        foreach (var challenge in positions.Select(position => board.challenges![position]))
            pal.CallGuild(
                "AddGuildChallengeProgress",
                new
                {
                    BoardIdx = board.boardIdx,
                    ChallengeType = challenge.type,
                    ChallengeKind = challenge.kind,
                    Amount = challenge.goal,
                    ContributorName = "",
                }
            );
    }
}
