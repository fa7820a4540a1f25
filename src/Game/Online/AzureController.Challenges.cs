using static Vornhollow.Game.ChallengeBoardType;

namespace Vornhollow.Game;

/// <summary>Hears what the player does and counts it towards the goals on his guild's board.</summary>
public partial class AzureController
{
    /// <param name="enemyId">-1 for an opponent that is no creature.</param>
    /// <param name="companionId">-1 without a companion.</param>
    public void OnEnemyKilled(
        EnemyId enemyId,
        bool isRescue,
        bool dungeonCompleted,
        bool cryptCompleted,
        EnemyId companionId,
        ItemType mainWeaponType,
        ItemType subWeaponType,
        bool overworld,
        bool enemyPvpCompleted,
        bool guildCampCompleted
    )
    {
        Count(KillEnemies);
        Count(KillSpecificEnemy, (int)enemyId);
        Count(WeaponTypeKills, (int)mainWeaponType);
        if (subWeaponType != mainWeaponType)
            Count(WeaponTypeKills, (int)subWeaponType);

        if (InventoryController.IsMeleeWeapon(mainWeaponType))
            Count(MeleeKills);
        else if (InventoryController.IsRangedWeapon(mainWeaponType))
            Count(RangedKills);
        else if (InventoryController.IsMagicWeapon(mainWeaponType))
            Count(MagicKills);

        Count(overworld ? KillOverworldEnemies : KillUnderworldEnemies);
        if (enemyId >= 0 && gameController.enemyController.GetEnemyConfig(enemyId) is { } enemy)
            Count(KillEnemiesOfQuality, (int)enemy.enemyQuality);
        if (companionId >= 0)
            Count(UseCompanion, (int)companionId);
        if (isRescue)
            Count(RescueStrangers);

        if (dungeonCompleted)
            Count(ClearDungeons);
        else if (cryptCompleted)
            Count(ClearCrypts);
        else if (enemyPvpCompleted)
            Count(ClearEnemyPvp);
        else if (guildCampCompleted)
            Count(ClearGuildCamp);
    }

    public void OnItemCraft(bool weapon, bool armor, bool potion, bool food, bool tinker, int amount)
    {
        ChallengeBoardType? type =
            weapon ? CraftWeapons
            : armor ? CraftArmor
            : potion ? CraftPotions
            : food ? CraftFood
            : tinker ? CraftTinker
            : null;
        if (type != null)
            Count(type.Value, amount: amount);
    }

    public void OnQuestCompleted() => Count(CompleteQuests);

    public void OnChestOpened() => Count(OpenChests);

    public void OnPortalUsed() => Count(UsePortals);

    public void OnPotionUsed() => Count(UsePotions);

    public void OnFoodEat() => Count(EatFood);

    public void OnHealthFountainUsed() => Count(UseHealthRestoreFountains);

    public void OnItemsSold(int amount) => Count(SellItems, amount: amount);

    public void OnItemsBought(int amount) => Count(BuyItems, amount: amount);

    public void OnFishCaught() => Count(CatchFish);

    private void Count(ChallengeBoardType type, int kind = 0, int amount = 1)
    {
        if (
            latestReceivedChallengeData is not { challenges: { } challenges } board
            || board.version > GuildChallenges.GetClientSaveGameVersion()
        )
            return;

        foreach (var challenge in challenges)
        {
            if (challenge.type != type || challenge.kind != kind || challenge.amount >= challenge.goal)
                continue;
            var progress = new
            {
                GuildId,
                BoardIdx = board.boardIdx,
                ChallengeType = type,
                ChallengeKind = kind,
                Amount = amount,
                ContributorName = PlayerName,
            };
            CallGuild("AddGuildChallengeProgress", progress, null, item => HandleReloadChallengesResult(item?.guildChallenges));
        }
    }
}
