using Vornhollow.Services;

namespace Vornhollow.Game.Tests;

// What it does. Among buttons and points it prefers those that it has tried least.
public sealed partial class Monkey
{
    private static readonly Key[] keys = [.. Enum.GetValues<Key>()];
    private static readonly int[] jumps = [70, 400, 3700, 30_000, TimeUtil.SecondsPerDay, 9 * TimeUtil.SecondsPerDay];

    private static readonly string[] words =
    [
        "Maren",
        "Night Watch",
        "maren@example.org",
        "a",
        " ",
        "7",
        "-1",
        "99999999999",
        "<b>{0}</size>",
        "' OR 1=1 --",
        "مرحبا 世界 🐉",
        new('W', 300),
    ];

    /// <summary>How often each button and each kind of point was tried. Monkeys that share it go where the others have not been.</summary>
    public Dictionary<string, int> Habits { get; init; } = [];

    private bool IsFighting => Top == null && Hub.battleNode.Active && !Hub.tutorialController.IsVisible();
    private double Now => game.Scene.Clock.RealTime;
    private Vector2 AnyPixel => new(dice.Next(game.Host.ScreenSize.Width), dice.Next(game.Host.ScreenSize.Height));

    private void Act()
    {
        if (game.Host.Canvas.Focus != null && dice.Next(3) > 0)
            Type();
        else if (IsFighting && dice.Next(3) > 0)
            Strike();
        else if (IsOnMap && dice.Next(5) < 2)
            VisitPoint();
        else
            DoAnything();
    }

    private void DoAnything()
    {
        Action deed = dice.Next(1000) switch
        {
            < 700 => () => PressSomething(Habits),
            < 740 => () => Click(AnyPixel, "anywhere"),
            < 790 => Drag,
            < 840 => TurnWheel,
            < 875 => () => Tap(Key.Escape),
            < 905 => () => Tap(Any(keys)),
            < 910 => () => Tap(Key.F1),
            < 955 => () => Pass(2),
            < 985 => OrderMishap,
            < 992 => JumpInTime,
            < 995 => () => Hub.RestartGame(),
            < 997 => CloseWindow,
            _ => Kill,
        };
        deed();
    }

    private void PressSomething(Dictionary<string, int> habits)
    {
        var targets = new List<(string Name, Vector2 At)>();
        Gather(game.Host.Canvas, "");
        if (targets.Count == 0)
        {
            Note("nothing to press");
            Pass(.5);
            return;
        }
        var (name, at) = Choose(targets, target => target.Name, habits);
        Click(at, name);
        if (dice.Next(25) == 0)
            Click(at, "again");

        void Gather(Widget widget, string owner)
        {
            if (!widget.Active || !widget.Interactable)
                return;
            if (widget.GetType().Assembly == typeof(GameController).Assembly)
                owner = widget.GetType().Name;
            if (widget.TakesPointer)
            {
                var middle = widget.World.MapPoint(widget.Rect.MidX, widget.Rect.MidY);
                var pixel = new Vector2(middle.X, middle.Y);
                if (game.Host.Canvas.Hit(pixel) == widget)
                    targets.Add(($"{Where}/{owner}.{NameOf(widget)}", pixel));
            }
            foreach (var child in widget.Children)
                Gather(child, owner);
        }

        static string NameOf(Widget widget) =>
            widget.Name != ""
                ? widget.Name
                : $"{widget.GetType().Name}{widget.Parent!.Children.TakeWhile(other => other != widget).Count()}";
    }

    /// <summary>Goes to a point and taps it. Points are tapped in the picture, which is only composed for those who look.</summary>
    private void VisitPoint()
    {
        var map = Hub.mapController;
        if (dice.Next(20) == 0 && Any([.. map.activeTiles, null])?.regionTower is { } tower)
        {
            VisitTower(tower);
            return;
        }
        if (map.GetAllPOIs().GroupBy(KindOf).ToList() is not { Count: > 0 } kinds)
            return;
        var poi = (dice.Next(4) == 0 ? FindQuestGoal() : null) ?? Any([.. Choose(kinds, kind => kind.Key, Habits)]);
        Note($"visit {KindOf(poi)}");
        if (!map.IsInReach(poi))
            GoTo(poi.position);
        if (!IsOnMap || map != Hub.mapController || !map.GetAllPOIs().Contains(poi))
            return;
        map.ComposePicture();
        if (map.orbitCamera.ToScreen(poi.position) is { } foot && map.Picture.TargetAt(foot) == poi && game.Host.Canvas.Hit(foot) == null)
            Click(foot, "the point", heldSeconds: .05);
        else if (Hub.buildController.placement == null)
            map.OnPOISelected(poi);

        static string KindOf(POI poi) => $"{poi.poiType} {poi.building?.Kind}";
    }

    private POI? FindQuestGoal() =>
        Any([.. Hub.questController.activeQuests, null]) is { } quest ? Hub.questController.GetTrackingTarget(quest) : null;

    private void VisitTower(RegionTowerMapModel tower)
    {
        Note("visit a region tower");
        var map = Hub.mapController;
        GoTo(tower.Position);
        if (map != Hub.mapController)
            return;
        map.ComposePicture();
        if (map.orbitCamera.ToScreen(tower.Position + Vector3.UnitY * 3) is { } pixel)
            Click(pixel, "the tower", heldSeconds: .05);
    }

    private void GoTo(Vector3 position)
    {
        if (GameController.loadMode != GameController.LoadMode.Default)
            return;
        Hub.locationManager.JumpTo(Hub.mapController.goMap.convertVectorToCoordinates(position + Vector3.UnitX * 10));
        Pass(.6);
    }

    private void Click(Vector2 at, string what, double heldSeconds = 0)
    {
        Note($"click {what}");
        game.Loop.Handle(new PointerPressed(Now, at, PointerButton.Left));
        Pass(heldSeconds);
        game.Loop.Handle(new PointerReleased(Now, at, PointerButton.Left));
    }

    private void Strike()
    {
        Click(dice.Next(2) == 0 ? TestGame.LeftOfField : TestGame.RightOfField, "the field", heldSeconds: .3 + dice.NextDouble() * .4);
        Pass(1);
    }

    private void Drag()
    {
        var (from, to, button) = (AnyPixel, AnyPixel, dice.Next(5) == 0 ? PointerButton.Right : PointerButton.Left);
        Note($"drag {from} to {to}");
        game.Loop.Handle(new PointerPressed(Now, from, button));
        for (int step = 1; step <= 3; step++)
        {
            game.Loop.Handle(new PointerMoved(Now, Vector2.Lerp(from, to, step / 3f)));
            Pass(FrameSeconds);
        }
        game.Loop.Handle(new PointerReleased(Now, to, button));
    }

    private void TurnWheel()
    {
        Note("wheel");
        game.Loop.Handle(new WheelTurned(Now, new Vector2(225, dice.Next(300, 700)), dice.Next(-12, 6)));
    }

    private void Tap(Key key)
    {
        Note($"key {key}");
        game.Loop.Handle(new KeyPressed(Now, key, default, IsRepeat: false));
        Pass(FrameSeconds);
        game.Loop.Handle(new KeyReleased(Now, key));
    }

    private void Type()
    {
        string word = Any(words);
        Note($"type {word[..Math.Min(word.Length, 20)]}");
        game.Loop.Handle(new TextTyped(Now, word));
        if (dice.Next(2) == 0)
            Tap(Key.Enter);
    }

    private void OrderMishap()
    {
        Note("mishap");
        switch (dice.Next(4))
        {
            case 0:
                game.AppStore.Mishaps.Add(Any(Enum.GetValues<StoreMishap>()));
                break;
            case 1:
                game.Videos.Mishaps.Add(Any(Enum.GetValues<VideoMishap>()));
                break;
            default:
                game.Backend.Mishaps.Fail(error: dice.Next(3) == 0 ? BackendError.ServiceUnavailable : BackendError.ConnectionError);
                break;
        }
    }

    /// <summary>With the window open, or minimised.</summary>
    private void JumpInTime()
    {
        var (seconds, isAway) = (Any(jumps), dice.Next(2) == 0);
        Note($"{seconds} s pass{(isAway ? ", minimised" : "")}");
        if (isAway)
            game.Loop.Handle(new WindowMinimised(Now, true));
        game.Scene.Clock.Server.Receive(ServerTime + seconds);
        game.Scene.Clock.DeviceTime += TimeSpan.FromSeconds(seconds);
        if (isAway)
            game.Loop.Handle(new WindowMinimised(Now, false));
        game.Loop.Handle(new WindowFocusChanged(Now, true));
    }

    private void CloseWindow()
    {
        Note("close the window");
        game.Loop.Handle(new WindowClosing(Now));
        Pass(.1);
    }

    private T Any<T>(T[] choices) => choices[dice.Next(choices.Length)];

    private T Choose<T>(List<T> choices, Func<T, string> nameOf, Dictionary<string, int> habits)
    {
        var chosen = choices.MinBy(choice => (habits.GetValueOrDefault(nameOf(choice)) + 1) * -Math.Log(1 - dice.NextDouble()))!;
        habits[nameOf(chosen)] = habits.GetValueOrDefault(nameOf(chosen)) + 1;
        return chosen;
    }
}
