namespace Vornhollow.Game;

/// <summary>
/// A hero's skill levels, the points to raise them and their prices. Other players' heroes get one of their own, without a node.
/// </summary>
public partial class SkillController : Controller
{
    private static readonly int[] shortPrices = [3, 6, 9];
    private static readonly int[] middlePrices = [1, 2, 2, 3, 4, 4, 5, 6];
    private static readonly int[] longPrices = [1, 2, 2, 2, 3, 3, 4, 5, 6, 7, 8];
    private static readonly int[] shieldPrices = [1, 1, 1, 2, 2, 2, 3, 3, 3, 4, 4];

    private static readonly SkillType[] activeSkillTypes =
    [
        .. Enum.GetValues<SkillType>()
            .Except([
                SkillType.FoodCooking,
                SkillType.PotionAlchemy,
                SkillType.WeaponSmithing,
                SkillType.ArmorCrafting,
                SkillType.Tinkering,
            ]),
    ];

    public readonly string skillPointIcon = SpritePath.Icon("upgrade", "emerald", "emeraldDark");
    public readonly List<Skill> skills = Table.Load<Skill>("skills");
    public SafeInt skillPointsRemaining = new(0);

    /// <summary>The bag of another player whose skills these are; none for our own hero.</summary>
    public InventoryController? snapshotInventory;

    private InventoryController Inventory => snapshotInventory ?? gameController.inventoryController;

    public void LoadSaveGame(SkillControllerSaveData? data)
    {
        foreach (var skill in skills)
            skill.level = new SafeInt(1);
        skillPointsRemaining = new SafeInt(Math.Max(data?.skillPointsRemaining ?? 0, 0));
        foreach (var saved in data?.skills ?? [])
            if (saved != null && GetSkill((SkillType)saved.type) is { } skill)
                skill.level = new SafeInt(Math.Clamp(saved.level, 1, skill.maxLevel));
    }

    public void LoadDemoValues()
    {
        foreach (var skill in skills)
            skill.level = new SafeInt(RandomUtil.Range(2, 6));
        skillPointsRemaining = new SafeInt(9);
    }

    public SkillControllerSaveData GetSaveData() =>
        new()
        {
            skills = skills.ConvertAll(skill => new SkillSaveData { type = (int)skill.skillType, level = skill.level.GetValue() }),
            skillPointsRemaining = skillPointsRemaining.GetValue(),
        };

    public Skill? GetSkill(SkillType skillType)
    {
        foreach (var skill in skills)
            if (skill.skillType == skillType)
                return skill;
        return null;
    }

    /// <summary>Without the bonus of the hero's folk.</summary>
    public int GetSkillLevel(SkillType skillType, bool includeSetBonus = true) =>
        (GetSkill(skillType)?.level.GetValue() ?? 1) + (includeSetBonus ? Inventory.GetSetBonus(skillType) : 0);

    public IReadOnlyList<SkillType> GetActiveSkillTypes() => activeSkillTypes;

    public string GetDescription(SkillType skillType) =>
        activeSkillTypes.Contains(skillType) ? Texts.Get($"Skills/Skill{(int)skillType:00}Description") : "";

    public int GetSkillLevelUpCost(SkillType skillType) => GetSkillLevelUpCost(skillType, GetSkillLevel(skillType, includeSetBonus: false));

    /// <summary>Points from this level to the next; 0 when there is no next.</summary>
    public int GetSkillLevelUpCost(SkillType skillType, int level)
    {
        if (GetSkill(skillType) is not { } skill || level < 1 || level >= skill.maxLevel)
            return 0;
        var prices = skill.maxLevel switch
        {
            4 => shortPrices,
            < 11 => middlePrices,
            _ => skillType == SkillType.Shield ? shieldPrices : longPrices,
        };
        return prices.ElementAtOrDefault(level - 1);
    }

    public bool CanUpgrade(SkillType skillType) =>
        GetSkill(skillType) != null && GetSkillLevelUpCost(skillType) is > 0 and var price && price <= skillPointsRemaining.GetValue();

    public bool CanUpgradeAnySkill() => Array.Exists(activeSkillTypes, CanUpgrade);

    public void LevelUpSkill(SkillType skillType)
    {
        if (!CanUpgrade(skillType) || GetSkill(skillType) is not { } skill)
            return;
        int price = GetSkillLevelUpCost(skillType);
        skill.level = new SafeInt(skill.level.GetValue() + 1);
        AddSkillPoints(-price);
        gameController.achievementsController.CheckInventory();
    }

    public void AddSkillPoints(int amount)
    {
        skillPointsRemaining = new SafeInt(skillPointsRemaining.GetValue() + amount);
        gameController.hudVC.OnSkillPointsUpdated();
    }

    public void ResetAndRefundSkillPoints()
    {
        int refund = 0;
        foreach (var skill in skills)
        {
            for (int level = 1; level < skill.level.GetValue(); level++)
                refund += GetSkillLevelUpCost(skill.skillType, level);
            skill.level = new SafeInt(1);
        }
        AddSkillPoints(refund);
    }

    public int GetRaceSkillBonus(CharacterRace race, SkillType skillType) => GetRaceSkillTypes(race).Contains(skillType) ? 1 : 0;

    public List<Skill> GetSkillsForActiveRace(CharacterRace race) =>
        [.. GetRaceSkillTypes(race).ToArray().Select(GetSkill).OfType<Skill>()];

    private static ReadOnlySpan<SkillType> GetRaceSkillTypes(CharacterRace race) =>
        race switch
        {
            CharacterRace.Orc => [SkillType.Strength, SkillType.Carrying, SkillType.Deconstructing],
            CharacterRace.Dwarf => [SkillType.Stamina, SkillType.Mining, SkillType.Refining],
            CharacterRace.Elf => [SkillType.Dexterity, SkillType.Vision, SkillType.Wisdom],
            _ => [SkillType.Accuracy, SkillType.Trading, SkillType.LockPicking],
        };
}
