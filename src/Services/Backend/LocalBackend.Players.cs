using System.Globalization;
using System.Text;

namespace Vornhollow.Services;

// What players may know of each other: names, levels and looks.
public sealed partial class LocalBackend
{
    internal const int LongestName = 25;

    private const int ShortestName = 3,
        LongestSearch = 100,
        MostFound = 20;

    public Task<PublicProfile> GetPlayerProfile(string playerId) =>
        AnswerPlayer(
            nameof(GetPlayerProfile),
            caller =>
            {
                var account = FindAccount(playerId) ?? throw new BackendException(BackendError.AccountNotFound, "There is no such player");
                return new PublicProfile(account.Id, account.Name, account.Id == caller.Id ? account.ContactEmails : null);
            }
        );

    private DefaultResponse Rename(Account caller, Request request)
    {
        string name = request.Text("NewName", ShortestName, LongestName),
            key = KeyOf(name);
        Refusal.Unless(name.EnumerateRunes().All(CanBeSeen), ErrorType.InvalidParameters);
        bool isOwn = caller.Name != null && KeyOf(caller.Name) == key;
        bool isTaken =
            database.Has("SELECT 1 FROM accounts WHERE name_key = $0", key)
            || InventedPeople.Everybody.Any(person => KeyOf(person.Name) == key);
        Refusal.Unless(isOwn || !isTaken, ErrorType.Unavailable);
        database.Execute("UPDATE accounts SET name = $1, name_key = $2 WHERE id = $0", caller.Id, name, key);
        return new() { items = [DocumentOf(CardOf(caller with { Name = name }))] };
    }

    /// <summary>With a character that leaves no trace or turns the text round, one name could pass for another.</summary>
    private static bool CanBeSeen(Rune character) =>
        character.Value switch
        {
            ' ' or '\u3000' => true,
            // Fillers, joiners and variation selectors, which count as letters, marks or symbols.
            0x034F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F) or 0x2065 or 0x2800 or 0x3164 or 0xFFA0 => false,
            (>= 0xFE00 and <= 0xFE0F) or (>= 0xE0000 and <= 0xE0FFF) => false,
            _ => !Rune.IsWhiteSpace(character)
                && Rune.GetUnicodeCategory(character) is not (UnicodeCategory.Control or UnicodeCategory.Format),
        };

    /// <summary>Real players first, and of each kind those last online.</summary>
    private DefaultResponse Search(Account caller, Request request)
    {
        string key = WithOneKindOfI(KeyOf(request.Text("Name", 0, LongestSearch)));
        var real = database
            .Texts(
                """
                SELECT id FROM accounts
                WHERE id != $0 AND instr(replace(replace(coalesce(name_key, ''), 'İ', 'i'), 'ı', 'i'), $1)
                ORDER BY last_login DESC LIMIT $2
                """,
                caller.Id,
                key,
                MostFound
            )
            .Select(id => CardOf(FindAccount(id)!));
        var invented = InventedPeople
            .Everybody.Where(person => WithOneKindOfI(KeyOf(person.Name)).Contains(key, StringComparison.Ordinal))
            .Select(person => person.CardAt(Now))
            .OrderByDescending(card => card.LastOnline);
        return new() { items = [.. real.Concat(invented).Take(MostFound).Select(DocumentOf)] };
    }

    /// <summary>Only Turkish pairs İ with i and I with ı.</summary>
    private static string WithOneKindOfI(string key) => key.Replace('İ', 'i').Replace('ı', 'i');

    private DefaultResponse ShowProfile(string playerId)
    {
        var (card, save) =
            FindAccount(playerId) is { } account ? (CardOf(account), SaveOf(account))
            : InventedPeople.Find(playerId) is { } person ? (person.CardAt(Now), person.ToSave())
            : default;
        return save == null
            ? throw new Refusal(ErrorType.PlayerProfileNotFound)
            : new() { items = [DocumentOf(card)], stringData = CompressUtil.CompressString(PublicPartOf(save).ToJson()) };
    }

    /// <summary>What others would see if they met him.</summary>
    private static SaveGameData PublicPartOf(SaveGameData save) =>
        new()
        {
            progressController = save.progressController is { } progress
                ? new() { level = progress.level, experience = progress.experience }
                : null,
            characterController = save.characterController,
            inventoryController = save.inventoryController is not { } bag
                ? null
                : new()
                {
                    helmetHidden = bag.helmetHidden,
                    capeHidden = bag.capeHidden,
                    items = bag.items?.Where(item => item is { equiped: true } or { equipedOffhanded: true }).ToArray(),
                },
        };

    private SaveGameData? SaveOf(Account account) =>
        SaveCopy
            .FromCloud(database.Text("SELECT value FROM user_data WHERE account = $0 AND key = $1", account.Id, SaveCopy.CloudRecord))
            ?.Data;

    /// <summary>The level is noted with each cloud save, so that no list has to unpack one.</summary>
    private int NoteLevel(Account account)
    {
        int level = Math.Max(1, SaveOf(account)?.progressController?.level ?? 1);
        database.Execute("UPDATE accounts SET level = $1 WHERE id = $0", account.Id, level);
        return level;
    }

    private Member CardOf(Account account) =>
        new(account.Id, account.EntityId, account.Name ?? "", account.Level ?? NoteLevel(account), Role: "", account.LastLogin);

    private static CosmosItem DocumentOf(Member card) =>
        new()
        {
            id = card.Id,
            titleId = card.EntityId,
            type = CosmosItemType.Player,
            player = new()
            {
                name = card.Name,
                level = card.Level,
                roleId = card.Role,
                lastLogin = DateTimeOffset.FromUnixTimeSeconds(card.LastOnline).ToString("o"),
            },
        };
}
