using Vornhollow.Arena;
using Vornhollow.Figures;

namespace Vornhollow.Game;

// What is seen of the companion's perks.
public sealed partial class BattleControllerScene
{
    private readonly Dictionary<BattleEnemy, Blow> companionBlows = [];
    private Fighter? companion;

    /// <summary>It heals, shields or stuns from where it stands.</summary>
    public void ShowCompanionAtWork() => companion?.Actor.Play(Motion.Attack2);

    /// <summary>Answers the wait until every blow has landed. A chain is lightning, whoever casts it.</summary>
    public Wait StrikeWithCompanion(List<BattleEnemy> targets, bool isChain)
    {
        motion = Motion.Attack1;
        if (stage == null || companion == null)
            return BlowLands;

        var creature = gameController.enemyCollectController.GetCompanionEnemyConfig()!;
        var (weapon, element) = isChain ? (Weapon.Wand, Element.Lightning) : (WeaponOf(creature), Element.None);
        companionBlows.Clear();
        foreach (var target in targets)
            companionBlows[target] = blow = stage.Attack(companion, opponents[target], weapon, Grade.Great, element);
        creature.Cry(gameController, companion.Actor, CryMood.Attacking);
        return Wait.Until(() => companionBlows.Values.All(underWay => underWay.HasLanded));
    }

    public void ShowCompanionHit(BattleEnemy target, int damage)
    {
        if (!companionBlows.Remove(target, out var landed))
            return;
        stage!.Hit(landed, damage, target.IsDead);
        Cry(target, target.IsDead ? CryMood.Dying : CryMood.Hurt);
    }
}
