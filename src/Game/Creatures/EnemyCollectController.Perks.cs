using static Vornhollow.Game.CompanionProgression;

namespace Vornhollow.Game;

// What the open perk slots are worth in fights and on the map. A level of -1 means the level the species has now.
public partial class EnemyCollectController
{
    private const int OwnLevel = -1,
        MostCompanionDamage = 10000;

    private int CompanionRarity => RarityOf(companionEnemyConfigId);

    /// <summary>How many open slots of the active companion hold the perk.</summary>
    public int GetCompanionPerkCount(CompanionPerkId perkId) => GetCompanionPerkCount(perkId, companionEnemyConfigId);

    public int GetCompanionPerkCount(CompanionPerkId perkId, EnemyId id, int level = OwnLevel)
    {
        if (GetCompanionEnemyConfig(id) is not { } config || !IsUnlocked(id))
            return 0;

        int rarity = RarityOf(id),
            copies = 0;
        level = LevelOr(id, level);
        for (int slot = 0; slot < config.companionPerks.Count; slot++)
            if (config.companionPerks[slot] == perkId && SlotUnlocked(rarity, level, slot))
                copies++;
        return copies;
    }

    public bool IsCompanionPerkUnlocked(CompanionPerkId perkId) => GetCompanionPerkCount(perkId) > 0;

    public bool IsCompanionPerkUnlocked(EnemyId id, int slot) => IsUnlocked(id) && SlotUnlocked(RarityOf(id), GetLevel(id), slot);

    public bool HasUnlockedPerk(EnemyId id, CompanionPerkId perkId) => GetCompanionPerkCount(perkId, id) > 0;

    public int GetAttackDamage(EnemyId id, int level = OwnLevel) => Attack(RarityOf(id), LevelOr(id, level), chain: false);

    public int GetChainAttackDamage(EnemyId id, int level = OwnLevel) => Attack(RarityOf(id), LevelOr(id, level), chain: true);

    public int GetHealthRestoreAmount(EnemyId id, int level = OwnLevel) => Restore(RarityOf(id), LevelOr(id, level), mana: false);

    public int GetManaRestoreAmount(EnemyId id, int level = OwnLevel) => Restore(RarityOf(id), LevelOr(id, level), mana: true);

    public int GetManaBudget(EnemyId id, int level = OwnLevel) =>
        ManaBudget(RarityOf(id), LevelOr(id, level), GetCompanionPerkCount(CompanionPerkId.RestoreMana, id, level));

    public int GetBattleCharges(CompanionPerkId perkId) =>
        perkId == CompanionPerkId.Stun ? StunCharges(GetCompanionPerkCount(perkId)) : GetCompanionPerkCount(perkId);

    public float GetStunChance(EnemyId id, int level = OwnLevel) => (float)Stun(RarityOf(id), LevelOr(id, level));

    public float GetCriticalChance(EnemyId id, int level, int copies) => (float)Critical(RarityOf(id), LevelOr(id, level), copies);

    public float GetTotalCriticalChance() =>
        GetCriticalChance(companionEnemyConfigId, OwnLevel, GetCompanionPerkCount(CompanionPerkId.Critical));

    /// <summary>The share of a hit that the shield lets through.</summary>
    public float GetShieldMultiplier(EnemyId id, int level = OwnLevel) => (float)(1 - ShieldReduction(RarityOf(id), LevelOr(id, level)));

    public float GetShieldMultiplier() => GetShieldMultiplier(companionEnemyConfigId);

    public float GetLuckMultiplier(EnemyId id, int level, int copies) => id < 0 ? 1 : (float)Luck(RarityOf(id), LevelOr(id, level), copies);

    public float GetTotalLuckMultiplier() =>
        GetLuckMultiplier(companionEnemyConfigId, OwnLevel, GetCompanionPerkCount(CompanionPerkId.Scavenger));

    public float GetTotalFinisherDamageMultiplier() => (float)CompanionFinisher();

    /// <param name="criticalRoll">From 0 up to, but not including, 1.</param>
    public int GetCompanionAttackDamage(CompanionPerkId perkId, bool isUnderworld, bool isTargetDamaged, float criticalRoll)
    {
        int rarity = CompanionRarity,
            level = GetCompanionLevel();
        int attack = Attack(rarity, level, chain: perkId == CompanionPerkId.ChainAttack);
        decimal damage = attack;

        if (IsCompanionPerkUnlocked(isUnderworld ? CompanionPerkId.Light : CompanionPerkId.Dark))
            damage += Extra(ElementalPower(rarity, level));
        if (criticalRoll < GetTotalCriticalChance())
            damage += Extra(CriticalMultiplier(rarity, GetCompanionPerkCount(CompanionPerkId.Critical)));
        if (isTargetDamaged)
            damage += Extra(CompanionFinisher());
        return (int)Math.Min(damage, MostCompanionDamage);

        decimal Extra(decimal multiplier) => Math.Truncate(attack * (multiplier - 1));
    }

    public decimal GetGatheringBonus(CompanionPerkId perkId) => Gathering(CompanionRarity, GetCompanionPerkCount(perkId));

    /// <summary>The extra finds of one gathering: 3.8 on average means three, and a fourth in 80 of 100 cases.</summary>
    public int RollGatheringBonus(PoiType type)
    {
        decimal bonus = type switch
        {
            PoiType.MiningResource or PoiType.TreeResource or PoiType.SettlementRockMine or PoiType.SettlementLumberField =>
                GetGatheringBonus(CompanionPerkId.MineExpert),
            PoiType.NaturalResource or PoiType.HuntingResource or PoiType.SettlementFarmField or PoiType.SettlementHuntingCabin =>
                GetGatheringBonus(CompanionPerkId.NatureExpert),
            PoiType.WaterResource or PoiType.SettlementWaterSpot => GetGatheringBonus(CompanionPerkId.FishExpert),
            _ => 0,
        };
        int whole = (int)bonus,
            percent = (int)((bonus - whole) * 100);
        return percent > 0 && RandomUtil.Next(100) < percent ? whole + 1 : whole;
    }

    public int GetTotalVisionBonus() => Vision(CompanionRarity, GetCompanionPerkCount(CompanionPerkId.Vision));

    private decimal CompanionFinisher() => Finisher(CompanionRarity, GetCompanionLevel(), GetCompanionPerkCount(CompanionPerkId.Finisher));

    private int LevelOr(EnemyId id, int level) => level >= 0 ? level : GetLevel(id);
}
