namespace Vornhollow.Game.Tests;

/// <summary>Calls that fail where the player has not asked for anything, or away from the guild's own screen.</summary>
public class GuildMishapTests : GuildScreenTest
{
    [TestCase(typeof(NotConnectedVC))]
    [TestCase(typeof(GlobalChatVC))]
    [TestCase(typeof(PortalsVC))]
    public void ARemovedPlayerIsToldSoWhereverHeWaitsForHisGuild(Type screen)
    {
        JoinThePal();
        Home.Close();
        pal.RemoveThePlayer();
        Azure.ClearCachedData();
        var hud = Hub.hudVC;
        (
            screen == typeof(NotConnectedVC) ? hud.guildsButton
            : screen == typeof(GlobalChatVC) ? hud.globalChatButton
            : hud.portalButton
        ).Open();
        Assert.That(game.TopScreen, Is.TypeOf(screen));
        ExpectToBeTold("Guilds/GuildLost");
        Assert.That((game.TopScreen, Guild.IsInGuild), Is.EqualTo(((ViewController?)null, false)));
    }

    [Test]
    public void ARemovedPlayerHearsItWhenHeWritesToHisGuild([Values] bool isAtHome)
    {
        JoinThePal();
        var chat = Open(GuildsTabs.Chat).chat;
        if (!isAtHome)
        {
            Home.Close();
            Hub.hudVC.globalChatButton.Open();
            chat = game.Top<GlobalChatVC>().chat;
            game.Scene.StepUntil(() => !chat.notice.IsLoading);
        }
        pal.RemoveThePlayer();
        chat.chatInputField.Text = "Anyone?";
        Press(chat.chatSendButton);
        ExpectToBeTold("Guilds/GuildLost");
        Assert.That((game.TopScreen, Guild.IsInGuild), Is.EqualTo(((ViewController?)null, false)));
    }

    [Test]
    public void ARemovedPlayerHearsItWhenHeWantsToLeave()
    {
        JoinThePal();
        Open(GuildsTabs.Members);
        pal.RemoveThePlayer();
        Press(Home.leaveButton);
        Agree();
        ExpectToBeTold("Guilds/GuildLost");
    }

    [TestCase("GetLatestGlobalChatData")]
    [TestCase("GetGuildChatData")]
    public void AFailedPollKeepsTheMessagesAndTheNextBringsTheNews(string call)
    {
        JoinThePal();
        pal.CallGuild("AddChatMessage", new { Message = "one" });
        Open(GuildsTabs.Chat);
        pal.CallGuild("AddChatMessage", new { Message = "two" });
        Fail(call);
        game.Play(16);
        Assert.That(Rows<ChatCell>(), Has.Count.EqualTo(1));
        game.Play(15);
        game.Scene.StepUntil(() => Azure.latestReceivedChatMessages.Count == 2);
        Assert.That(Rows<ChatCell>(), Has.Count.EqualTo(2));
    }

    [Test]
    public void AFailedPollKeepsThePortalsAndTheNextBringsTheNewOneToTravelThrough()
    {
        JoinThePal();
        Home.Close();
        Hub.hudVC.portalButton.Open();
        var screen = game.Top<PortalsVC>();
        game.Scene.StepUntil(() => !screen.guildPortalSpinner.Active);
        OpenAPortal(48.2);
        game.Play(61);
        game.Scene.StepUntil(() => Portals().Count == 1);

        OpenAPortal(53.5);
        Fail("GetGuildPortalsData");
        game.Play(61);
        Assert.That(
            (
                game.Backend.Mishaps.Struck,
                Portals().Count,
                game.TopScreen,
                screen.guildPortalSpinner.Active,
                screen.guildErrorButton.Active
            ),
            Is.EqualTo((1, 1, (ViewController?)screen, false, false))
        );
        game.Play(61);
        game.Scene.StepUntil(() => Portals().Count == 2);

        Portals()[1].useButton.Click!();
        Press(game.Top<PortalVC>().payButton);
        Assert.That(
            (GameController.loadMode, GameController.loadLocation),
            Is.EqualTo((GameController.LoadMode.GuildPortal, new Coordinates(53.5, 10)))
        );

        List<PortalsCell> Portals() => Rows<PortalsCell>(screen).FindAll(row => row.timeNode.Active);
        void OpenAPortal(double lat) =>
            pal.CallGuild(
                "AddGuildPortal",
                new
                {
                    StreetName = "",
                    Lat = lat,
                    Lon = 10,
                }
            );
    }

    [Test]
    public void TheGuildsTabOfTheOpenChatSurvivesAFailedLoadAndAFailedMessage()
    {
        JoinThePal();
        Home.Close();
        Fail("GetGuildChatData");
        Fail("AddChatMessage");
        var screen = Hub.navigationController.Present<GlobalChatVC>();
        game.Scene.StepUntil(() => !screen.chat.notice.IsLoading);
        Press(screen.chat.notice.retryButton);
        game.Scene.StepUntil(() => !screen.chat.notice.IsLoading);

        screen.chat.chatInputField.Text = "Hello";
        Press(screen.chat.chatSendButton);
        ExpectToBeTold("Guilds/GuildChatErrorDeliver");
        Press(screen.chat.chatSendButton);
        Assert.That(Rows<ChatCell>(screen).Single().messageLabel.Text, Is.EqualTo("Hello"));
    }

    [TestCase("SetObjects")]
    [TestCase("guildInfoChanged")]
    [TestCase("updatGuildScore")]
    public void AGuildThatExistsIsEnteredAndPaidOnceWhateverFailsAfterwards(string call)
    {
        Press(OpenFinder().createButton);
        var form = game.Top<GuildCreateVC>();
        form.nameInputField.Text = "Owls of Dusk";
        form.descriptionInputField.Text = "Hoo";
        Fail(call);
        Press(form.createButton);
        Assert.That((game.TopScreen, Purse.Gems), Is.EqualTo(((ViewController?)Home, Gems - 100)));
        game.Restart();
        Assert.That((Guild.activeGuildName, Guild.activeGuildRole), Is.EqualTo(("Owls of Dusk", GuildMemberRole.Leader)));
    }

    [Test]
    public void AGuildWithoutADescriptionCanBeAppliedToButNotJoined([Values] bool isLocked)
    {
        pal.Found("Mill Walkers", isLocked);
        var row = Rows<GuildInfoCell>(OpenFinder("mill walk")).Single();
        game.Backend.Mishaps.LeaveOut("getGuildObjects", "description");
        Press(isLocked ? row.applyButton : row.joinButton);
        if (isLocked)
        {
            Agree();
            ExpectToBeTold("Guilds/GuildsLobbyWaitingForApproval", "Mill Walkers");
        }
        else
            ExpectToBeTold("Guilds/GuildsLobbyErrorRetrieve");
    }
}
