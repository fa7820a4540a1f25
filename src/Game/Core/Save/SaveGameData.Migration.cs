namespace Vornhollow.Game;

// Lifts a save of an older version, step by step, to what the controllers expect.
public partial class SaveGameData
{
    private const int MostRecentVersion = 68;

    public static int GetMostRecentVersion() => MostRecentVersion;

    /// <summary>Answers whether there was anything to lift. A step leaves out what the save has no record for.</summary>
    public bool CheckForMigration(GameController activeGameController)
    {
        if (gameController is not { gameStateVersion: >= 1 and < MostRecentVersion } own)
            return false;
        for (; own.gameStateVersion < MostRecentVersion; own.gameStateVersion++)
            MigrateFrom(own.gameStateVersion, activeGameController);
        return true;
    }

    private void MigrateFrom(int version, GameController game)
    {
        int? level = progressController?.level;
        switch (version)
        {
            case 1:
                StretchLevels();
                break;
            case 2 when level != null:
                skillController?.skillPointsRemaining += 2 * (level.Value / 5);
                break;
            case 4:
                GrantGems();
                break;
            // Every level from the second gives a point, every fifth takes one instead.
            case 5 when level >= 2:
                skillController?.skillPointsRemaining += level.Value - 1 - 2 * (level.Value / 5);
                break;
            case 6:
                RemoveCraftStations();
                break;
            case 8:
                ResetLooks();
                break;
            case 10:
                TradeBoostersForAbilities(level);
                break;
            case 11 when level != null:
                PayOwedAbilityPoints(level.Value, game.abilityController);
                break;
            case 19:
                buildController?.hasSettlementGuards = GuardedTowers().Any();
                break;
            case 20:
                GiveEachGuardOneTower();
                break;
            case 24:
                AddMissingItem(id: 404, amount: 25);
                break;
            case 60:
                (achievementsController ??= new()).addFriendMigrationNeeded = true;
                break;
            case 61 when walkChallengesController is { } walks:
                walks.currentDay = "";
                walks.challenges = [];
                break;
        }
    }

    private static int AbilityPointsAt(int level) => 4 * (level / 3) + 2;

    private void GrantGems() => walletController?.currencies?.Find(currency => currency.id == Currency.DiamondsId)?.balance += 100;

    private IEnumerable<BuildingSaveData> GuardedTowers() =>
        buildController?.buildings?.Where(building => building is { buildingId: (int)BuildingId.DefendTower, targetId: >= 0 }) ?? [];

    private void StretchLevels()
    {
        foreach (var building in buildController?.buildings ?? [])
            building.level = Stretched(building.level);
        if (skillController?.skills is not { } skills)
            return;

        foreach (var skill in skills.Where(skill => skill.type is >= 0 and <= (int)SkillType.LightArmor))
            skill.level = Stretched(skill.level);
        if (skills.Find(skill => skill.type == (int)SkillType.Dexterity) is not { } dexterity)
            return;
        if (skills.Find(skill => skill.type == (int)SkillType.Accuracy) is { } accuracy)
            accuracy.level = dexterity.level;
        else
            skills.Add(new() { type = (int)SkillType.Accuracy, level = dexterity.level });

        static int Stretched(int level) => level is >= 2 and <= 4 ? 2 * level - 1 : level;
    }

    private void RemoveCraftStations()
    {
        if (buildController?.buildings is not { } buildings || inventoryController?.items == null)
            return;
        buildings.RemoveAll(building =>
            (BuildingId)building.buildingId
                is >= BuildingId.FoodCraftStation
                    and <= BuildingId.ArmorCraftStation
                    or BuildingId.ItemCraftStation
        );
        for (int i = 0; i < buildings.Count; i++)
        {
            buildings[i].uniqueId = i;
            if (buildings[i].buildingId == (int)BuildingId.WatchTower)
                buildings[i].streetName = StringUtil.GetRandomStreetName();
        }
    }

    private void ResetLooks()
    {
        if (characterController is not { } hero)
            return;
        hero.wasCharacterSetup = false;
        hero.skin = 2;
        hero.eyes = 1;
        hero.lips = 6;
        hero.head = 1;
        hero.beard = -1;
        hero.hairStyle = 2;
        hero.hairColor = 2;
    }

    private void TradeBoostersForAbilities(int? level)
    {
        if (level != null)
        {
            abilityController ??= new() { classType = -1 };
            abilityController.abilities ??= [];
            abilityController.abilityPointsRemaining += AbilityPointsAt(level.Value);
            if (boosterController?.boosters != null)
                GrantGems();
        }
        boosterController = null;
    }

    private void PayOwedAbilityPoints(int level, AbilityController costs)
    {
        if (abilityController is not { abilities: { } abilities } record)
            return;
        int spent = abilities.Sum(ability =>
            Enumerable.Range(0, Math.Max(0, ability.level)).Sum(l => costs.GetAbilityLevelUpCost((AbilityType)ability.type, l))
        );
        int owed = Math.Max(0, AbilityPointsAt(level) - record.abilityPointsRemaining - spent);
        record.abilityPointsRemaining += owed;
        Log.Info($"[SaveGameData] Ability points to add: {owed}");
    }

    private void GiveEachGuardOneTower()
    {
        HashSet<int> guards = [];
        foreach (var tower in GuardedTowers())
            if (!guards.Add(tower.targetId))
                tower.targetId = -1;
        if (enemyCollectController is { } collection && guards.Contains(collection.companionEnemyConfigId))
            collection.companionEnemyConfigId = -1;
    }

    private void AddMissingItem(int id, int amount)
    {
        if (inventoryController is { items: { } items } bag && items.All(item => item.id != id))
            bag.items =
            [
                .. items,
                new()
                {
                    id = id,
                    amount = amount,
                    perks = [],
                },
            ];
    }
}
