/*
 * Keeps a simulated player fit for his fights by deciding when to leave his way for a fountain or
 * a trader, what to sell, buy and wear, and how to spend points. Act asks FindErrand before any
 * other goal, and a trader reached that way or another leads through Visit to TradeWith. Fight
 * calls Prepare before the first stage. Both paths go through Dress, and IsBetter judges goods on
 * the shelf and in the bag alike. What he does is charged to Seconds, which Spend later turns into
 * game time.
 */
using Vornhollow.Game;

namespace Vornhollow.Bench;

// How he keeps up with the creatures: points, gear, a companion, and rest.
sealed partial class Newcomer
{
    private const int LevelsBetweenShopping = 3,
        LevelsAWeaponLasts = 6,
        ItemsForAFight = 3,
        CoinsToSpare = 2000;

    /// <summary>
    /// The order is the priority: SpendSkillPoints raises the first one that can be upgraded, so a
    /// skill further back waits for those before it.
    /// </summary>
    private static readonly SkillType[] fightersSkills =
    [
        SkillType.SingleHanded,
        SkillType.HeavyArmor,
        SkillType.Stamina,
        SkillType.Strength,
        SkillType.Shield,
        SkillType.Carrying,
    ];
    private static readonly SkillType[] otherSkills = [SkillType.Accuracy, SkillType.Intelligence, SkillType.Trading, SkillType.Mining];

    /// <summary>
    /// The level at his last visit to each kind of trader. Fight clears it after a defeat, so that
    /// he may shop again without gaining levels first.
    /// </summary>
    private readonly Dictionary<TraderType, int> shoppedAtLevel = [];
    /// <summary>
    /// FollowTheStory sets isSaving while his coins do not cover the items a story step wants. It
    /// runs after FindErrand within Act, so FindErrand sees the value of an earlier round.
    /// </summary>
    private bool isSaving,
        wasBeaten;
    /// <summary>
    /// The lowest value makes the waits of 600 seconds count as over before his first trade.
    /// </summary>
    private double soldAt = double.MinValue;

    /// <summary>What he wears, as the rules of a fight see it.</summary>
    public string Gear =>
        $"a weapon of tier {(int)(Bag.GetEquipedLeftHandedItem()?.quality ?? 0)}, and {EnemyDamageRules.GetArmorFactor(Bag.GetEquipedArmorPower(true, AttackType.Melee), Level, false):0 %} of a blow gets through";

    /// <summary>
    /// Whole division: from level 12 to 17 he wants tier 2 or better. An empty hand counts as tier
    /// 0, so this first holds at level 6.
    /// </summary>
    private bool HasOutgrownHisWeapon => (int)(Bag.GetEquipedLeftHandedItem()?.quality ?? 0) < Level / LevelsAWeaponLasts;

    /// <summary>What he may eat and drink.</summary>
    private List<Item> Provisions => Bag.GetHealthRestoreItems().FindAll(item => !IsAskedFor(item));

    /// <summary>A fountain when he is weak, a trader when the bag is full or he has outgrown his gear.</summary>
    private POI? FindErrand()
    {
        // Below 70 % of health only a fountain within reach counts; below half he walks up to 400
        // metres for one.
        if (
            game.Health < MostHealth * .7
            && FindNearest(PoiType.Energy, game.Health < MostHealth / 2 ? Nearby : (int)Map.GetReach()) is { } fountain
        )
            return fountain;
        // The wait keeps him from turning straight back to a trader when selling has not made
        // enough room.
        if (!Bag.HasRoomFor(10) && Seconds - soldAt > 600)
            return Map.FindClosestTraderPOI();
        if (isSaving)
            return null;
        return FindNearest(wasBeaten || HasOutgrownHisWeapon || Provisions.Count == 0 ? FarAway : Nearby, IsWorthAVisit);
    }

    /// <summary>
    /// Without an entry the last visit counts as level 3, so gear is worth a visit from level 6 on,
    /// or from 4 if his weapon is outgrown. After a visit at level 12 it takes level 15, or 13 with
    /// an outgrown weapon.
    /// </summary>
    private bool IsWorthAVisit(POI poi) =>
        poi.poiType == PoiType.Trader
        && poi.traderType switch
        {
            TraderType.Weapons or TraderType.Armor => Level
                >= shoppedAtLevel.GetValueOrDefault(poi.traderType, LevelsBetweenShopping)
                    + (HasOutgrownHisWeapon ? 1 : LevelsBetweenShopping),
            TraderType.General => game.Coins > CoinsToSpare
                && Seconds - soldAt > 600
                && Provisions.Sum(item => item.amount.GetValue()) <= ItemsForAFight,
            _ => false,
        };

    private void TradeWith(POI trader)
    {
        Seconds += 4 * Reading;
        soldAt = Seconds;
        wasBeaten = false;
        shoppedAtLevel[trader.traderType] = Level;
        // Before the sale, since IsSpare keeps only what is worn: a better piece still lying in
        // the bag would be sold.
        Dress();
        // A quest may ask for the weapon in his hand, and for all others like it.
        var reserve = Bag.GetMainHandItems()
            .Where(weapon => !IsAskedFor(weapon) && !Bag.items.Exists(held => held.equiped && held.id == weapon.id))
            .MaxBy(InventoryController.IsDualwieldableWeapon);
        // The reserve stays in the bag so that he has a weapon left if a quest takes the one in
        // his hand. MaxBy ranks true above false, so it is one for a single hand if he has any.
        Trade.Sell(
            Hub,
            [
                .. Bag
                    .items.Where(item => item != reserve && IsSpare(item))
                    .Select(item => new TraderItem(item, item.stackable ? item.amount.GetValue() : 1)),
            ]
        );

        var stock = Trade.GetStock(trader);
        // Comes before the check of isSaving, because brewing is how he gets on while he saves.
        BuyForBrewing(trader, stock);
        if (QuestController.ActiveTrackingQuest is { } step && stock.Find(lot => (int)lot.item.id == step.targetId) is { } wanted)
        {
            int missing = Math.Min(wanted.amount, step.targetAmount - step.currentAmount.GetValue());
            // Limited by need, stock and purse: with 5 missing, 10 on the shelf and 120 coins at a
            // price of 30, he buys 4. Then he leaves, so that gear does not eat up the coins for
            // the quest.
            Trade.TryBuy(trader, [wanted with { amount = Math.Min(missing, game.Coins / Bag.GetBuyPrice(wanted.item)) }]);
            return;
        }
        if (isSaving)
            return;
        // Best quality first, and worn at once, so that IsBetter holds the next lot against the
        // new piece and he does not pay for a weaker one too.
        foreach (var lot in stock.OrderByDescending(lot => lot.item.quality))
            if (IsBetter(lot.item) && Trade.TryBuy(trader, [lot with { amount = 1 }]))
                Dress();
            else if (InventoryController.IsHealthItem(lot.item.id) && Bag.GetBuyPrice(lot.item) * lot.amount < game.Coins / 2)
                Trade.TryBuy(trader, [lot]);
    }

    private bool IsSpare(Item item) =>
        !item.equiped
        && (!item.stackable || item.amount.GetValue() > 0)
        && !InventoryController.IsHealthItem(item.id)
        && !IsAskedFor(item)
        && !IsForBrewing(item);

    private bool IsAskedFor(Item item) => Quests.GetActiveMainQuestConfig()?.targetItem == item.id;

    /// <summary>A weapon for one hand, a shield, and heavy armour or whatever else he can wear.</summary>
    private bool IsBetter(Item item)
    {
        bool isWeapon = InventoryController.IsWeapon(item.itemType);
        if (!InventoryController.CanItemBeEquiped(item) || (isWeapon && !InventoryController.IsDualwieldableWeapon(item)))
            return false;
        var worn = isWeapon
            ? Bag.GetEquipedItems(ItemCategory.Weapons).Find(InventoryController.IsDualwieldableWeapon)
            : Bag.GetEquipedItem(item.itemType);
        // An item without a requirement passes. The -1 lets even a piece of power 0 beat an empty
        // slot, while equal power does not, so he does not swap back and forth.
        return ItemRequirement.Of(item, Hub) is not { IsMet: false } && item.GetTotalItemPower() > (worn?.GetTotalItemPower() ?? -1);
    }

    private void Dress()
    {
        // The copy allows the bag to change during the loop. Where still asks IsBetter item by
        // item, against what is worn by then: with power 8 on, finding 14 and then 10 means one
        // change, not two.
        foreach (var item in Bag.items.ToList().Where(IsBetter))
        {
            Seconds += Reading;
            if (InventoryController.IsWeapon(item.itemType))
                Bag.EquipWeapon(item, offhand: false);
            else if (item.itemType == ItemType.Shield)
                Bag.EquipOffhandPiece(item);
            else
                Bag.EquipArmorPiece(item);
        }
    }

    /// <summary>He eats what he can spare, and rests.</summary>
    private void Prepare(double share)
    {
        // Points come before clothes, since a raised skill can meet the requirement of an item.
        SpendPoints();
        Dress();
        if (!BattleWeapons.IsArmed(Bag))
            Bag.EquipWeapon(Bag.GetMainHandItems()[0], offhand: false);
        ChooseCompanion();
        // He eats only while more than three provisions are left, which are kept for the fight.
        // After that the loop relies on health coming back in the time that Spend lets pass.
        while (game.Health < MostHealth * share)
        {
            if (Provisions is [var food, ..] && Provisions.Sum(item => item.amount.GetValue()) > ItemsForAFight)
                Bag.TryRestoreWith(food);
            Spend(2 * Reading);
        }
    }

    private void SpendPoints()
    {
        Seconds += Reading * SpendSkillPoints(Hub);
        var abilities = Hub.abilityController;
        abilities.TryChooseClass(ClassType.Warrior);
        // Active abilities are learnt once and not raised further; passive ones gain at most one
        // level per call.
        foreach (var ability in abilities.GetAbilitiesForCurrentClass())
            if ((!ability.isActiveAbility || ability.level.GetValue() == 0) && abilities.TryLevelUpAbility(ability.abilityType))
                Seconds += Reading;
    }

    /// <summary>
    /// First what keeps a fighter alive and lets him wear and carry the next tier, then the cheapest of the rest. Returns how many levels
    /// he has bought.
    /// </summary>
    public static int SpendSkillPoints(GameController hub)
    {
        var skills = hub.skillController;
        // The cap for fighting skills grows with him: 3 below level 8, 5 at level 16. Points
        // beyond it go to the other skills.
        int mostForAFighter = 3 + hub.progressController.level.GetValue() / 8,
            bought = 0;
        var wanted = fightersSkills
            .Where(skill => skills.GetSkillLevel(skill, includeSetBonus: false) < mostForAFighter)
            .Concat(otherSkills.OrderBy(skills.GetSkillLevelUpCost));
        // The query runs anew on each pass, so a skill that has reached the cap drops out and the
        // others are sorted by their new costs. A list made once before the loop would go stale.
        for (; wanted.Where(skills.CanUpgrade).ToList() is [var skill, ..]; bought++)
            skills.LevelUpSkill(skill);
        return bought;
    }

    private void ChooseCompanion()
    {
        var collection = Hub.enemyCollectController;
        // Tuples compare from the left: any companion that heals beats one that does not, and
        // quality decides only among equals.
        var best = collection
            .enemyCollectInfos.Where(info => collection.IsUnlocked(info.id))
            .MaxBy(info => (collection.HasUnlockedPerk(info.id, CompanionPerkId.Heal), collection.GetCurrentQuality(info.id)));
        if (
            best != null
            && best.id != collection.companionEnemyConfigId
            && collection.TryChooseCompanion(best.id, SeasonalCollections.Normal)
        )
            Seconds += 2 * Reading;
    }
}
