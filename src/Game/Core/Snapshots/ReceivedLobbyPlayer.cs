using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// Another player as an opponent. The lobby that found them fills it from their snapshot; nothing in it belongs to the scene.
/// </summary>
public class ReceivedLobbyPlayer
{
    public string id = "",
        name = "";
    public int level;
    public SaveGameData? saveData;
    public Actor? mapCharacter;
    public int enemyHealthStart,
        enemyBaseDamage;
    public InventoryController? inventoryController;
    public SkillController? skillController;
    public AbilityController? abilityController;
}
