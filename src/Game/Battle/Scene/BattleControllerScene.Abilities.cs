using Vornhollow.Arena;

namespace Vornhollow.Game;

// What is seen of the abilities of the hero's class.
public sealed partial class BattleControllerScene
{
    private HeroClass HeroClass => HeroClassOf(gameController.abilityController.classType);

    private static HeroClass HeroClassOf(ClassType classType) =>
        classType switch
        {
            ClassType.Archer => HeroClass.Archer,
            ClassType.Mage => HeroClass.Mage,
            _ => HeroClass.Warrior,
        };

    /// <summary>Where an opponent is marked while the player picks.</summary>
    public Vector3 GetHeart(BattleEnemy enemy) => opponents.GetValueOrDefault(enemy)?.Heart ?? default;

    /// <summary>Answers the wait until the hero is ready to use it.</summary>
    public Wait SummonPower()
    {
        stage?.Summon(hero, HeroClass);
        return Wait.Seconds(BattleStage.SummonSeconds);
    }

    public void PlayHealAbilityEffect() => stage?.Mend(hero, HeroClass);

    public void PlayAttack2Effect()
    {
        blow = null;
        stage?.Storm(hero, HeroClass);
    }

    public void ShowFlinch(BattleEnemy target) => stage?.Flinch(opponents[target]);

    public void ShowStormHit(BattleEnemy target, int damage)
    {
        stage?.HitByStorm(hero, opponents[target], damage, target.IsDead);
        Cry(target, target.IsDead ? CryMood.Dying : CryMood.Hurt);
    }
}
