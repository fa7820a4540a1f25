using static Vornhollow.Game.GlobalChatChannel;

namespace Vornhollow.Game.Tests;

public class GlobalChatTests() : TwoPlayerTest("Odo Quickfoot")
{
    [Test]
    public void NewsReloadTheOpenChannelAndLightTheDotOfAnother()
    {
        var screen = Open();
        Assert.That(
            (screen.activeGuildTab.Active, screen.chat.notice.textLabel.Text),
            Is.EqualTo((false, Texts.Get("Guilds/GuildChatNoItems")))
        );
        game.Play(16);
        game.Scene.StepUntil(() => !screen.friendsUnreadIcon.Active);

        Say(global_chat_friends, "Anyone?");
        Say(global_chat_general, "<b>Hello");
        game.Play(31);
        game.Scene.StepUntil(() => !screen.chat.notice.Active);
        Assert.That(
            (Messages(screen), screen.generalUnreadIcon.Active, screen.friendsUnreadIcon.Active),
            Is.EqualTo(("<b>Hello", false, true))
        );

        screen.tabs.Select((int)global_chat_friends);
        game.Scene.StepUntil(() => !screen.chat.notice.Active);
        screen.chat.chatInputField.Text = "Me!";
        game.Click(screen.chat.chatSendButton);
        game.Scene.StepUntil(() => screen.chat.chatInputField.Text == "");
        Assert.That((Messages(screen), Hub.azureController.HasUnreadChannels()), Is.EqualTo(("Me!|Anyone?", false)));
    }

    [Test]
    public void AHiddenMessageIsKeptAndAMutedPlayerStaysMuted()
    {
        Say(global_chat_general, "one");
        Say(global_chat_general, "two");
        var screen = Open();
        game.Click(game.Shown<ChatCell>(screen)[0].removeButton);
        Assert.That(Messages(screen), Is.EqualTo("one"));

        screen.Close();
        screen = Open();
        Assert.That(Messages(screen), Is.EqualTo("one"));
        game.Click(game.Shown<ChatCell>(screen)[0].nameButton);
        game.Click(game.Top<GuildMemberInfoVC>().muteButton);
        game.Top<GuildMemberInfoVC>().Close();
        Assert.That(Messages(screen), Is.Empty);

        game.Restart();
        screen = Open();
        Assert.That((Messages(screen), screen.chat.notice.Active), Is.EqualTo(("", false)));
        game.Click(screen.showRemovedMessagesButton);
        Assert.That(Messages(screen), Is.EqualTo("two|one"));
    }

    [Test]
    public void AFailedLoadCanBeRepeatedAndAnUnsentMessageStaysInTheField()
    {
        Fail("GetGlobalChatData");
        Fail("AddGlobalChatMessage");
        Say(global_chat_general, "one");
        var screen = Open();
        game.Click(screen.chat.notice.retryButton);
        game.Scene.StepUntil(() => !screen.chat.notice.Active);

        screen.chat.chatInputField.Text = "two";
        game.Click(screen.chat.chatSendButton);
        game.Click(game.WaitFor<GeneralDialogVC>().yesButton);
        Assert.That((Messages(screen), screen.chat.chatInputField.Text), Is.EqualTo(("one", "two")));
    }

    [Test]
    public void AFailedPollIsRepeatedAndAFailedVoteHidesOnlyForNow()
    {
        Say(global_chat_general, "one");
        var screen = Open();
        Fail("GetLatestGlobalChatData");
        Fail("RemoveGlobalChatMessage");
        game.Click(game.Shown<ChatCell>(screen)[0].removeButton);
        Say(global_chat_general, "two");
        game.Play(16);
        Assert.That((Messages(screen), game.TopScreen), Is.EqualTo(("", (ViewController?)screen)));
        game.Play(15);
        game.Scene.StepUntil(() => Messages(screen) == "two|one");
    }

    [Test]
    public void AMessageWhoseLoadFailedComesWithTheNextPoll()
    {
        var screen = Open();
        Fail("GetGlobalChatData");
        Say(global_chat_general, "one");
        game.Scene.StepUntil(() => game.Backend.Mishaps.Struck == 1);
        game.Scene.StepUntil(() => Messages(screen) == "one");
    }

    private GlobalChatVC Open()
    {
        var screen = Hub.navigationController.Present<GlobalChatVC>();
        game.Scene.StepUntil(() => !screen.chat.notice.IsLoading);
        return screen;
    }

    private void Say(GlobalChatChannel channel, string text) =>
        pal.Call("AddGlobalChatMessage", new { ChannelId = $"{channel}", Message = text });

    private string Messages(GlobalChatVC screen) => string.Join('|', game.Shown<ChatCell>(screen).Select(cell => cell.messageLabel.Text));
}
