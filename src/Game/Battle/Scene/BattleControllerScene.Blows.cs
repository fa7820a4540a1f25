using Vornhollow.Arena;
using Vornhollow.Figures;

namespace Vornhollow.Game;

// Aiming, striking, and what is seen of the outcome.
public sealed partial class BattleControllerScene
{
    private Blow? blow;
    private Motion motion;

    /// <summary>Until the attacker stands ready again.</summary>
    public Wait BlowIsOver =>
        blow is { } underWay ? Wait.Until(() => underWay.IsOver) : Wait.Seconds(Motions.Length(motion) - Motions.Impact(motion));

    private Wait BlowLands => blow is { } underWay ? Wait.Until(() => underWay.HasLanded) : Wait.Seconds(Motions.Impact(motion));

    private Weapon HeroWeapon => WeaponOf(Battle.equipedWeapons.MainType);

    private Element HeroElement =>
        Battle.equipedWeapons.MainPerk switch
        {
            ItemPerkType.ExtraFireDamage => Element.Fire,
            ItemPerkType.ExtraIceDamage => Element.Ice,
            ItemPerkType.ExtraLightningDamage => Element.Lightning,
            ItemPerkType.ExtraExplosiveDamage => Element.Explosive,
            _ => Element.None,
        };

    public void Aim(BattleEnemy target) => stage?.Aim(opponents[target], HeroWeapon);

    public void ShowTiming(float value) => stage?.Timing.Value = value;

    public void CloseTiming() => stage?.Timing.Close();

    /// <summary>Answers the wait until the blow lands.</summary>
    public Wait StrikeEnemy(BattleEnemy target, Grade grade, PlayerAttackType type)
    {
        motion = type == PlayerAttackType.AbilityAttack1 || grade == Grade.Critical3 ? Motion.Attack2 : Motion.Attack1;
        if (stage == null)
            return BlowLands;

        if (type == PlayerAttackType.Regular)
            stage.Show(grade);
        else
            stage.ZoomOut();
        hero.Pace = type == PlayerAttackType.AbilityAttack3 ? 2 : 1;
        blow = stage.Attack(hero, opponents[target], HeroWeapon, grade, HeroElement, isHeavy: motion == Motion.Attack2);
        if (type != PlayerAttackType.Regular)
            stage.Empower(blow, HeroClass, isGreat: type == PlayerAttackType.AbilityAttack3);
        return BlowLands;
    }

    public void ShowEnemyHit(BattleEnemy target, int damage, bool isDodged)
    {
        if (stage == null)
            return;

        hero.Pace = 1;
        if (isDodged && !target.IsDead)
            stage.Dodge(blow!, damage);
        else
        {
            stage.Hit(blow!, damage, target.IsDead);
            Cry(target, target.IsDead ? CryMood.Dying : CryMood.Hurt);
        }
    }

    /// <summary>Answers the wait until the blow lands.</summary>
    public Wait StrikePlayer(BattleEnemy attacker)
    {
        motion = EnemyConfig.attackAnimations[RandomUtil.Next(EnemyConfig.attackAnimations.Count)];
        blow = stage?.Attack(opponents[attacker], hero, WeaponOf(attacker), Grade.Great, isHeavy: motion == Motion.Attack2);
        Cry(attacker, CryMood.Attacking);
        return BlowLands;
    }

    public void ShowPlayerHit(int damage, bool isShielded, bool isDefeat)
    {
        if (isShielded && !isDefeat)
            stage?.Block(blow!, damage);
        else
            stage?.Hit(blow!, damage, isDefeat);
    }

    /// <summary>Whoever carries a shield catches the blow on it; the others lean out of its way.</summary>
    public void ShowPlayerMissed()
    {
        if (gameController.inventoryController.GetEquipedRightHandedItem()?.itemType == ItemType.Shield)
            stage?.Block(blow!);
        else
            stage?.Miss(blow!);
    }

    public void ShowEnemyHealed(BattleEnemy enemy, int amount)
    {
        if (amount > 0)
            stage?.Heal(opponents[enemy], amount);
    }

    public void ShowPlayerRestored(int amount, bool isMana) => stage?.Heal(hero, amount, isMana);

    public void ShowCondition(ConditionLook look)
    {
        var colour = Palette.Hex(look.color.TrimStart('#'));
        if (look.afflicts)
            stage?.Afflict(hero, colour);
        else
            stage?.Flash(colour);
    }

    public void ShowStunned(List<BattleEnemy> enemies)
    {
        foreach (var enemy in enemies.Where(enemy => !enemy.IsDead))
            stage?.Afflict(opponents[enemy], new Vector3(1, 0, 1));
    }

    private static Weapon WeaponOf(ItemType type) => Enum.Parse<Weapon>(type.ToString());

    private static Weapon WeaponOf(BattleEnemy enemy) =>
        enemy.enemyConfig is { } creature ? WeaponOf(creature) : WeaponOf(enemy.enemyPvpConfig!.StrikingWeapon);

    private static Weapon WeaponOf(EnemyConfig creature) =>
        Species.All[(int)creature.id].Grip switch
        {
            Grip.Bow => Weapon.Bow,
            Grip.Staff => Weapon.Staff,
            _ => creature.AttackType == AttackType.Magic ? Weapon.Wand : Weapon.None,
        };
}
