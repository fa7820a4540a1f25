namespace Vornhollow.Game;

// Telling statistics, events, quests and challenges what the fight has brought.
public partial class BattleController
{
    private bool IsUpperWorld => !gameController.mapController.darkTheme;
    private bool IsLastDungeonStage => Fight.isDungeon && !Fight.HasNextStage;

    /// <summary>Each fallen opponent counts once, however often he is named.</summary>
    public void TrackEnemyKilled(BattleEnemy enemy)
    {
        if (enemy.WasTracked)
            return;
        enemy.WasTracked = true;

        var creature = enemy.enemyConfig;
        var (main, offHand) = (equipedWeapons.MainType, equipedWeapons.OffHandType);
        bool dungeon = IsLastDungeonStage && IsUpperWorld,
            crypt = IsLastDungeonStage && !IsUpperWorld;
        bool isLast = battleEnemies.TrueForAll(other => other.WasTracked),
            camp = Fight.isGuildCamp && !Fight.HasNextStage;
        TrackWeaponUsed();
        gameController.liveEventsController.OnEnemyKilled(
            (int)enemy.CreatureId,
            isRescue: Fight.isRescue,
            dungeonCompleted: dungeon,
            cryptCompleted: crypt,
            shipwreckCleared: Fight.isShip && isLast,
            caveCleared: Fight.isCave && isLast,
            enemyPVP: Fight.isEnemyPvp,
            enemyGuildCampCompleted: camp,
            boss: Fight.isBossBattle,
            settlementCompleted: Fight.isEnemySettlement && !Fight.HasNextStage
        );
        gameController.azureController.OnEnemyKilled(
            enemy.CreatureId,
            isRescue: Fight.isRescue,
            dungeonCompleted: dungeon,
            cryptCompleted: crypt,
            gameController.enemyCollectController.companionEnemyConfigId,
            main,
            offHand,
            overworld: IsUpperWorld,
            enemyPvpCompleted: Fight.isEnemyPvp,
            guildCampCompleted: camp
        );
        gameController.questController.OnEnemyKilled(creature);
        gameController.monthlyChallengesController.OnEnemyKilled(creature, main, offHand, GetWornArmorKind());
        if (!Fight.isRescue || creature == null)
            return;

        gameController.questController.OnNpcRescued(creature, Fight.poi.npcConfig);
        gameController.monthlyChallengesController.OnNpcRescued(creature);
    }

    private void TrackWeaponUsed()
    {
        var family = equipedWeapons.Family;
        gameController.statsController.OnWeaponUsed(
            melee: family == WeaponFamily.Melee,
            bow: family == WeaponFamily.Bow,
            wand: family == WeaponFamily.Magic
        );
    }

    private void TrackBattleFinished(bool success) =>
        gameController.statsController.OnBattleFinished(
            success,
            strangerRescued: Fight.isRescue,
            enemyId: (int)currentBattleEnemy.CreatureId,
            dungeonCompleted: IsLastDungeonStage && IsUpperWorld,
            cryptCompleted: IsLastDungeonStage && !IsUpperWorld,
            overworld: IsUpperWorld,
            isSpawnPit: Fight.isSpawnPit,
            isBossBattle: Fight.isBossBattle,
            arModeEnabled: arModeEnabled,
            shipCompleted: Fight.isShip,
            caveCompleted: Fight.isCave
        );

    private void TrackPlaceCleared()
    {
        var quests = gameController.questController;
        var challenges = gameController.monthlyChallengesController;
        switch (Fight.kind)
        {
            case BattleKind.Dungeon:
                quests.OnDungeonCleared();
                challenges.OnDungeonCleared();
                break;
            case BattleKind.Ship:
                quests.OnShipCleared();
                challenges.OnShipCleared();
                break;
            case BattleKind.Cave:
                quests.OnCaveCleared();
                challenges.OnCaveCleared();
                break;
            case BattleKind.EnemyPvp:
                quests.OnEnemyPvpCleared();
                challenges.OnEnemyPvpCleared();
                break;
            case BattleKind.GuildCamp:
                quests.OnGuildCampCleared();
                challenges.OnGuildCampCleared();
                break;
        }
    }

    /// <summary>None for a mix. Shields and jewellery belong to no kind.</summary>
    private ArmorType GetWornArmorKind()
    {
        var kinds = gameController
            .inventoryController.GetEquipedItems(ItemCategory.Armor)
            .Select(item => item.armorType)
            .Where(kind => kind is not (ArmorType.None or ArmorType.Shield))
            .Distinct()
            .ToList();
        return kinds is [var only] ? only : ArmorType.None;
    }
}
