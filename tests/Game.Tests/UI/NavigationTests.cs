using System.Reflection;

namespace Vornhollow.Game.Tests;

public class NavigationTests : GameFixture
{
    private readonly List<string> diary = [];

    private NavigationController Stack => Hub.navigationController;

    private sealed class Page(string name, List<string> diary) : ViewController
    {
        public override void OnWillAppear(bool newlyPresented) => diary.Add($"{name} {(newlyPresented ? "opens" : "returns")}");

        public override void OnWillDisappear(bool popped) => diary.Add($"{name} {(popped ? "ends" : "is covered")}");

        public override void OnCloseButtonPressed() => Close();
    }

    [SetUp]
    public void Start() => diary.Clear();

    [Test]
    public void ACoveredScreenReturnsWhenTheOneAboveEnds()
    {
        Stack.StackUpdated += isEmpty => diary.Add(isEmpty ? "map" : "no map");
        Open("A");
        Open("B");
        Stack.ReplaceTopViewController(new Page("C", diary));
        Stack.PopTopMostViewController();
        Stack.PopAllViewController();
        Assert.That(
            string.Join(", ", diary),
            Is.EqualTo("no map, A opens, A is covered, B opens, B ends, C opens, C ends, A returns, A ends, map")
        );
        Assert.That(game.gameController.hudVC.grayBackground.Active, Is.False);
    }

    [Test]
    public void ALateAnswerClosesItsOwnScreenAndNotTheOneOnTop()
    {
        var (waiting, top) = (Open("A"), Open("B"));
        waiting.Close();
        waiting.Close();
        Assert.That((Stack.GetStackCount(), game.TopScreen, waiting.IsClosed), Is.EqualTo((1, (ViewController?)top, true)));
    }

    [Test]
    public void RoutinesEndWhenTheirScreenIsCovered()
    {
        Open("A").After(1, () => diary.Add("late"));
        Open("B");
        game.Play(2);
        Assert.That(diary, Has.No.Member("late"));
    }

    [Test]
    public void TheBackgroundClosesAScreenButNotAQuestion()
    {
        var page = Open("A");
        ViewController? topAtAnswer = null;
        bool? answer = null;
        var dialog = GeneralDialogVC.Present(
            game.gameController,
            "Title",
            "Text",
            "Fine",
            e: result => (answer, topAtAnswer) = (result, game.TopScreen)
        );
        game.Play(.2);
        Stack.OnGreyBackgroundPressed();
        Assert.That(game.TopScreen, Is.SameAs(dialog));

        game.Click(dialog.yesButton);
        Assert.That((answer, topAtAnswer), Is.EqualTo(((bool?)true, (ViewController?)page)));
        game.Click(game.gameController.hudVC.grayBackground);
        Assert.That(game.TopScreen, Is.Null);
    }

    [TestCase(null, false, Key.Escape, true, TestName = "Escape closes a message")]
    [TestCase(null, false, Key.Space, true, TestName = "So does Space")]
    [TestCase("No", false, Key.Escape, null, TestName = "A question wants one of its answers")]
    [TestCase("No", false, Key.Enter, true, TestName = "Enter presses the green one")]
    [TestCase("No", true, Key.Enter, null, TestName = "No key confirms what destroys")]
    public void KeysAnswerADialog(string? no, bool destroys, Key key, bool? expected)
    {
        bool? answer = null;
        var dialog = GeneralDialogVC.Present(game.gameController, "Title", "Text", "Yes", no, result => answer = result);
        if (destroys)
            dialog.ConfirmInRed();
        game.Play(.2);
        game.Loop.Handle(new KeyPressed(0, key, default, IsRepeat: false));
        game.Play(.2);
        Assert.That((answer, game.TopScreen), Is.EqualTo((expected, (ViewController?)(expected == null ? dialog : null))));
    }

    [Test]
    public void EscapeClosesWhatHasACloseButtonAndOnlyTheFirstWindowsAskWhetherToLeave()
    {
        Hub.characterController.wasCharacterSetup = true;
        List<Type> stay = [],
            ask = [];
        var screens = ScreenCheck
            .ClassesWithFile(typeof(Hud).Assembly)
            .Where(type => type.IsSubclassOf(typeof(ViewController)) && !type.IsSubclassOf(typeof(Cover)));
        foreach (var type in screens)
        {
            var screen = (ViewController)ScreenLoader.Load(type);
            Sample.FillersOf(type)[0]?.Invoke(screen, BindingFlags.DoNotWrapExceptions, null, null, null);
            Stack.PresentViewController(screen);
            game.Play(.2);
            // A hint or a text field may take the first press.
            for (int press = 0; press < 2 && game.TopScreen == screen; press++)
                game.Tap(Key.Escape);
            if (game.TopScreen == screen && HasCloseButton(screen))
                stay.Add(type);
            if (game.TopScreen is GeneralDialogVC dialog && dialog.headerText.Text == Texts.Get("Hud/QuitTitle"))
                ask.Add(type);
            Stack.PopAllViewController();
        }
        Assert.That(stay, Is.EqualTo([typeof(GeneralDialogVC)]), "A question wants one of its answers, and has a close button as a third");
        Assert.That(
            ask,
            Is.EquivalentTo([typeof(AccountVC), typeof(LoginScreenVC), typeof(NewGameVC), typeof(PrivacyScreen), typeof(StartPlaceVC)])
        );

        static bool HasCloseButton(Widget widget) =>
            widget.Active && (widget.Look == Theme.Look("closeLook") || widget.Children.Any(HasCloseButton));
    }

    [TestCase("ab", null, true)]
    [TestCase("ab", "Too short", false)]
    [TestCase("abc", "Too short", true)]
    [TestCase("删除", "Too short", true, 2)]
    public void ATextMayHaveToBeThreeLettersLong(string typed, string? tooShort, bool isTaken, int? shortest = null)
    {
        string? taken = null;
        var dialog = ResourcesUtil.LoadGUI<TextFieldDialogVC>(game.gameController);
        dialog.Setup("Title", "Text", "Fine", "Back", "", 20, tooShort, (_, text, _) => taken = text);
        dialog.ShortestText = shortest ?? dialog.ShortestText;
        Stack.PresentViewController(dialog);
        game.Play(.2);
        game.Loop.Handle(new TextTyped(0, typed));
        game.Click(dialog.continueButton);
        Assert.That((taken, dialog.IsClosed), Is.EqualTo((isTaken ? typed : null, isTaken)));
    }

    [Test]
    public void AFieldUnderAMessageTakesNoKeysUntilItIsSeenAgain()
    {
        string? taken = null;
        var dialog = Stack.Present<TextFieldDialogVC>(asking =>
            asking.Setup("Title", "Text", "Fine", "Back", "", 20, "Too short", (_, text, _) => taken = text)
        );
        game.Play(.2);
        TypeAndEnter("ab");
        var message = (GeneralDialogVC)game.TopScreen!;

        TypeAndEnter("xyz");
        Assert.That((dialog.inputField.Text, taken, Stack.GetStackCount()), Is.EqualTo(("ab", (string?)null, 2)));

        game.Click(message.yesButton);
        game.Play(.2);
        TypeAndEnter("c");
        Assert.That(taken, Is.EqualTo("abc"));

        void TypeAndEnter(string text)
        {
            game.Loop.Handle(new TextTyped(0, text));
            game.Loop.Handle(new KeyPressed(0, Key.Enter, default, IsRepeat: false));
            game.Loop.Handle(new KeyReleased(0, Key.Enter));
        }
    }

    private Page Open(string name)
    {
        var page = new Page(name, diary);
        Stack.PresentViewController(page);
        return page;
    }

    [TestCase(0, 0, TestName = "Two clicks in one frame open one screen")]
    [TestCase(.08, .05, TestName = "A double click opens a screen and leaves it open")]
    public void ADoubleClickOpensAScreen(double held, double between)
    {
        game.Play(1);
        var button = game.gameController.hudVC.inventoryButton;
        var middle = button.World.MapPoint(button.Rect.MidX, button.Rect.MidY);
        for (int click = 0; click < 2; click++)
        {
            game.Loop.Handle(new PointerPressed(game.Scene.Clock.RealTime, new(middle.X, middle.Y), PointerButton.Left));
            game.Play(held);
            game.Loop.Handle(new PointerReleased(game.Scene.Clock.RealTime, new(middle.X, middle.Y), PointerButton.Left));
            game.Play(between);
        }
        Assert.That(game.gameController.navigationController.GetStackCount(), Is.EqualTo(1));
    }
}
