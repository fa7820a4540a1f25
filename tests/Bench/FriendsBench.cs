/*
 * Fills the friends list and the general chat with made-up entries, then has ListTiming open and
 * scroll the screen of each.
 */
using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>A full list of friends and a full chat: showing them, and scrolling through them.</summary>
sealed class FriendsBench : IMeasurement
{
    public void Measure(Window window, Report report)
    {
        using var game = new TestGame(window: window);
        var hub = game.gameController;
        // Comes before the screens are opened, so that no tutorial is timed with them.
        game.SkipTutorials();
        // One loop fills both, so each gets MaxFriends entries; the labels below are fixed text
        // and do not follow that constant.
        for (int i = 0; i < FriendsController.MaxFriends; i++)
        {
            hub.friendsController.specialUsers.Add(
                new()
                {
                    id = $"sim_{i}",
                    name = $"Wanderer {i}",
                    isFriend = true,
                    giftType = -1,
                }
            );
            hub.azureController.SendGlobalChatMessage(
                GlobalChatChannel.global_chat_general,
                $"{i}: who needs iron? I have more than I can carry."
            );
        }

        var lists = new ListTiming(game, window, report);
        // The last argument tells when the screen is ready: here, once its notice is gone.
        lists.Print<FriendsVC>("100 friends", screen => screen.list, screen => !screen.notice.Active);
        lists.Print<GlobalChatVC>("100 messages", screen => screen.chat.list, screen => !screen.chat.notice.Active);
    }
}
