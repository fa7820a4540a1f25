using System.Diagnostics.CodeAnalysis;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// Another player as the opponent of a duel or a camp. His controllers are his own and belong to no scene, so there is nothing to clean up.
/// </summary>
public class ReceivedLobbyPlayer
{
    private const int LeastLevel = 5;

    public required string id,
        name;
    public int level;
    public required SaveGameData saveData;
    public int enemyHealthStart,
        enemyBaseDamage;
    public required InventoryController inventoryController;
    public required SkillController skillController;
    public required AbilityController abilityController;

    /// <summary>What he is seen to strike with: of two weapons the one that reaches farther.</summary>
    public ItemType StrikingWeapon =>
        Weapons.Select(weapon => weapon.itemType).OrderBy(type => BattleWeapons.FamilyOf(type) == WeaponFamily.Melee).First();

    private List<Item> Weapons => inventoryController.GetEquipedItems(ItemCategory.Weapons).FindAll(item => CanStrikeWith(item.itemType));

    public static bool CanStrikeWith(ItemType type) => InventoryController.IsWeapon(type) && type is not (ItemType.Book or ItemType.Quiver);

    /// <summary>Somebody else, no beginner, and with all records that a fight needs.</summary>
    public static bool IsValidCachedOpponent([NotNullWhen(true)] CachedLocalPlayerData? snapshot, string? ownId) =>
        snapshot
            is {
                playerId.Length: > 0,
                level: >= LeastLevel,
                inventory: not null,
                skills: not null,
                abilities: not null,
                character: not null
            }
        && snapshot.playerId != ownId;

    /// <summary>None for a snapshot that is not valid or holds no weapon. Health and damage grow with the level of our own hero.</summary>
    /// <param name="unnamed">What he is called if he has no name.</param>
    public static ReceivedLobbyPlayer? TryBuild(GameController gameController, CachedLocalPlayerData? snapshot, string? unnamed = null)
    {
        if (!IsValidCachedOpponent(snapshot, gameController.playfabController.uid))
            return null;

        var inventory = gameController.inventoryController.CopyFor(snapshot.inventory);
        inventory.helmetHidden = inventory.capeHidden = false;
        var opponent = new ReceivedLobbyPlayer
        {
            id = snapshot.playerId!,
            name = string.IsNullOrEmpty(snapshot.displayName) ? unnamed ?? Texts.Get("General/UnknownPlayer") : snapshot.displayName,
            level = Math.Min(snapshot.level, gameController.progressController.GetMaxLevel()),
            saveData = CreateSaveData(snapshot),
            inventoryController = inventory,
            skillController = new SkillController { gameController = gameController, snapshotInventory = inventory },
            abilityController = new AbilityController { gameController = gameController },
        };
        if (opponent.Weapons.Count == 0)
            return null;

        opponent.skillController.LoadSaveGame(snapshot.skills);
        opponent.abilityController.LoadSaveGame(snapshot.abilities);
        opponent.MatchTo(gameController.progressController.level.GetValue());
        return opponent;
    }

    /// <summary>A figure of its own for each picture that shows him.</summary>
    public Actor CreateActor(GameController gameController) =>
        MapCharacter.Of(gameController, saveData.characterController, inventoryController, battleMode: true);

    private static SaveGameData CreateSaveData(CachedLocalPlayerData snapshot) =>
        new()
        {
            inventoryController = snapshot.inventory,
            skillController = snapshot.skills,
            abilityController = snapshot.abilities,
            characterController = snapshot.character,
            progressController = new ProgressControllerSaveData { level = snapshot.level },
        };

    private void MatchTo(int playerLevel)
    {
        float growth = MathF.Sqrt(playerLevel);
        int health =
            inventoryController.GetHealthFromPerks()
            + skillController.GetAdditionalHealthFromStamina()
            + abilityController.GetAdditionalHealthFromAbility()
            + 2 * level
            + 38;
        enemyHealthStart = Math.Max(1, (int)MathF.Round(growth * health));
        enemyBaseDamage = Math.Max(1, (int)MathF.Round(MathF.Round(Weapons.Sum(weapon => (float)weapon.power) * growth) * .1f));
    }
}
