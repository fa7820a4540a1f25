/*
 * Plays scripted fights in a real window, saves a strip of pictures for each, then compares frame
 * times and watches memory over a row of bosses. Each fight runs from Begin, which waits until the
 * hero may strike, to Leave, which waits until the battle and its fade are over. In between, Until
 * draws and times the frames, and Pass and Take build on it. The fields game, frames and strip are
 * shared by these helpers, which work only while Measure holds the game open.
 */
using System.Diagnostics;
using SkiaSharp;
using Vornhollow.Game;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>A boss fight, a duel, a camp and a raid, really drawn: a strip of each, what the party costs, and what twenty bosses leave behind.</summary>
sealed class GreatFightPictures : IMeasurement
{
    private const float Frame = 1 / 30f;

    private const int BossesInARow = 20;

    /// <summary>
    /// Until adds the time of each frame it draws, whatever the fight; whoever wants a certain
    /// stretch clears the list first or reads its end.
    /// </summary>
    private readonly List<double> frames = [];
    /// <summary>
    /// Grows with each Take; Finish saves it and empties it for the next fight.
    /// </summary>
    private readonly List<SKImage> strip = [];
    private readonly string folder = Directory.CreateTempSubdirectory("fights").FullName;
    private Window window = null!;
    private TestGame game = null!;

    private GameController Hub => game.gameController;
    private BattleController Battle => game.Battle;

    public void Measure(Window window, Report report)
    {
        this.window = window;
        using (game = new TestGame(window: window))
        {
            game.SkipTutorials();
            game.Learn(ClassType.Warrior, 1);
            Hub.inventoryController.TryEquipWeaponTier(ItemType.Sword, 1);
            PictureBoss();
            PictureStages("Duel", BattleSetup.Duel(PointIn(MapTheme.UpperworldGrass), DrawPlayer()));
            PictureStages("Camp", BattleSetup.GuildCamp(PointIn(MapTheme.UpperworldDesert), [DrawPlayer(), DrawPlayer(), DrawPlayer()]));
            PictureStages(
                "Raid",
                BattleSetup.Raid(
                    PointIn(MapTheme.UpperworldSnow),
                    [Creature(EnemyId.FantasyDragon), Creature(EnemyId.Yeti), Creature(EnemyId.Lich)]
                )
            );
            report.Note($"the pictures are in {folder}");
            CompareFrames(report);
            CountLeftovers(report);
        }
    }

    private void PictureBoss()
    {
        Begin(MeetBoss());
        Take(after: .3f);
        var round = Battle.bossBattleState!;
        Battle.OnPartyAbilityUsed(round.botConfigs[2], AbilityType.GroupDamage);
        // The field stays pressed while the next picture is taken, so that it shows a strike being
        // prepared.
        game.PressField();
        Take(after: 1.3f);
        game.ReleaseField();
        Take(after: .7f);
        Until(() => round.currentBossFightRound == 1);
        Take(after: .8f);
        // Sets the two bots dead by hand rather than waiting for the boss to do it, so that each
        // run shows the same losses.
        round.botConfigs[1].IsDead = round.botConfigs[4].IsDead = true;
        Until(() => Battle.battleControllerHud.enemyPanels.Children[0] is EnemyBattleHud { isHiden: true });
        Take(after: .75f);
        Until(() => Battle.allowedToFight);
        Battle.OnAbilityButtonPressed(AbilityType.GroupShield);
        Take(after: .8f);
        // One point is left, so that the next hit ends the fight and the wait stays short.
        Battle.currentBattleEnemy.enemyHealthRemaining = 1;
        Until(() => Battle.HasEnded);
        Finish("Boss");
    }

    /// <summary>
    /// Takes one picture early in each stage and one as the next begins, and kills each opponent
    /// with a single blow by cutting its health to 1 first.
    /// </summary>
    private void PictureStages(string name, BattleSetup setup)
    {
        Begin(setup);
        while (true)
        {
            Take(after: .4f);
            Battle.currentBattleEnemy.enemyHealthRemaining = 1;
            Battle.StartPlayerAttack(1, PlayerAttackType.Regular);
            // Kept before the wait, because the next stage is known by a new Fight object in its
            // place. The last stage has none to wait for, so the loop ends there.
            var stage = Battle.Fight;
            if (!stage.HasNextStage)
                break;
            Until(() => !ReferenceEquals(Battle.Fight, stage));
            Take(after: .25f);
            Until(() => Battle.allowedToFight);
        }
        Take(after: .55f);
        Finish(name);
    }

    /// <summary>Both through the first seconds of a turn, in which the bots strike; in turn, so that a busy machine slows both alike.</summary>
    private void CompareFrames(Report report)
    {
        List<double> plain = [],
            boss = [];
        for (int i = 0; i < 4; i++)
        {
            var wolf = Creature(EnemyId.ForestWolf);
            plain.AddRange(Watch(new BattleSetup(BattleKind.Creature, PointIn(MapTheme.UpperworldGrass), [wolf], 1)));
            boss.AddRange(Watch(MeetBoss()));
        }
        report.Row("a frame of a boss fight with seven bots", Middle(boss), "a plain fight's", Middle(plain));

        Begin(MeetBoss());
        List<double> usual = [];
        // One list for each of the four frames that follow a request for a picture: the first for
        // the frame that draws it, the others for the three after.
        List<double>[] taking =
        [
            [],
            [],
            [],
            [],
        ];
        for (int i = 0; i < 24; i++)
        {
            Pass(.2f);
            usual.Add(frames[^1]);
            Battle.ReleaseBattleScreenshots();
            // Starts before the request, so that the first frame bears its cost too; the clock
            // starts again after each frame.
            long start = Stopwatch.GetTimestamp();
            Battle.QueueBattleScreenshot(BattleScreenshotMoment.Critical);
            foreach (var times in taking)
            {
                Pass(Frame);
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                start = Stopwatch.GetTimestamp();
            }
        }
        report.Row("the frame in which a picture is drawn", Middle(taking[0]), "the frame before", Middle(usual));
        // Takes the median of each of the three lists and then the greatest of these, not the
        // slowest single frame.
        report.Row("the longest of the next three, which read it", taking[1..].Max(Middle), "the frame before", Middle(usual));
        Leave();

        // Begin has drawn frames too, so the list is cleared before the 4.5 seconds, about 135
        // frames, that count. The result is a copy, since the next call clears the list again.
        List<double> Watch(BattleSetup setup)
        {
            Begin(setup);
            game.PressField();
            frames.Clear();
            Pass(4.5f);
            List<double> seen = [.. frames];
            Leave();
            game.ReleaseField();
            return seen;
        }
    }

    /// <summary>
    /// Forces a collection before reading the managed memory, so that growth from row to row is
    /// what is still held. Shifting by 20 turns bytes into megabytes.
    /// </summary>
    private void CountLeftovers(Report report)
    {
        for (int fight = 1; fight <= BossesInARow; fight++)
        {
            Begin(MeetBoss());
            Battle.Win();
            Leave();
            if (fight % 5 == 0)
                report.Row(
                    $"after {fight} bosses",
                    $"{GC.GetTotalMemory(true) >> 20} MB",
                    $"{Environment.WorkingSet >> 20} MB in all, {Directory.GetFiles(game.Host.CacheFolder("screenshots")).Length} picture files"
                );
        }
    }

    /// <summary>
    /// The list must not be empty. With an even count this is the upper of the two middle values:
    /// of four, the third.
    /// </summary>
    private static double Middle(List<double> figures) => figures.Order().ElementAt(figures.Count / 2);

    private EnemyConfig Creature(EnemyId id) => Hub.enemyController.GetEnemyConfig(id)!;

    /// <summary>
    /// Draws again, by calling itself, until a player can be built.
    /// </summary>
    private ReceivedLobbyPlayer DrawPlayer() =>
        ReceivedLobbyPlayer.TryBuild(Hub, Hub.cachedLocalDataController.GetRandomPlayer()) ?? DrawPlayer();

    private BattleSetup MeetBoss() =>
        BattleSetup.Boss(
            PointIn(MapTheme.UpperworldGrass),
            Creature(EnemyId.FantasyDragon),
            BossBattleBotConfigUtil.GenerateBotConfigs(Hub)
        );

    private POI PointIn(MapTheme theme)
    {
        var point = game.PointOf(PoiType.Enemy);
        point.themeConfig = Hub.mapController.GetMapThemeConfig(theme);
        return point;
    }

    /// <summary>Nobody hurts the hero much: he is here to be seen.</summary>
    private void Begin(BattleSetup setup)
    {
        // Set together with the health before each fight, so that the hero lasts through the
        // scripted waits and begins each one alike.
        Hub.configController.bossFightEnemyDamageMultiplier = .1f;
        game.Health = 36;

        // The scene is prepared and waited for without drawing, so loading does not enter the
        // frame times; only then does the game switch to the fight.
        Battle.battleControllerScene.Prepare(setup);
        SpinWait.SpinUntil(() => Battle.battleControllerScene.IsReady);
        Hub.SwitchToFightMode(setup);
        Until(() => Battle.allowedToFight);
    }

    private void Finish(string name)
    {
        Take(after: 2.7f);
        Strip.Save([.. strip], Path.Combine(folder, $"{name}.png"));
        strip.Clear();
        Leave();
    }

    /// <summary>
    /// Steps the scene without timing it, so it adds nothing to frames. Waiting for the fade keeps
    /// it out of the next fight.
    /// </summary>
    private void Leave()
    {
        Battle.Flee();
        game.Scene.StepUntil(() => !Battle.IsInBattle && !Hub.hudVC.fadeTransition.transitioning);
        Hub.navigationController.PopAllViewController();
    }

    private void Take(float after)
    {
        // Lets the time pass first, then draws once more with no time gone by, so the picture read
        // is of that very moment.
        Pass(after);
        game.Loop.Draw(window.Picture, 0);
        strip.Add(window.Picture.Read());
    }

    /// <summary>
    /// Counts its own parameter down after each frame: .25 seconds takes 8 frames, as 7 fall just
    /// short.
    /// </summary>
    private void Pass(float seconds) => Until(() => (seconds -= Frame) <= 0);

    /// <summary>
    /// Draws before it asks, so at least one frame passes even if the condition already holds.
    /// There is no time limit: the condition must come true through the game's own progress.
    /// </summary>
    private void Until(Func<bool> isTrue)
    {
        do frames.Add(Report.Frame(window, DrawFrame, times: 1));
        while (!isTrue());
    }

    private void DrawFrame()
    {
        game.Loop.Advance(Frame);
        game.Loop.Draw(window.Picture, Frame);
    }
}
