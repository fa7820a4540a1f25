using Vornhollow.Figures;

namespace Vornhollow.Services;

// What the members of a guild share: its places, portals, shelf and board. Each answer is the whole document as it stands afterwards.
public sealed partial class LocalBackend
{
    private const int MostOffersPerMember = 100,
        MostPieces = 1_000_000;

    private DefaultResponse WithGuild(
        Account caller,
        Request request,
        Func<Guild, CosmosItem> show,
        Action<Guild, Account, Request>? change = null
    )
    {
        var guild = GuildFor(caller, request.Id("GuildId"));
        if (change != null)
        {
            change(guild, caller, request);
            Store(guild);
        }
        return new() { items = [show(guild)] };
    }

    private static CosmosItem GeneralOf(Guild guild) =>
        new()
        {
            id = guild.id,
            type = CosmosItemType.GuildGeneral,
            guildGeneral = new() { extraMemberSlots = guild.extraSlots },
        };

    private CosmosItem PortalsOf(Guild guild) =>
        new()
        {
            id = guild.id,
            type = CosmosItemType.GuildPortals,
            guildPortals = new() { activePortals = guild.GetOpenPortals(Now) },
        };

    private static CosmosItem TradeOf(Guild guild) =>
        new()
        {
            id = guild.id,
            type = CosmosItemType.GuildTrade,
            guildTrade = new() { items = guild.shelf.ConvertAll(offer => offer.Item) },
        };

    private static CosmosItem BoardOf(Guild guild) =>
        new()
        {
            id = guild.id,
            type = CosmosItemType.GuildChallenges,
            guildChallenges = guild.board,
        };

    /// <summary>Of two who buy the same places, the slower one is refused and gets his gems back.</summary>
    private static void RaiseSlots(Guild guild, Account caller, Request request)
    {
        if (request.Flag("SyncOnly"))
            return;
        int total = request.Number("ExtraMemberSlots", 0, GuildController.MostExtraSlots);
        Refusal.Unless(total > guild.extraSlots, ErrorType.NoChangeNeeded);
        guild.extraSlots = total;
    }

    private void AddPortal(Guild guild, Account caller, Request request) =>
        guild.portals.Add(
            new()
            {
                uuid = NewUuid(),
                ownerId = caller.Id,
                ownerName = caller.Name ?? "",
                streetName = request.Text("StreetName", 0, Guild.LongestStreetName),
                lat = request.Fraction("Lat", 85),
                lon = request.Fraction("Lon", 180),
                expireTs = Now + Guild.PortalSeconds,
            }
        );

    private static void ExtendPortal(Guild guild, Account caller, Request request) =>
        FindPortal(guild, request).expireTs += Guild.PortalSeconds;

    private void RenamePortal(Guild guild, Account caller, Request request)
    {
        var portal = FindPortal(guild, request);
        Refusal.Unless(portal.ownerId == caller.Id || RoleIn(guild.id, caller.Id) != Member.Plain);
        portal.name = request.Text("Name", 0, Guild.LongestPortalName);
    }

    private static GuildPortal FindPortal(Guild guild, Request request) =>
        guild.portals.Find(portal => portal.uuid == request.Id("uuid")) ?? throw new Refusal(ErrorType.Unavailable);

    /// <summary>Items and coins live in the player's save: whether he had the item, only his game knows.</summary>
    private void AddOffer(Guild guild, Account caller, Request request)
    {
        var template = ItemCatalogue.Find((ItemId)request.Number("ItemId", 0, int.MaxValue)) ?? throw new Refusal();
        Refusal.Unless(guild.shelf.Count(offer => offer.Item.sellerId == caller.Id) < MostOffersPerMember, ErrorType.GuildAddFailed);
        int lastColour = Item.CustomArmorColorsCount() - 1;
        var item = new TradeItem
        {
            uuid = NewUuid(),
            sellerId = caller.Id,
            sellerName = caller.Name ?? "",
            id = (int)template.id,
            amount = request.Number("Amount", 1, template.stackable ? MostPieces : 1),
            crafted = request.Flag("Crafted") ? 1 : 0,
            rarity = request.Number("Rarity", 0, (int)Enum.GetValues<ItemRarity>().Max()),
            perkType = request.Number("PerkType", (int)ItemPerkType.None, Enum.GetValues<ItemPerkType>().Max(type => (int)type)),
            perkDelta = (float)request.Fraction("PerkDelta", float.MaxValue),
            color0 = request.Number("Color0", 0, lastColour),
            color1 = request.Number("Color1", 0, lastColour),
            color2 = request.Number("Color2", 0, lastColour),
            decal = request.Number("Decal", 0, Emblems.Count - 1),
        };
        guild.shelf.Add(new(item, Now));
    }

    private static void TakeOffer(Guild guild, Account caller, Request request)
    {
        string uuid = request.Id("Uuid");
        int amount = request.Number("Amount", 1, int.MaxValue);
        var offer =
            guild.shelf.Find(offer => offer.Item.uuid == uuid && offer.Item.amount >= amount)
            ?? throw new Refusal(ErrorType.GuildRemoveItemNotEnough);
        if ((offer.Item.amount -= amount) == 0)
            guild.shelf.Remove(offer);
    }

    /// <summary>What was done for another board counts for nothing, but is no mistake.</summary>
    private static void AddProgress(Guild guild, Account caller, Request request)
    {
        var type = (ChallengeBoardType)request.Number("ChallengeType", 0, (int)ChallengeBoardType.TotalChallengesCount - 1);
        long kind = request.Whole("ChallengeKind");
        int amount = request.Number("Amount", 1, MostPieces);
        if (
            request.Whole("BoardIdx") == guild.board.boardIdx
            && guild.board.challenges!.Find(goal => goal.type == type && goal.kind == kind) is { } challenge
        )
            Boards.Contribute(guild, challenge, caller.Id, caller.Name ?? "", amount);
    }

    private string NewUuid() => Chance.GetHexString(32, lowercase: true);
}
