using SkiaSharp;
using Vornhollow.Game;
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>The four abilities of each class on a shipwreck, really drawn: what the area attack costs, and a strip of them to look at.</summary>
sealed class AbilityPictures : IMeasurement
{
    private const float Frame = 1 / 30f;

    private readonly List<SKImage> strip = [];
    private Window window = null!;
    private TestGame game = null!;

    public void Measure(Window window, Report report)
    {
        this.window = window;
        string folder = Directory.CreateTempSubdirectory("abilities").FullName;
        foreach (
            var (classType, weapon) in new[]
            {
                (ClassType.Warrior, ItemType.Sword),
                (ClassType.Archer, ItemType.Bow),
                (ClassType.Mage, ItemType.Staff),
            }
        )
        {
            using (game = new TestGame(window: window))
            {
                game.Learn(classType, level: 1);
                game.gameController.inventoryController.TryEquipWeaponTier(weapon, 1);
                StartWreck();
                var (storm, plain) = Play();
                report.Row($"a frame of the {classType}'s area attack", storm, "a plain frame", plain);
            }
            Strip.Save(strip, Path.Combine(folder, $"{classType}.png"));
        }
        report.Note($"their pictures are in {folder}");
    }

    private void StartWreck()
    {
        game.SkipTutorials();
        List<EnemyConfig> crew = [TestGame.Creature(30, id: EnemyId.AngryCrocodile), TestGame.Creature(30, id: EnemyId.Crab)];
        game.gameController.SwitchToFightMode(new BattleSetup(BattleKind.Ship, game.PointOf(PoiType.Ship), crew, 1));
        while (!game.Battle.allowedToFight)
            Draw(Frame);
    }

    /// <returns>The middle frame of the area attack and of the seconds before and after it, in milliseconds.</returns>
    private (double Storm, double Plain) Play()
    {
        var abilities = game.gameController.abilityController.GetUnlockedActiveAbilitiesForCurrentClass(forBossBattle: false);
        var (first, area, heal, third) = (abilities[0], abilities[1], abilities[2], abilities[3]);
        StrikeWith(first);
        StrikeWith(third);

        var plain = Draw(1.2f);
        Begin(area);
        Draw(.5f);
        List<double> storm = [];
        for (int moment = 0; moment < 3; moment++)
        {
            storm.AddRange(Draw(.33f));
            Take();
        }
        AwaitTurn();
        plain.AddRange(Draw(1.2f));

        Begin(heal);
        Draw(.6f);
        Take();
        return (storm.Order().ElementAt(storm.Count / 2), plain.Order().ElementAt(plain.Count / 2));
    }

    private void StrikeWith(Ability ability)
    {
        var target = game.Battle.battleEnemies[1];
        float health = target.enemyHealthRemaining;
        Begin(ability);
        game.Battle.OnGroupBattleEnemyPicked(target);
        while (target.enemyHealthRemaining == health)
            Draw(Frame);
        Draw(.2f);
        Take();
        AwaitTurn();
    }

    private void Begin(Ability ability)
    {
        game.Health = 20;
        game.Mana = ability.GetCurrentManaCost();
        game.Battle.OnAbilityButtonPressed(ability.abilityType);
    }

    /// <summary>Until the banner of the turn has gone.</summary>
    private void AwaitTurn()
    {
        while (!game.Battle.allowedToFight)
            game.Loop.Advance(Frame);
        Draw(1.1f);
    }

    private List<double> Draw(float seconds) =>
        [.. Enumerable.Range(0, (int)MathF.Round(seconds / Frame)).Select(_ => Report.Frame(window, DrawFrame, times: 1))];

    private void DrawFrame()
    {
        game.Loop.Advance(Frame);
        game.Loop.Draw(window.Picture, Frame);
    }

    private void Take()
    {
        game.Loop.Draw(window.Picture, 0);
        strip.Add(window.Picture.Read());
    }
}
