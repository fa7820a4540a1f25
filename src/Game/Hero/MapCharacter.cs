using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// Dressed heroes, for the map, for fights and for screens. An actor shows the moment it was made in; after a change ask for a new one.
/// </summary>
public static class MapCharacter
{
    public static Actor OfPlayer(GameController gameController, bool battleMode, float detail = FigureStore.Near) =>
        Of(
            gameController,
            gameController.characterController.look,
            CharacterGear.Of(gameController.inventoryController),
            battleMode,
            detail
        );

    /// <summary>Another player, from his stored looks and his own bag.</summary>
    public static Actor Of(
        GameController gameController,
        CharacterControllerSaveData? character,
        InventoryController inventory,
        bool battleMode,
        float detail = FigureStore.Near
    )
    {
        var look = character == null ? CharacterLook.Preset(CharacterRace.Human, male: false) : CharacterLook.From(character);
        return Of(gameController, look, CharacterGear.Of(inventory), battleMode, detail);
    }

    /// <summary>A member of the party in a boss fight, who is seen from afar.</summary>
    public static Actor Of(GameController gameController, BotRecord bot) =>
        Of(gameController, bot.GetLook(gameController.characterController.look), bot.GetGear(), battleMode: true, FigureStore.Map);

    public static Actor Of(
        GameController gameController,
        CharacterLook look,
        CharacterGear gear,
        bool battleMode,
        float detail = FigureStore.Near
    )
    {
        var root = new MapCharacterRoot(look, gear, battleMode);
        var actor = gameController.host.Figures.Person(root.Shape, root.Colours, detail);
        actor.CapeEmblem = root.CapeDecal;
        actor.ShieldEmblem = root.ShieldDecal;
        return actor;
    }
}
