using SkiaSharp;
using static Vornhollow.Game.Tests.TestGame;

namespace Vornhollow.Game.Tests;

public class FightPictureTests : GameFixture
{
    private int taken;

    private BattleController Battle => game.Battle;
    private string Folder => game.Host.CacheFolder("screenshots");
    private int Files => Directory.Exists(Folder) ? Directory.GetFiles(Folder).Length : 0;

    [SetUp]
    public void Start()
    {
        taken = 0;
        game.gameController.screenshotScript.StandIn = (width, height) =>
        {
            taken++;
            return SKImage.Create(new SKImageInfo(width, height));
        };
    }

    [Test]
    public void AFightKeepsItsStartOneCriticalAndItsEndUntilTheNextBegins()
    {
        game.StartFight(Creature(health: 100));
        for (int i = 0; i < 3; i++)
        {
            Battle.StartPlayerAttack(1, PlayerAttackType.Regular);
            game.AwaitTurn();
        }
        game.Scene.StepUntil(() => Battle.screenshotExplosion != null);
        Battle.Win();
        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        Assert.That(new[] { Battle.screenshotStart, Battle.screenshotEnd }, Is.All.Not.Null);
        Assert.That((taken, Files), Is.EqualTo((3, 3)));

        game.gameController.navigationController.PopAllViewController();
        game.StartFight(Creature());
        game.Scene.StepUntil(() => Battle.screenshotStart != null);
        Assert.That((Battle.screenshotEnd, Files), Is.EqualTo(((ShareableScreenshot?)null, 1)));
    }

    [Test]
    public void ACriticalBlowIsPicturedAfterItsFlashWhileItIsStillSeen()
    {
        game.StartFight(Creature(health: 100));
        var target = Battle.currentBattleEnemy;
        Battle.StartPlayerAttack(1, PlayerAttackType.Regular);
        game.Scene.StepUntil(() => target.enemyHealthRemaining < target.enemyHealthStart);
        double landed = game.Scene.Clock.GameTime;
        game.Scene.StepUntil(() => taken == 2);
        Assert.That(game.Scene.Clock.GameTime - landed, Is.InRange(.2, .4));
    }

    [Test]
    public void OnlyTheLastStageIsPicturedAndNoCriticalAfterItsEnd()
    {
        game.StartFight(BattleSetup.Raid(game.PointOf(PoiType.EnemySettlement), [Creature(.01f, 0), Creature(.01f, 0)]));
        Battle.StartPlayerAttack(1, PlayerAttackType.Regular);
        game.Scene.StepUntil(() => Battle.Fight.stageIdx == 1);
        Assert.That(taken, Is.Zero);
        game.AwaitTurn();
        Battle.StartPlayerAttack(1, PlayerAttackType.Regular);
        game.Scene.StepUntil(() => game.TopScreen is RewardsVC);
        Assert.That((taken, Battle.screenshotExplosion), Is.EqualTo((2, (ShareableScreenshot?)null)));
    }

    [Test]
    public void ARaidLostAtItsFirstGuardStillHasAPictureToShare()
    {
        game.StartFight(BattleSetup.Raid(game.PointOf(PoiType.EnemySettlement), [Creature(health: 100, damage: 100), Creature()]));
        game.FinishFight(holdSeconds: .3); // no critical, which would have a picture of its own
        Assert.That((taken, Battle.screenshotStart != null), Is.EqualTo((1, true)));
    }

    [Test]
    public void APictureThatCannotBeStoredDoesNotHoldTheFightUp()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Folder)!);
        File.WriteAllText(Folder, "in the way");
        game.StartFight(Creature(health: .01f));
        game.FinishFight();
        Assert.That((game.TopScreen is RewardsVC, Battle.screenshotEnd), Is.EqualTo((true, (ShareableScreenshot?)null)));
    }
}
