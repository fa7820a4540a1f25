namespace Vornhollow.Game;

/// <summary>One of the hero's values and where it comes from.</summary>
public sealed record AccountStat(string Icon, string Title, string Amount)
{
    public List<AccountBonus> Bonuses { get; } = [];
}

public readonly record struct AccountBonus(string Title, string Amount, bool IsFromRace = false);

/// <summary>The hero in numbers: damage, accuracy, armour, health, mana, reach and speed.</summary>
public sealed class AccountOverview(GameController gameController)
{
    private const float GainPerSkillLevel = .05f;

    private readonly InventoryController inventory = gameController.inventoryController;
    private readonly SkillController skills = gameController.skillController;
    private readonly AbilityController abilities = gameController.abilityController;
    private readonly List<AccountStat> stats = [];
    private Func<int, string> format = Plain;

    public static string GetExperienceLine(ProgressController progress)
    {
        int level = progress.level.GetValue();
        if (level >= progress.GetMaxLevel())
            return Texts.Get("Account/OverviewXpMaxReached");
        int missing = Math.Max(0, progress.GetCurrentLevel().experienceRequired - progress.experience.GetValue());
        return Texts.Get("Account/OverviewXpRequired", Plain(missing), Plain(level + 1));
    }

    public List<AccountStat> GetStats()
    {
        stats.Clear();
        var main = inventory.GetEquipedLeftHandedItem();
        if (main != null)
            AddDamage(main, isHalved: false);
        if (inventory.GetEquipedRightHandedItem() is { } second && InventoryController.IsWeapon(second.itemType))
            AddDamage(second, isHalved: main != null && second.itemType is not (ItemType.Quiver or ItemType.Book));

        Begin(SpritePath.Icon("bullseye", "#FFB0A0", "ruby"), Term("Accuracy"), skills.GetAccuracy(), Percent);
        AddRace(skills.GetAdditionalAccuracyFromRace(RaceBonus(SkillType.Accuracy)));
        Add(Term("ArmorBonus"), inventory.GetAccuracyFromPerks());
        Add(Term("AccuracySkillBonus"), skills.GetAdditionalAccuracyFromAccuracySkill());
        Add(Term("AbilityBonus"), abilities.GetAdditionalAccuracyFromAbility());

        AddArmour(AttackType.Melee, "breastplate", "PhysicalArmor");
        AddArmour(AttackType.Piercing, "arrows-shield", "PiercingArmor");
        AddArmour(AttackType.Magic, "magic-shield", "MagicArmor");

        BeginMaximum(Currency.EnergyId, "MaxHealth");
        AddRace(skills.GetAdditionalHealthFromRace(RaceBonus(SkillType.Stamina)));
        Add(Term("ArmorBonus"), inventory.GetHealthFromPerks());
        Add(Term("StaminaBonus"), skills.GetAdditionalHealthFromStamina());
        Add(Term("AbilityBonus"), abilities.GetAdditionalHealthFromAbility());

        BeginMaximum(Currency.ManaId, "MaxMana");
        AddRace(skills.GetAdditionalManaFromRace(RaceBonus(SkillType.Wisdom)));
        Add(Term("ArmorBonus"), inventory.GetManaFromPerks());
        Add(Term("WisdomBonus"), skills.GetAdditionalManaFromWisdom());
        Add(Term("AbilityBonus"), abilities.GetAdditionalManaFromAbility());

        AddReach();
        AddMovement();
        return [.. stats];
    }

    private static string Term(string name) => Texts.Get("Account/Overview" + name);

    private static string Plain(int amount) => NumUtil.Format(amount);

    private static string Percent(int amount) => NumUtil.WithPercentSign(Plain(amount));

    private static int Half(int amount) => (int)MathF.Round(amount / 2f);

    private int RaceBonus(SkillType skill) => skills.GetRaceSkillBonus(gameController.characterController.characterRace, skill);

    private void AddDamage(Item weapon, bool isHalved)
    {
        var (skill, skillTerm, symbol) =
            InventoryController.IsMeleeWeapon(weapon.itemType) ? (SkillType.Strength, "StrenghtBonus", "broadsword")
            : InventoryController.IsRangedWeapon(weapon.itemType) ? (SkillType.Dexterity, "DexterityBonus", "high-shot")
            : (SkillType.SpellPower, "SpellpowerBonus", "wizard-staff");
        var perk = weapon.perks.FirstOrDefault();
        int power = weapon.GetTotalItemPower(),
            fromPerk = (int)(perk?.delta ?? 0);
        float gain = GainPerSkillLevel * power;
        int fromSkill = (int)(gain * (skills.GetSkillLevel(skill) - 1)),
            fromRace = skill == SkillType.SpellPower ? 0 : (int)(gain * RaceBonus(skill));
        int total = power + fromPerk + fromRace + fromSkill;
        if (isHalved)
        {
            // The skill's line takes up the rounding, so that the lines still agree with their sum.
            total = Half(total);
            fromRace = Half(fromRace);
            fromSkill = total - Half(power + fromPerk) - fromRace;
            fromPerk = Half(fromPerk);
        }

        string damageType = inventory.GetDamageType(weapon.itemType);
        string title =
            StringUtil.Capitalize(Texts.Get("Account/OverviewDamageForType", damageType)) + (isHalved ? $" ({Percent(50)})" : "");
        Begin(SpritePath.Icon(symbol, "gold", "goldDark"), title, total, Plain);
        string? perkTitle = perk?.type switch
        {
            ItemPerkType.ExtraDamage => Texts.Get("Account/OverviewWeaponTypeBonus", damageType),
            ItemPerkType.ExtraFireDamage => Term("FireDamage"),
            ItemPerkType.ExtraIceDamage => Term("IceDamage"),
            ItemPerkType.ExtraLightningDamage => Term("LightningDamage"),
            ItemPerkType.ExtraExplosiveDamage => Term("ExplosiveDamage"),
            _ => null,
        };
        if (perkTitle != null)
            Add(perkTitle, fromPerk);
        AddRace(fromRace);
        Add(Term(skillTerm), fromSkill);
    }

    private void AddArmour(AttackType against, string symbol, string term)
    {
        int worn = inventory.GetEquipedArmorPower(includePerks: true, against),
            fromAbilities = abilities.GetAdditionalArmorFromAbility();
        Begin(SpritePath.Icon(symbol, "#E0EEFA", "#8AA8C8"), Term(term), worn + fromAbilities, Plain);
        Add(Term("ArmorBonus"), worn - inventory.GetEquipedArmorPower(includePerks: false, against));
        Add(Term("AbilityBonus"), fromAbilities);
    }

    private void BeginMaximum(int currencyId, string term)
    {
        var currency = gameController.walletController.GetCurrency(currencyId);
        Begin(currency?.icon ?? "", Term(term), currency?.maxBalance ?? 0, Plain);
    }

    private void AddReach()
    {
        skills.RecalculateInteractionRange();
        int reach = skills.GetEnemyInteractionRange(),
            shelter = skills.GetInteractionRangeShelterBonus();
        int race = skills.GetAdditionalVisionFromRace(RaceBonus(SkillType.Vision)),
            mount = gameController.horseController.GetCurrentSightBonus();
        int torch = gameController.progressController.GetCurrentInteractionRangeBonusAmount();
        int companion = gameController.enemyCollectController.GetTotalVisionBonus();

        Begin(
            SpritePath.Icon("spyglass", "gold", "goldDark"),
            Term("InteractionRange"),
            reach,
            metres => NumUtil.FormatDistance(metres, gameController)
        );
        AddRace(race);
        Add(Term("VisionBonus"), reach - skills.GetEnemyInteractionRangeBase() - shelter - race - mount - torch - companion);
        Add(Term("HorseBonus"), mount);
        Add(Term("ShelterBonus"), shelter);
        Add(Texts.Get("Items/Id5030"), torch);
        Add(Term("CompanionBonus"), companion);
    }

    private void AddMovement()
    {
        var time = gameController.walletController.GetCurrency(Currency.MovementId);
        Begin(time?.icon ?? "", Term("MovementTime"), time?.balance.GetValue() ?? 0, seconds => NumUtil.FormatRemainingTime(seconds));

        int faster = (int)MathF.Round(100 * gameController.horseController.GetCurrentMovementBonus());
        Begin(SpritePath.Icon("sprint", "#B8F5C4", "emerald"), Term("MovementSpeed"), 100 + faster, Percent);
        Add(Term("HorseBonus"), faster);
    }

    /// <param name="unit">Writes the amount, and those of the bonuses that follow.</param>
    private void Begin(string icon, string title, int amount, Func<int, string> unit)
    {
        format = unit;
        stats.Add(new AccountStat(icon, title, format(amount)));
    }

    private void AddRace(int amount) => Add(Texts.Get("Account/RaceBonusTitle"), amount, isFromRace: true);

    private void Add(string title, int amount, bool isFromRace = false)
    {
        if (amount > 0)
            stats[^1].Bonuses.Add(new AccountBonus(title, "+" + format(amount), isFromRace));
    }
}
