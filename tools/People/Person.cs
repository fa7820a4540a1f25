/*
 * Rolls a calling, a level, a look and arms, and turns them into a complete player record. Invent
 * leads: Train spends the skill points, LearnAbilities the ability points, and Equip picks gear by
 * the skill levels that Train left behind. The game's controllers are shared by everybody
 * invented, so people have to be made one after the other. The dice are shared, too, so an added,
 * dropped or moved roll changes everyone who follows.
 */
using Vornhollow.Figures;

namespace Vornhollow.People;

/// <summary>
/// Invents one player by playing their choices through the game's own controllers, so nobody has what the rules don't allow.
/// </summary>
/// <param name="level">Drawn if none is given.</param>
sealed class Person(GameController game, Names names, int? level = null)
{
    /// <summary>
    /// Skill governs the tier of the main weapon and of a quiver or book beside it; a shield goes
    /// by its own skill. Other is null where nothing accompanies the weapon.
    /// </summary>
    private sealed record Calling(
        ClassType Class,
        ArmorType Armour,
        SkillType ArmourSkill,
        SkillType DamageSkill,
        (ItemType Main, ItemType? Other, SkillType Skill)[] Arms
    );

    private static readonly Calling[] callings =
    [
        new(
            ClassType.Warrior,
            ArmorType.Heavy,
            SkillType.HeavyArmor,
            SkillType.Strength,
            [
                (ItemType.Sword, ItemType.Shield, SkillType.SingleHanded),
                (ItemType.Axe, ItemType.Shield, SkillType.SingleHanded),
                (ItemType.Mace, ItemType.Shield, SkillType.SingleHanded),
                (ItemType.Dagger, null, SkillType.SingleHanded),
                (ItemType.LongSword, null, SkillType.DualHanded),
                (ItemType.Hammer, null, SkillType.DualHanded),
                (ItemType.Spear, null, SkillType.DualHanded),
            ]
        ),
        new(
            ClassType.Archer,
            ArmorType.Medium,
            SkillType.MediumArmor,
            SkillType.Dexterity,
            [
                (ItemType.Bow, ItemType.Quiver, SkillType.Bow),
                (ItemType.Bow, null, SkillType.Bow),
                (ItemType.CrossBow, ItemType.Quiver, SkillType.Bow),
                (ItemType.Shuriken, null, SkillType.Bow),
            ]
        ),
        new(
            ClassType.Mage,
            ArmorType.Light,
            SkillType.LightArmor,
            SkillType.SpellPower,
            [
                (ItemType.Staff, null, SkillType.MagicWand),
                (ItemType.Wand, ItemType.Book, SkillType.MagicWand),
                (ItemType.Wand, null, SkillType.MagicWand),
            ]
        ),
    ];

    /// <summary>Their gear keeps a duel between equals open; see Bench GreatFight.</summary>
    private const int LevelsPerTier = 6;

    /// <summary>
    /// Rolled before the level, as fields are initialised in the order they stand in. A level given
    /// by the caller saves the roll for it, so such a person uses one number fewer.
    /// </summary>
    private readonly Calling calling = Dice.Pick(callings);

    /// <summary>Most are young heroes, as among real players.</summary>
    private readonly int level = level ?? 5 + (int)(90 * MathF.Pow(RandomUtil.Value, 2.2f));

    public CachedLocalPlayerData Invent(bool hasSettlement)
    {
        var look = InventLook();
        var arms = Dice.Pick(calling.Arms);
        var skills = Train(arms.Skill, withShield: arms.Other == ItemType.Shield);
        string name = names.ForPerson(look.Race, look.Male);
        game.characterController.LoadSaveGame(
            new()
            {
                playerName = name,
                wasCharacterSetup = true,
                wasSimpleClothsAwarded = true,
            }
        );
        // The save loaded above carries no look, so the look is set after loading and before
        // GetSaveData collects the character.
        game.characterController.look = look;

        // These initialisers run from top to bottom. Equip reads the skill controller, so Train
        // must have run for this same person before.
        return new CachedLocalPlayerData
        {
            playerId = Dice.Id("sim_"),
            displayName = name,
            level = level,
            character = game.characterController.GetSaveData(),
            skills = skills,
            abilities = LearnAbilities(),
            inventory = Equip(arms),
            settlement = hasSettlement ? new Homestead(game, level).Build(names.ForSettlement()) : null,
        };
    }

    private static CharacterLook InventLook()
    {
        // Humans stand in the list twice and so make up two fifths of the people.
        var race = Dice.Pick(CharacterRace.Human, CharacterRace.Human, CharacterRace.Orc, CharacterRace.Elf, CharacterRace.Dwarf);
        var usual = CharacterLook.Preset(race, male: Dice.Chance(0.5f));
        var choices = CharacterLook.Choices;
        const int NaturalHairColours = 10;
        // One in five rolls hair from the whole palette, which still includes the natural colours.
        // Male dwarves always get a beard shape, male elves never, other men half the time; -1
        // stands for no beard.
        return usual with
        {
            Head = Dice.Chance(0.5f) ? usual.Head : RandomUtil.Next(Face.Heads),
            Eyes = RandomUtil.Next(choices.eyesColors.Length),
            Skin = race == CharacterRace.Orc ? Dice.Pick(4, 7) : Dice.Pick(0, 1, 2, 3, 5, 6),
            HairType = RandomUtil.Next(Face.HairStyles),
            HairColor = RandomUtil.Next(Dice.Chance(0.8f) ? NaturalHairColours : choices.hairColors.Length),
            Beard =
                usual.Male && (race == CharacterRace.Dwarf || race != CharacterRace.Elf && Dice.Chance(0.5f))
                    ? RandomUtil.Next(choices.beardShapes.Length)
                    : -1,
        };
    }

    /// <summary>Weapon and armour come first, as far as the level finds gear for them; the rest is taste.</summary>
    private SkillControllerSaveData Train(SkillType weaponSkill, bool withShield)
    {
        var skills = game.skillController;
        skills.LoadSaveGame(null);
        // The points are set before any skill is raised, and all the steps below draw on them.
        // Hence the order: what gear needs first, taste last.
        skills.skillPointsRemaining = new SafeInt(PointsEarned(LevelRewardType.SkillPoints));
        // One round for every six full levels beyond the first: level 6 gets 5 / 6 = 0 rounds,
        // level 7 gets one and level 24 gets 23 / 6 = 3.
        for (int tier = 1; tier < 1 + (level - 1) / LevelsPerTier; tier++)
        {
            skills.LevelUpSkill(weaponSkill);
            skills.LevelUpSkill(calling.ArmourSkill);
            if (withShield)
                skills.LevelUpSkill(SkillType.Shield);
        }
        // Every hero sets out with a better weapon and soon learns to hold it. So the younger they are, the more they must bear.
        if (level <= 2 * LevelsPerTier)
        {
            Learn(weaponSkill, weaponSkill == SkillType.SingleHanded ? 3 : 2);
            // The target sinks as the level grows: level 5 aims for 8 - 2 = 6, level 12 for 8 - 6
            // = 2.
            Learn(SkillType.Stamina, 8 - level / 2);
        }
        SkillType[] pastimes =
        [
            SkillType.Vision,
            SkillType.Trading,
            SkillType.Carrying,
            SkillType.Luck,
            SkillType.LockPicking,
            SkillType.Fishing,
            SkillType.Mining,
        ];
        // Repeating an entry raises its odds: the damage skill holds two places of seven. Both
        // pastimes may turn out to be the same one, which then counts double.
        SkillType[] liked =
        [
            calling.DamageSkill,
            calling.DamageSkill,
            SkillType.Stamina,
            SkillType.Accuracy,
            SkillType.Wisdom,
            Dice.Pick(pastimes),
            Dice.Pick(pastimes),
        ];
        // The number of tries is fixed by the level, not by the points left, so the loop ends even
        // when a try changes nothing.
        for (int tries = 0; tries < level; tries++)
            skills.LevelUpSkill(Dice.Pick(liked));
        return skills.GetSaveData();

        void Learn(SkillType skill, int upTo)
        {
            // The level is read once and then counted up here, so a raise that has no effect can't
            // trap the loop. From 1 up to 3 makes two calls.
            for (int known = skills.GetSkillLevel(skill, includeSetBonus: false); known < upTo; known++)
                skills.LevelUpSkill(skill);
        }
    }

    private AbilityControllerSaveData LearnAbilities()
    {
        const int TopLevel = 5;
        var abilities = game.abilityController;
        abilities.LoadSaveGame(null);
        abilities.classType = calling.Class;
        abilities.abilityPointsRemaining = new SafeInt(PointsEarned(LevelRewardType.AbilityPoints));
        for (int tries = 0; tries < level; tries++)
        {
            // Gathered anew for every try, since the last raise may have brought an ability to the
            // top level or opened another. Dice.Pick needs at least one entry, so the class must
            // still have an open ability each time.
            var open = abilities
                .GetAbilityTypesForCurrentClass()
                .FindAll(type => abilities.IsAbilityUnlocked(type) && abilities.GetAbilityLevel(type) < TopLevel);
            abilities.TryLevelUpAbility(Dice.Pick(open));
        }
        return abilities.GetSaveData();
    }

    /// <summary>
    /// Equips by skill, then thins out and decorates what is worn. Anything not equipped goes.
    /// Helmet, cape and pauldron are each lost with a chance of 0.6 - level / 150: 0.4 at level 30,
    /// and none from level 90 on.
    /// </summary>
    private InventoryControllerSaveData Equip((ItemType Main, ItemType? Other, SkillType Skill) arms)
    {
        var bag = game.inventoryController.CopyFor(new InventoryControllerSaveData());
        // A skill's level serves directly as the tier of the gear. Set bonuses are left out, so
        // that pieces already put on can't lift the tier of the next.
        int TierOf(SkillType skill) => game.skillController.GetSkillLevel(skill, includeSetBonus: false);

        bag.TryEquipArmorSet(calling.Armour, TierOf(calling.ArmourSkill));
        bag.TryEquipWeaponTier(arms.Main, TierOf(arms.Skill));
        if (arms.Other is { } other)
            bag.TryEquipWeaponTier(other, TierOf(other == ItemType.Shield ? SkillType.Shield : arms.Skill));
        // The young have not found every piece yet.
        bag.items.RemoveAll(item =>
            !item.equiped || item.itemType is ItemType.Helmet or ItemType.Cape or ItemType.Pauldron && Dice.Chance(0.6f - level / 150f)
        );

        // Drawn once for the whole outfit, so that its pieces match. Without a livery the items
        // keep the colours they came with.
        var livery = Dice.Chance(0.55f) ? Livery.Draw() : null;
        foreach (var item in bag.items)
        {
            livery?.Dye(item);
            // The chance grows with the level, from 0.125 at level 5 to 0.3 at level 40, and is
            // rolled for each item separately.
            if (Dice.Chance(0.1f + level / 200f))
                bag.AddRandomPerkToUniqueItem(item, Dice.Pick(ItemRarity.Rare, ItemRarity.Rare, ItemRarity.Legendary, ItemRarity.Epic));
        }
        return bag.GetSaveData();
    }

    /// <summary>
    /// Adds up the rewards of one type in the first level - 1 rows: level 24 counts 23 rows, level
    /// 1 none and so gets 0.
    /// </summary>
    private int PointsEarned(LevelRewardType type) =>
        game
            .progressController.levels.Take(level - 1)
            .SelectMany(row => row.rewards)
            .Where(reward => reward.type == type)
            .Sum(reward => reward.amount);
}
