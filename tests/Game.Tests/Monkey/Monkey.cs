using Vornhollow.Desktop;

namespace Vornhollow.Game.Tests;

/// <summary>
/// Plays the whole game at random, from the title picture on, and knows no screen and no button by name. The same seed plays the same
/// game. It throws at an exception, a logged error, a state without a way back to the map, and wealth that a restart has changed.
/// </summary>
public sealed partial class Monkey : IDisposable
{
    private const int ActionsBetweenWaysBack = 150,
        MostMovesBack = 400,
        FramesToHearOfAMishap = 4,
        TrailLength = 14;

    private const double FrameSeconds = .06;

    private readonly Random dice,
        backendsDice;
    private readonly Options options;
    private readonly bool hasTowns;
    private readonly ErrorLog errors = new();
    private readonly Queue<string> trail = [];
    private HeadlessGame game = null!;
    private int actions,
        mishapsStruck,
        framesSinceMishap;

    /// <param name="save">The game to begin with; none for a new player.</param>
    /// <param name="hasTowns">The built-in world with its streets and waters, which takes longer to build than plain land.</param>
    public Monkey(int seed, long serverTime, string? save = null, bool hasTowns = false)
    {
        this.hasTowns = hasTowns;
        dice = new Random(seed);
        backendsDice = new Random(seed);
        options = new Options { DataFolder = Directory.CreateTempSubdirectory("vornhollow").FullName, IsDeveloper = save != null };
        Texts.Use(Language.English);
        RandomUtil.Seed(seed);
        GameController.resetMaintainInfo = null;
        StartProgram(serverTime);
        if (save == null)
            return;
        SaveGameUtil.Replace(game.Host.Store, save);
        var home = hasTowns ? Any([.. StartPlace.Towns]).On(game.Host.Tiles) : TestGame.Meadow;
        game.Host.Phone.PlaceAt(home.latitude, home.longitude);
    }

    /// <summary>The classes of the screens that have been on top.</summary>
    public HashSet<Type> Seen { get; } = [];

    /// <summary>What it did last, the oldest first.</summary>
    public string Trail => string.Join("\n", trail);

    /// <summary>Every third answer of the backend has hostile rows.</summary>
    public bool IsLiedTo { get; init; }

    public int Actions => actions;

    private GameController Hub => GameController.Current;
    private ViewController? Top => game.Host.Cover ?? Hub.navigationController.GetTopMostViewController();
    private long ServerTime => (long)game.Scene.Clock.Server.Now;

    private bool IsOnMap =>
        Top == null
        && Hub is { IsLoading: false, TakesInput: true, mapNode.Active: true, hudVC.simpleLoadingScreenVc.Active: false }
        && !Hub.tutorialController.IsVisible();

    public void Play(int count)
    {
        Pass(.5);
        if (options.IsDeveloper && dice.Next(2) == 0)
            JoinAGuild();
        for (int i = 1; i <= count; i++)
        {
            actions++;
            Act();
            Pass(dice.Next(8) == 0 ? 0 : .15);
            if (i % ActionsBetweenWaysBack == 0 || i == count)
                FindWayBack();
        }
    }

    public void Dispose()
    {
        game.Dispose();
        errors.Dispose();
        Texts.Use(Language.English);
        GameController.resetMaintainInfo = null;
        Directory.Delete(options.DataFolder, recursive: true);
    }

    private void StartProgram(long serverTime)
    {
        game = new HeadlessGame(options);
        if (!hasTowns)
            game.Host.Tiles = new TestGame.PlainLand();
        game.Backend.Chance = backendsDice;
        game.Backend.Mishaps.Tamper = (_, answer) =>
        {
            if (IsLiedTo && dice.Next(3) == 0)
                Any(Nonsense.All).AddRowsTo(answer);
        };
        game.SetServerTime(serverTime);
        game.Scene.Clock.DeviceTime = TimeUtil.GetDateTime(serverTime);
        game.Scene.Lasting.Add(new Farewell(NoteWealth));
    }

    /// <summary>It would find one by itself, but only late in its life.</summary>
    private void JoinAGuild()
    {
        var account = Hub.playfabController;
        account.GetJoinableGuilds(guilds =>
        {
            if (guilds?.FindAll(guild => guild.Locked == 0) is { Count: > 0 } open)
                account.JoinGuild(Any([.. open]).Id, _ => Hub.RestartGame());
        });
        Pass(.5);
    }

    private void RestartProgram()
    {
        long now = ServerTime;
        game.Dispose();
        StartProgram(now);
        Pass(.1);
    }

    private void Pass(double seconds)
    {
        for (; seconds > 0; seconds -= FrameSeconds)
        {
            game.Scene.Step(seconds: FrameSeconds);
            Workers.WaitUntilIdle();
            if (game.Scene.IsOver)
                RestartProgram();
            CheckLog();
            CompareWealth();
            if (Top is { } top)
                Seen.Add(top.GetType());
            if (Hub.tutorialController.IsVisible())
                Seen.Add(typeof(TutorialVC));
        }
    }

    /// <summary>Whoever made a call that was ordered to fail may say so, in the frames in which he hears of it.</summary>
    private void CheckLog()
    {
        if (game.Backend.Mishaps.Struck != mishapsStruck)
            (mishapsStruck, framesSinceMishap) = (game.Backend.Mishaps.Struck, 0);
        errors.ThrowIfAny(forgivesComplaints: framesSinceMishap++ < FramesToHearOfAMishap || IsLiedTo);
    }

    /// <summary>As a player would: the back key, else any button that is not yet worn out, and in a fight blow after blow.</summary>
    private void FindWayBack()
    {
        var tried = new Dictionary<string, int>();
        for (int moves = 0; !IsOnMap; moves++)
        {
            if (moves == MostMovesBack)
                throw new InvalidOperationException($"No way back to the map from {Where}");
            if (IsFighting && dice.Next(5) > 0)
                Strike();
            else if (Top is not (null or GeneralDialogVC) && dice.Next(3) > 0)
                Tap(Key.Escape);
            else
                PressSomething(tried);
            Pass(.3);
        }
    }

    private string Where =>
        Top?.GetType().Name
        ?? (
            Hub.IsLoading ? "loading"
            : Hub.battleNode.Active ? "fight"
            : "map"
        );

    private void Note(string deed)
    {
        trail.Enqueue($"{actions} {Where}: {deed}");
        if (trail.Count > TrailLength)
            trail.Dequeue();
    }
}
