using System.Diagnostics.CodeAnalysis;

namespace Vornhollow.Game;

/// <summary>Gathers the party of a boss fight from the people who come with the game.</summary>
public static class BossBattleBotConfigUtil
{
    public const int MaxBots = 7;

    private const int MostDraws = 100;

    /// <summary>Somebody who is drawn twice comes twice. Where too few are fit, the party is smaller or empty.</summary>
    public static List<BotRecord> GenerateBotConfigs(GameController gameController)
    {
        var party = new List<BotRecord>();
        for (int i = 0; i < MostDraws && party.Count < MaxBots; i++)
            if (
                gameController.cachedLocalDataController.GetRandomPlayer() is var snapshot
                && IsValidCachedOpponent(snapshot, gameController.playfabController.uid)
            )
                party.Add(CreateBotConfigFromLocalPlayer(snapshot));
        return party;
    }

    public static bool IsValidCachedOpponent([NotNullWhen(true)] CachedLocalPlayerData? snapshot, string? ownId) =>
        ReceivedLobbyPlayer.IsValidCachedOpponent(snapshot, ownId)
        && GetWorn(snapshot).Any(worn => ReceivedLobbyPlayer.CanStrikeWith(worn.Type));

    public static BotRecord CreateBotConfigFromLocalPlayer(CachedLocalPlayerData snapshot)
    {
        var values = new Dictionary<string, object>
        {
            ["ln"] = StringUtil.PlayerName(snapshot.displayName),
            ["gc"] = snapshot.abilities?.classType ?? 0,
            ["gl"] = snapshot.level,
            ["gd"] = false,
            ["dd"] = false,
            ["gm"] = BotRecord.FullHealth,
            ["gh"] = BotRecord.FullHealth,
        };
        if (snapshot.character is { } character)
        {
            values["am"] = character.male;
            values["cr"] = (int)character.characterRace;
            values["ah"] = character.head;
            values["al"] = character.lips;
            values["ae"] = character.eyes;
            values["as"] = character.skin;
            values["ab"] = character.beard;
            values["at"] = character.hairStyle;
            values["ac"] = character.hairColor;
        }
        foreach (var (item, type) in GetWorn(snapshot))
        {
            if (GetSlot(item, type) is not var (key, place))
                continue;
            values[key] = (int)item.id;
            values[$"item_{place}_c0"] = item.color0;
            values[$"item_{place}_c1"] = item.color1;
            values[$"item_{place}_c2"] = item.color2;
            values[$"item_{place}_emblem"] = item.decalId;
        }
        return new BotRecord(values);
    }

    private static IEnumerable<(ItemSaveData Item, ItemType Type)> GetWorn(CachedLocalPlayerData snapshot)
    {
        foreach (var item in snapshot.inventory?.items ?? [])
            if (item is { equiped: true } or { equipedOffhanded: true } && ItemCatalogue.Find((ItemId)item.id) is { } template)
                yield return (item, template.itemType);
    }

    private static (string Key, string Place)? GetSlot(ItemSaveData item, ItemType type) =>
        type switch
        {
            _ when item.equipedOffhanded => ("ir", "hand_right"),
            ItemType.Helmet => ("ih", "helmet"),
            ItemType.Gloves => ("ig", "gloves"),
            ItemType.Boots => ("ib", "boots"),
            ItemType.Pants => ("ip", "pants"),
            ItemType.Chest => ("ic", "chest"),
            ItemType.Cape => ("id", "cape"),
            _ when InventoryController.IsWeapon(type) => ("il", "hand_left"),
            _ => null,
        };
}
