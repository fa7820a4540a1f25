namespace Vornhollow.Game;

// How much health and mana the hero can hold. In a fight the companion's appearance may raise both.
public partial class WalletController
{
    private const int CapAtLevelZero = 38,
        CapPerLevel = 2;

    private float healthAppearanceMultiplier = 1,
        manaAppearanceMultiplier = 1;
    private int baseHealthCap,
        baseManaCap;

    public void RefreshAppearanceCaps()
    {
        if (GetCurrency(Currency.EnergyId) is not { } health || GetCurrency(Currency.ManaId) is not { } mana)
            return;

        var (inventory, skills, abilities) = (
            gameController.inventoryController,
            gameController.skillController,
            gameController.abilityController
        );
        var race = gameController.characterController.characterRace;
        var bonus = gameController.battleController.ActiveAppearanceBonus;
        int fromLevel = CapAtLevelZero + CapPerLevel * gameController.progressController.level.GetValue();

        baseHealthCap =
            fromLevel
            + inventory.GetHealthFromPerks()
            + skills.GetAdditionalHealthFromStamina()
            + abilities.GetAdditionalHealthFromAbility()
            + skills.GetAdditionalHealthFromRace(skills.GetRaceSkillBonus(race, SkillType.Stamina));
        if (ApplyAppearanceCap(health, baseHealthCap, bonus.Health, ref healthAppearanceMultiplier))
            gameController.hudVC.OnMaxEnergyAmountUpdated();

        baseManaCap =
            fromLevel
            + inventory.GetManaFromPerks()
            + skills.GetAdditionalManaFromWisdom()
            + abilities.GetAdditionalManaFromAbility()
            + skills.GetAdditionalManaFromRace(skills.GetRaceSkillBonus(race, SkillType.Wisdom));
        if (ApplyAppearanceCap(mana, baseManaCap, bonus.Mana, ref manaAppearanceMultiplier))
            gameController.hudVC.OnMaxManaAmountUpdated();
    }

    /// <summary>A new hero begins unhurt, also one whose folk can bear more than others.</summary>
    public void FillHealthAndMana()
    {
        RefreshAppearanceCaps();
        foreach (int id in new[] { Currency.EnergyId, Currency.ManaId })
            if (GetCurrency(id) is { } bar && bar.balance.GetValue() < bar.maxBalance)
                Add(id, bar.maxBalance - bar.balance.GetValue(), isEarned: false);
    }

    /// <summary>
    /// The balance keeps its share of the maximum when the multiplier changes, and stays as it is when only the base does.
    /// </summary>
    /// <returns>Whether the maximum has moved.</returns>
    private static bool ApplyAppearanceCap(Currency currency, int baseCap, float multiplier, ref float previous)
    {
        int cap = CompanionAppearanceBonus.ApplyIncrease(baseCap, multiplier),
            before = currency.maxBalance;
        bool hasMultiplierChanged = Math.Abs(multiplier - previous) > 1e-6f * Math.Max(multiplier, previous);
        if (hasMultiplierChanged && before > 0)
            currency.balance = new SafeInt(Math.Min(cap, GetBalanceScaledTo(cap, currency)));
        currency.maxBalance = cap;
        previous = multiplier;
        return cap != before;
    }

    private static int GetBalanceScaledTo(int cap, Currency currency) =>
        (int)Math.Round((double)cap * currency.balance.GetValue() / currency.maxBalance);

    /// <summary>A fight is not saved, so neither is what it added to the bars.</summary>
    private CurrencySaveData ToRecord(Currency currency)
    {
        var record = new CurrencySaveData
        {
            id = currency.id,
            balance = currency.balance.GetValue(),
            maxBalance = currency.maxBalance,
            regenStartTime = currency.regenStartTime,
        };
        var (multiplier, baseCap) = currency.id switch
        {
            Currency.EnergyId => (healthAppearanceMultiplier, baseHealthCap),
            Currency.ManaId => (manaAppearanceMultiplier, baseManaCap),
            _ => (1, 0),
        };
        if (multiplier > 1 && baseCap > 0 && currency.maxBalance > 0)
            (record.balance, record.maxBalance) = (GetBalanceScaledTo(baseCap, currency), baseCap);
        return record;
    }
}
