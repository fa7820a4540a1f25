using Vornhollow.Arena;
using Vornhollow.Figures;

namespace Vornhollow.Game;

// What is seen of the party in a boss fight. Each bot has a blow of his own, beside that of the player or the boss.
public sealed partial class BattleControllerScene
{
    private readonly Dictionary<BotRecord, Fighter> otherPlayerCharacters = [];
    private readonly Dictionary<BotRecord, Blow> botBlows = [];

    /// <summary>Where the sign of his bonus stands.</summary>
    public Vector3 GetHead(BotRecord bot) => otherPlayerCharacters.GetValueOrDefault(bot)?.Head ?? default;

    /// <summary>Answers the wait until the blow lands.</summary>
    public Wait StrikeWithBot(BotRecord bot, BattleEnemy boss)
    {
        if (!otherPlayerCharacters.TryGetValue(bot, out var helper))
            return Wait.Seconds(Motions.Impact(Motion.Attack1));

        var gear = bot.GetGear();
        var weapon = (gear.MainHand ?? gear.OffHand) is { } held ? WeaponOf(held.itemType) : Weapon.None;
        var underWay = botBlows[bot] = stage!.Attack(helper, opponents[boss], weapon);
        return Wait.Until(() => underWay.HasLanded || !isShown);
    }

    public void ShowBotHit(BotRecord bot, BattleEnemy boss, int damage)
    {
        if (!botBlows.Remove(bot, out var landed))
            return;
        if (!boss.IsDead)
        {
            stage!.HitLightly(landed, damage);
            return;
        }
        stage!.Hit(landed, damage, isDefeat: true);
        Cry(boss, CryMood.Dying);
    }

    public void ShowPartyStruck(BattleEnemy boss)
    {
        stage?.Quake(opponents[boss]);
        foreach (var (bot, helper) in otherPlayerCharacters)
            if (!bot.IsFighting && !helper.IsDown)
                stage!.Fall(helper);
    }

    /// <param name="bot">None for the player.</param>
    public void ShowPartyAbility(BotRecord? bot, bool heals) =>
        stage?.Inspire(bot == null ? hero : otherPlayerCharacters[bot], bot == null ? HeroClass : HeroClassOf(bot.Class), heals);

    private void SpawnParty(BattleStage shown, Cast fight)
    {
        foreach (var (index, actor) in fight.Party.Index())
            otherPlayerCharacters[fight.Fight.botConfigs[index]] = shown.Enter(actor, Role.Helper, index);
    }
}
