using System.Diagnostics;

namespace Vornhollow.Play.Tests;

/// <summary>Somebody in front of the real window. He may look into the game, but touches it only with pointer and keys.</summary>
/// <param name="beganAt">The system's milliseconds at the first sitting, when it was noon on the game's server.</param>
/// <param name="length">Of an evening; the other sittings have an end of their own.</param>
sealed partial class Tester(GameWindow game, Sitting sitting, string folder, long beganAt, TimeSpan length = default)
{
    public const string Name = "Tester"; // none of the invented people is called like that

    private const string Prague = "50.0875,14.4213",
        BesideAnArena = "13.7563,100.4930";
    private const int Luck = 1,
        PlaceOfW = 25; // as X counts the keys
    private const float Near = 25; // so many metres to the side are still in the picture

    private static readonly DateTime ThursdayNoon = new(2026, 5, 14, 12, 0, 0);

    private readonly string keyboard = XDoTool.Keyboard;

    private static MapController Map => Hub.mapController;
    private static BattleController Battle => Hub.battleController;

    public static string PathOfNote(string folder, Sitting sitting, string when) => Path.Combine(folder, $"{sitting} {when}.txt");

    public void Play()
    {
        game.Hosting.Backend.Clock = () => TimeUtil.GetUnixTime(ThursdayNoon) + (Environment.TickCount64 - beganAt) / 1000;
        try
        {
            TakeKeyboard();
            switch (sitting)
            {
                case Sitting.First:
                    BeginAndWin();
                    Quit();
                    break;
                case Sitting.Crashed:
                    WinAndCrash();
                    break;
                case Sitting.Last:
                    ComeBack();
                    Note("found");
                    BeShutDown();
                    break;
                case Sitting.Busy:
                    DoGreatDeeds();
                    Quit();
                    break;
                case Sitting.Proud:
                    ComeBack();
                    LookAtDeeds();
                    Quit();
                    break;
                case Sitting.Evening:
                    PlayAllEvening();
                    Quit();
                    break;
            }
        }
        catch
        {
            Look("failed");
            // Whoever has the screen next finds nothing pressed, and his own keyboard.
            XDoTool.Run($"mouseup 1 keyup {PlaceOfW} keyup shift");
            XDoTool.Keyboard = keyboard;
            throw;
        }
    }

    private void Begin(string place)
    {
        Click(Await<PrivacyScreen>().acceptButton);
        Click(Await<LoginScreenVC>().newGameButton);
        Until(() => Top is StartPlaceVC or GeneralDialogVC);
        if (Top is GeneralDialogVC whyAPlace)
            Click(whyAPlace.yesButton);
        var start = Await<StartPlaceVC>();
        Type(start.placeField, place);
        Click(start.startButton);

        Click(Hub.hudVC.intro.createHeroButton);
        var hero = Await<AccountVC>();
        Type(hero.nameField, Name);
        Click(hero.applyButton);
        AwaitMap();
    }

    private void BeginAndWin()
    {
        Begin(Prague);
        var start = Map.avatar.Position;
        XDoTool.Keyboard = "-layout fr"; // its W lies elsewhere, his hand does not
        Do<KeyPressed>($"keydown shift keydown {PlaceOfW}");
        ReadHintsUntil(() => Vector3.Distance(start, Map.avatar.Position) > 10);
        Do<KeyReleased>($"keyup {PlaceOfW} keyup shift");
        XDoTool.Keyboard = keyboard;

        Click(WinAgainst(FindCreature()).continueButton);
        AwaitMap();
        Note("left");
    }

    private void WinAndCrash()
    {
        ComeBack();
        Note("found");
        WinAgainst(FindCreature());
        Until(() => Hub.saveWriter.IsIdle);
        if (Hub.inventoryController.GetSaveData().owedRewards == null)
            throw new InvalidOperationException("This luck brings no item that a crash could lose");
        Note("left");
        Process.GetCurrentProcess().Kill();
    }

    private void ComeBack()
    {
        Until(() => !Hub.IsLoading);
        if (Top is DailyRewardsVC)
            Do<KeyReleased>("key Escape");
        AwaitMap();
        Until(() => Hub.inventoryController.GetSaveData().owedRewards == null);
    }

    private void Quit()
    {
        ReadHintsUntil(() => Map.controls.IsFree);
        Do<KeyReleased>("key Escape");
        Click(Await<GeneralDialogVC>().noButton); // "no" is the answer to staying
        Until(() => !game.Window.IsOpen);
    }

    /// <summary>As when the computer is switched off: the game must leave in good order and not be cut short.</summary>
    private void BeShutDown()
    {
        Process.Start("sh", ["-c", $"kill {Environment.ProcessId}"]).Dispose();
        Until(() => !game.Window.IsOpen);
    }

    private void AwaitMap()
    {
        ReadHintsUntil(() => Hub.mapNode.Active && Map.controls.IsFree);
        Look("map");
    }

    /// <summary>The nearest of those that a beginner can beat.</summary>
    private static POI FindCreature() =>
        Map.GetAllPOIs()
            .Where(poi =>
                poi is { poiType: PoiType.Enemy, isWaitingForCooldown: false, level: 1, enemyConfig.enemyQuality: EnemyQuality.Common }
            )
            .MinBy(poi => Vector3.Distance(poi.position, Map.avatar.Position))
        ?? throw new InvalidOperationException("There is no creature for a beginner");

    private RewardsVC WinAgainst(POI creature)
    {
        Visit(creature);
        Click(Await<EnemyEncounterStartVC>().startButton);
        if (!BattleWeapons.IsArmed(Hub.inventoryController))
            TakeSword();
        Fight();
        return Await<RewardsVC>();
    }

    private void Visit(POI poi)
    {
        WalkTo(poi);
        TapOn(poi);
    }

    private void TapOn(POI poi)
    {
        Vector2? pixel = null;
        ReadHintsUntil(() => (pixel = FindPixelOf(poi)) != null);
        Look("in reach");
        Tap(pixel!.Value);
    }

    private void Fight()
    {
        ReadHintsUntil(() => Battle.allowedToFight);
        Look("fight");
        while (!Battle.HasEnded)
            Strike();
        if (!Battle.currentBattleEnemy.IsDead)
            throw new InvalidOperationException("The fight was lost");
    }

    /// <summary>One blow, and what the opponents answer to it.</summary>
    private void Strike()
    {
        var (width, height) = Hub.host.ScreenSize;
        Hold(new Vector2(width * .3f, height * .45f), IsGoodMoment);
        Until(() => !Battle.IsAiming);
        ReadHintsUntil(() => Battle.allowedToFight || Battle.HasEnded);

        // A busy machine may show too few pictures to catch the gold, and the party may fell a boss meanwhile.
        static bool IsGoodMoment() =>
            Battle.HasEnded || Battle.IsAiming && Battle.progressInCycle > (Battle.attackStartTime < 3 ? .8f : .5f);
    }

    private void TakeSword()
    {
        Click(Await<GeneralDialogVC>().yesButton);
        Click(
            Below(Await<QuickItemPickVC>()).OfType<GeneralItemCell>().First(cell => cell.item.id == ItemId.Tier1OneHandedSword).selectButton
        );
    }

    /// <summary>Takes hold of the hero and leads him with the pointer, and anew after a hint.</summary>
    private void WalkTo(POI goal)
    {
        var camera = Map.orbitCamera;
        Look($"{goal.enemyConfig?.id.ToString() ?? goal.poiType.ToString()} is {Way().Length():0} m away");
        while (true)
        {
            // He may have run past it while the machine was busy.
            ReadHintsUntil(() => Map.controls.IsFree && IsAtRest);
            if (IsThere())
                return;
            var hero = camera.ToScreen(camera.Focus)!.Value;
            var led = hero;
            Hold(
                hero,
                () =>
                {
                    // Seen at a slant, what lies ahead is shortened.
                    var direction = new Vector2(
                        Vector3.Dot(Way(), Vector3.Normalize(camera.Right)),
                        -Vector3.Dot(Way(), Vector3.Normalize(camera.Forward with { Y = 0 })) / MathF.Sqrt(2)
                    );
                    // The nearer the pointer, the slower he goes.
                    float lead = Math.Clamp(Way().Length() / 400, .08f, .17f);
                    var wanted = hero + Vector2.Normalize(direction) * camera.Screen.Y * lead;
                    if (Vector2.Distance(led, wanted) > 10)
                        XDoTool.Run(MoveTo(led = wanted));
                    return IsThere();
                },
                "the hero at the creature"
            );
        }

        Vector3 Way() => (goal.position - Map.avatar.Position) with { Y = 0 };
        bool IsThere() => Way().Length() < Near;
    }

    /// <summary>The hero stands where the phone is.</summary>
    private static bool IsAtRest
    {
        get
        {
            var phone = Map.goMap.convertCoordinateToVector(Hub.locationManager.currentLocation);
            return ((phone - Map.avatar.Position) with { Y = 0 }).Length() < .2f;
        }
    }

    /// <summary>Somewhere between its feet and its sign where nothing else would take the tap, once the hero has come to rest.</summary>
    private static Vector2? FindPixelOf(POI poi)
    {
        if (!IsAtRest || Map.orbitCamera.ToScreen(poi.position) is not { } feet)
            return null;
        var hits = Enumerable
            .Range(0, 80)
            .Select(up => feet - Vector2.UnitY * up)
            .Where(pixel => Map.Picture.TargetAt(pixel) == poi && Hub.host.Canvas.Hit(pixel) == null)
            .ToList();
        // Low down: a new building still grows, and lifts its pin. On a slow computer a click in the middle would go between them.
        return hits.Count > 4 ? hits[hits.Count / 4] : null;
    }

    /// <summary>Writes down what must outlast the program. What the reward screen still holds counts as his.</summary>
    private void Note(string when)
    {
        var (bag, wallet, place) = (Hub.inventoryController, Hub.walletController, Hub.host.Phone.LastFix);
        var items = bag
            .items.Select(item => (Id: item.id, Amount: item.stackable ? item.amount.GetValue() : 1))
            .Concat(bag.GetSaveData().owedRewards?.Select(line => (Id: (ItemId)line.id, Amount: line.amount)) ?? []);
        File.WriteAllLines(
            PathOfNote(folder, sitting, when),
            [
                $"name {Hub.characterController.playerName}",
                $"place {place.Latitude:F8} {place.Longitude:F8}",
                $"level {Hub.progressController.level}",
                $"experience {Hub.progressController.experience}",
                $"coins {wallet.GetBalance(Currency.CoinsId)}",
                $"gems {wallet.GetBalance(Currency.DiamondsId)}",
                $"fights won {Hub.statsController.GetStatAmountInt(StatType.BattlesCompleted)}",
                $"armed {BattleWeapons.IsArmed(bag)}",
                .. Map.GetAllPOIs()
                    .Where(poi => poi.IsCreature && Map.HasActivePoiCooldown(poi.poiId))
                    .Select(poi => $"beaten {poi.poiId}")
                    .Distinct()
                    .Order(),
                .. items
                    .Where(item => item.Amount != 0)
                    .GroupBy(item => item.Id, (id, same) => $"{id} {same.Sum(item => item.Amount)}")
                    .Order(),
            ]
        );
    }
}

/// <summary>Each is one start of the game. The first three follow one another, and so do the next two.</summary>
enum Sitting
{
    First,
    Crashed,
    Last,
    Busy,
    Proud,

    /// <summary>As long as one likes; only by hand, see <see cref="Tester.PlayAllEvening"/>.</summary>
    Evening,
}
