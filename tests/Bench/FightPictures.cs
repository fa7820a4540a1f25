using SkiaSharp;
using Vornhollow.Game;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>
/// Three fights played with the pointer and really drawn: what their frames cost, and a strip of each one's moments to look at.
/// </summary>
sealed class FightPictures : IMeasurement
{
    private const float Frame = 1 / 30f;

    private readonly List<double> frames = [];
    private readonly SortedDictionary<Moment, SKImage> strip = [];
    private Window window = null!;
    private TestGame game = null!;

    private enum Moment
    {
        Encounter,
        Start,
        Aim,
        Hit,
        Struck,
        Unhurt,
        Victory,
    }

    public void Measure(Window window, Report report)
    {
        this.window = window;
        string folder = Directory.CreateTempSubdirectory("fights").FullName;
        double empty = Report.EmptyFrame(window);
        (ItemType Weapon, EnemyId Creature, PoiType Kind)[] fights =
        [
            (ItemType.Sword, EnemyId.ForestWolf, PoiType.Enemy),
            (ItemType.Bow, EnemyId.FrostGoblin, PoiType.Rescue),
            (ItemType.Staff, EnemyId.AngryCrocodile, PoiType.Enemy),
        ];
        foreach (var (weapon, creature, kind) in fights)
        {
            using (game = new TestGame(window: window))
                Play(weapon, creature, kind);
            report.Row($"{weapon} against {creature}, a frame", frames.Order().ElementAt(frames.Count / 2), "an empty frame", empty);
            Strip.Save([.. strip.Values], Path.Combine(folder, $"{weapon}.png"));
            strip.Clear();
            frames.Clear();
        }
        report.Note($"their pictures are in {folder}");
    }

    private void Play(ItemType weapon, EnemyId creature, PoiType kind)
    {
        var (hub, battle) = (game.gameController, game.Battle);
        game.SkipTutorials();
        hub.inventoryController.TryEquipWeaponTier(weapon, 1);
        if (weapon == ItemType.Sword)
            hub.inventoryController.EquipOffhandPiece(hub.inventoryController.Add(ItemId.Tier1Shield, 1)!);
        var encounter = ResourcesUtil.LoadGUI<EnemyEncounterStartVC>(hub);
        encounter.Setup(game.PointOf(kind, hub.enemyController.GetEnemyConfig(creature)));
        hub.navigationController.PresentViewController(encounter);
        Until(() => battle.battleControllerScene.IsReady);
        Take(Moment.Encounter, after: .5f);
        encounter.OnStartButtonPressed();
        Until(() => battle.allowedToFight);
        Take(Moment.Start, after: .4f);

        // One blow in ten fails to hurt: both sides are kept on their feet until it has come.
        while (!battle.HasEnded)
        {
            if (!strip.ContainsKey(Moment.Unhurt))
                (game.Health, battle.currentBattleEnemy.enemyHealthRemaining) = (36, battle.currentBattleEnemy.enemyHealthStart);
            battle.criticalCount = 0;
            PlayRound(battle);
        }
        Take(Moment.Victory, after: 2.6f);
    }

    private void PlayRound(BattleController battle)
    {
        float enemyHealth = battle.currentBattleEnemy.enemyHealthRemaining;
        int health = game.Health;
        game.PressField();
        Until(() => battle.IsAiming && battle.progressInCycle > .7f);
        Take(Moment.Aim, after: 0);
        Until(() => battle.progressInCycle > .9f);
        game.ReleaseField();
        Until(() => battle.currentBattleEnemy.enemyHealthRemaining < enemyHealth);
        Take(Moment.Hit, after: .12f);
        if (battle.HasEnded)
            return;

        Until(() => ((EnemyBattleHud)battle.battleControllerHud.enemyPanels.Children[0]).isHiden);
        Pass(.7f);
        Take(game.Health < health ? Moment.Struck : Moment.Unhurt, after: 0);
        Until(() => battle.allowedToFight);
    }

    private void Take(Moment moment, float after)
    {
        Pass(after);
        if (strip.ContainsKey(moment))
            return;
        game.Loop.Draw(window.Picture, 0);
        strip[moment] = window.Picture.Read();
    }

    private void Pass(float seconds)
    {
        if (seconds > 0)
            Until(() => (seconds -= Frame) <= 0);
    }

    /// <summary>Rounds that only wait for luck are not drawn.</summary>
    private void Until(Func<bool> isTrue)
    {
        do
        {
            if (strip.ContainsKey(Moment.Struck) && !strip.ContainsKey(Moment.Unhurt))
                game.Scene.Step(seconds: Frame);
            else
                frames.Add(Report.Frame(window, DrawFrame, times: 1));
        } while (!isTrue());
    }

    private void DrawFrame()
    {
        game.Loop.Advance(Frame);
        game.Loop.Draw(window.Picture, Frame);
    }
}
