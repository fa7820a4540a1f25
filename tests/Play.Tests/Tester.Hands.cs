using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Vornhollow.Play.Tests;

// Looking and touching. The game stands still between two frames, so what he aims at is still there when his click
// arrives, however slow the machine is.
sealed partial class Tester
{
    private const int MostPictures = 200;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    private readonly Stopwatch clock = Stopwatch.StartNew();
    private string windowId = "";
    private readonly Queue<string> pictures = [];
    private int looks;

    private static GameController Hub => GameController.Current;
    private static ViewController? Top => Hub.navigationController.GetTopMostViewController();
    private static TutorialVC? Hint => Hub.tutorialController.tutorialRoot;

    private void TakeKeyboard()
    {
        PlayFrame();
        windowId = XDoTool.Run($"search --sync --onlyvisible --pid {Environment.ProcessId}");
        XDoTool.Run($"windowfocus --sync {windowId}");
    }

    /// <summary>Ends with the picture drawn and not yet shown, which is when it can be saved.</summary>
    private void PlayFrame()
    {
        game.Window.Present();
        game.Window.NextFrame();
        // Anew for each frame: how many there are between two blows differs from run to run.
        if (sitting != Sitting.Evening)
            RandomUtil.Seed(Luck);
        game.Frame();
        frames.Add(game.Window.FrameSeconds);
    }

    private void Until(Func<bool> isTrue, [CallerArgumentExpression(nameof(isTrue))] string what = "")
    {
        var began = clock.Elapsed;
        for (; !isTrue(); PlayFrame())
            if (clock.Elapsed - began > Patience || !game.Window.IsOpen)
                throw new TimeoutException($"Waited in vain for {what}; on top is {Top?.GetType().Name ?? "no screen"}");
        longestWait = Longer(longestWait, (clock.Elapsed - began).TotalSeconds, what);
    }

    /// <summary>Waits, and clicks away the hints that come meanwhile.</summary>
    private void ReadHintsUntil(Func<bool> isTrue, [CallerArgumentExpression(nameof(isTrue))] string what = "") =>
        Until(
            () =>
            {
                while (Hint is { } hint)
                {
                    Click(hint.continueButton);
                    Until(() => Hint != hint);
                }
                return isTrue();
            },
            what
        );

    private T Await<T>()
        where T : ViewController
    {
        ReadHintsUntil(() => Top is T { Interactable: true }, typeof(T).Name);
        Look(typeof(T).Name);
        return (T)Top!;
    }

    /// <summary>As soon as it stands still and nothing covers it.</summary>
    private void Click(Widget widget, [CallerArgumentExpression(nameof(widget))] string what = "")
    {
        var middle = new Vector2(-1);
        if (widget == Hint?.continueButton)
            Until(CanBeHit, what);
        else
            ReadHintsUntil(CanBeHit, what);
        Tap(middle);

        bool CanBeHit()
        {
            var before = middle;
            middle = MiddleOf(widget);
            return Vector2.Distance(before, middle) < 2 && widget.TakesPointer && Hub.host.Canvas.Hit(middle) == widget;
        }
    }

    private static Vector2 MiddleOf(Widget widget)
    {
        var middle = widget.World.MapPoint(widget.Rect.MidX, widget.Rect.MidY);
        return new Vector2(middle.X, middle.Y);
    }

    private static IEnumerable<Widget> Below(Widget widget) =>
        widget.Children.Where(child => child.Active).SelectMany(Below).Prepend(widget);

    /// <summary>X may report a press that lasts no time at all twice, which no hand can do.</summary>
    private void Tap(Vector2 pixel) => Do<PointerReleased>($"{MoveTo(pixel)} mousedown 1 sleep 0.01 mouseup 1");

    private void Hold(Vector2 pixel, Func<bool> isEnough, [CallerArgumentExpression(nameof(isEnough))] string what = "")
    {
        Do<PointerPressed>($"{MoveTo(pixel)} mousedown 1");
        Until(() => isEnough() || Hint != null, what);
        Do<PointerReleased>("mouseup 1");
    }

    private void Type(InputField field, string text)
    {
        Click(field);
        Until(() => Hub.host.Canvas.Focus == field);
        XDoTool.Run($"key --delay 0 ctrl+a type --delay 0 {text}");
        Until(() => field.Text == text);
    }

    private string MoveTo(Vector2 pixel) => $"mousemove --window {windowId} {pixel.X:0} {pixel.Y:0}";

    /// <summary>Plays until the game has heard of it.</summary>
    private void Do<TEvent>(string command)
        where TEvent : InputEvent
    {
        XDoTool.Run(command);
        PlayFrame();
        Until(() => game.Window.Input.Events.Any(happened => happened is TEvent), command);
    }

    private void Look(string what)
    {
        Log.Info($"{sitting} {clock.Elapsed.TotalSeconds, 5:0.0} s  {what}");
        // Behind a still screen a frame draws nothing.
        Hub.host.Canvas.RepaintAll();
        if (game.Window.IsOpen)
            PlayFrame();
        pictures.Enqueue(Path.Combine(folder, $"{(int)sitting + 1}-{++looks:00} {what}.png"));
        game.Window.SaveScreenshot(pictures.Last());
        if (pictures.Count > MostPictures)
            File.Delete(pictures.Dequeue());
    }
}
