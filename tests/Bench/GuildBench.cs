/*
 * Times three long lists through ListTiming: the armour in the bag, the guild finder and a guild's
 * chat. The order matters: the finder is measured while the player has no guild of his own, and
 * the chat only after he has founded one and its messages have arrived.
 */
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>A finder with as many guilds as it shows, and a guild's full chat. The answers of the backend are part of the opening.</summary>
sealed class GuildBench : IMeasurement
{
    private const int RealGuilds = 20,
        Messages = 100,
        Pieces = 100,
        ArmorTab = 2;

    public void Measure(Window window, Report report)
    {
        using var game = new TestGame(window: window);
        var hub = game.gameController;
        game.SkipTutorials();
        for (int i = 0; i < RealGuilds; i++)
        {
            using var founder = new Pal(game, $"Founder {i}");
            // Every fourth guild is locked, 5 of the 20, so that the finder shows both kinds.
            founder.Found($"Wanderers {i}", isLocked: i % 4 == 0);
        }
        var armor = hub.inventoryController.GetItemTemplates(ItemCategory.Armor);
        // Goes round the first twelve templates, so there must be at least that many.
        for (int i = 0; i < Pieces; i++)
            hub.inventoryController.Add(armor[i % 12].id, 1);

        var lists = new ListTiming(game, window, report);
        lists.Print<InventoryVC>("100 pieces of the bag", screen => screen.itemList, _ => true, screen => screen.tabIdx = ArmorTab);
        lists.Print<GuildSelectVC>("50 guilds", screen => screen.list, screen => !screen.loadingGuilds);

        // Founding a guild costs diamonds, so the balance is set first.
        game.SetBalance(Currency.DiamondsId, GuildController.GuildJoinCost);
        game.Await(hub.guildController.Create(new("Talkers", "We talk.", false, 0, 0, 0)));
        for (int i = 0; i < Messages; i++)
            hub.azureController.SendChatMessage($"{i}: who needs iron? I have more than I can carry.");
        // Waits for an exact count, so the list of latest messages must be able to hold all 100.
        game.Scene.StepUntil(() => hub.azureController.latestReceivedChatMessages.Count == Messages);
        lists.Print<GuildsVC>(
            "100 messages",
            screen => screen.chat.list,
            screen => !screen.chat.notice.Active,
            screen => screen.SwitchToTab(GuildsTabs.Chat)
        );
    }
}
