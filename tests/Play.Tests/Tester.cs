using System.Diagnostics;

namespace Vornhollow.Play.Tests;

/// <summary>Somebody in front of the real window. He may look into the game, but touches it only with pointer and keys.</summary>
/// <param name="beganAt">The system's milliseconds at the first sitting, when it was noon on the game's server.</param>
sealed partial class Tester(GameWindow game, Sitting sitting, string folder, long beganAt)
{
    public const string Name = "Ragna";

    private const string Place = "50.0875,14.4213";
    private const int Luck = 1;
    private const float Near = 25; // so many metres to the side are still in the picture

    private static readonly DateTime ThursdayNoon = new(2026, 5, 14, 12, 0, 0);

    private static MapController Map => Hub.mapController;
    private static BattleController Battle => Hub.battleController;

    public static string PathOfNote(string folder, Sitting sitting, string when) => Path.Combine(folder, $"{sitting} {when}.txt");

    public void Play()
    {
        game.Hosting.Backend.Clock = () => TimeUtil.GetUnixTime(ThursdayNoon) + (Environment.TickCount64 - beganAt) / 1000;
        try
        {
            TakeKeyboard();
            if (sitting == Sitting.First)
                BeginAndWin();
            else if (sitting == Sitting.Crashed)
                WinAndCrash();
            else
                ComeBack();
            if (sitting == Sitting.Last)
                BeShutDown();
            else
                Quit();
        }
        catch
        {
            Look("failed");
            // Nothing stays pressed for whoever has the screen next.
            XDoTool.Run("mouseup 1 keyup w keyup shift");
            throw;
        }
    }

    private void BeginAndWin()
    {
        Click(Await<PrivacyScreen>().acceptButton);
        Click(Await<LoginScreenVC>().newGameButton);
        Until(() => Top is StartPlaceVC or GeneralDialogVC);
        if (Top is GeneralDialogVC whyAPlace)
            Click(whyAPlace.yesButton);
        var place = Await<StartPlaceVC>();
        Type(place.placeField, Place);
        Click(place.startButton);

        Click(Hub.hudVC.intro.createHeroButton);
        var hero = Await<AccountVC>();
        Type(hero.nameField, Name);
        Click(hero.applyButton);
        AwaitMap();

        var start = Map.avatar.Position;
        Do<KeyPressed>("keydown shift keydown w");
        ReadHintsUntil(() => Vector3.Distance(start, Map.avatar.Position) > 10);
        Do<KeyReleased>("keyup w keyup shift");

        Click(WinAgainst(FindCreature()).continueButton);
        Click(Await<RateAppVC>().noButton);
        AwaitMap();
        Note("left");
    }

    private void WinAndCrash()
    {
        ComeBack();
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
        Note("found");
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
        WalkTo(creature);
        Vector2? pixel = null;
        ReadHintsUntil(() => (pixel = FindPixelOf(creature)) != null);
        Look("in reach");
        Tap(pixel!.Value);
        Click(Await<EnemyEncounterStartVC>().startButton);
        if (!BattleWeapons.IsArmed(Hub.inventoryController))
            TakeSword();

        var (width, height) = Hub.host.ScreenSize;
        ReadHintsUntil(() => Battle.allowedToFight);
        Look("fight");
        while (!Battle.HasEnded)
        {
            Hold(new Vector2(width * .3f, height * .45f), () => Battle.IsAiming && Battle.progressInCycle > .8f);
            Until(() => !Battle.IsAiming);
            ReadHintsUntil(() => Battle.allowedToFight || Battle.HasEnded);
        }
        if (!Battle.currentBattleEnemy.IsDead)
            throw new InvalidOperationException("The fight was lost");
        return Await<RewardsVC>();
    }

    private void TakeSword()
    {
        Click(Await<GeneralDialogVC>().yesButton);
        Click(Below(Await<QuickItemPickVC>()).OfType<GeneralItemCell>().First(cell => cell.item.itemType == ItemType.Sword).selectButton);

        static IEnumerable<Widget> Below(Widget widget) => widget.Children.SelectMany(Below).Prepend(widget);
    }

    /// <summary>Takes hold of the hero and leads him with the pointer, and anew after a hint.</summary>
    private void WalkTo(POI goal)
    {
        var camera = Map.orbitCamera;
        Look($"{goal.enemyConfig!.id} is {Way().Length():0} m away");
        while (!IsThere())
        {
            ReadHintsUntil(() => Map.controls.IsFree);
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
                    var wanted = hero + Vector2.Normalize(direction) * camera.Screen.Y / 6;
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

    /// <summary>Somewhere between its feet and its sign where nothing else would take the tap, once the hero has come to rest.</summary>
    private static Vector2? FindPixelOf(POI poi)
    {
        var phone = Map.goMap.convertCoordinateToVector(Hub.locationManager.currentLocation);
        if (((phone - Map.avatar.Position) with { Y = 0 }).Length() > .2f || Map.orbitCamera.ToScreen(poi.position) is not { } feet)
            return null;
        var hits = Enumerable
            .Range(0, 80)
            .Select(up => feet - Vector2.UnitY * up)
            .Where(pixel => Map.Picture.TargetAt(pixel) == poi && Hub.host.Canvas.Hit(pixel) == null)
            .ToList();
        return hits.Count > 4 ? hits[hits.Count / 2] : null;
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

/// <summary>The three times that the game is started, in their order.</summary>
enum Sitting
{
    First,
    Crashed,
    Last,
}
