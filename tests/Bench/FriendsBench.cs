using Vornhollow.Game.Tests;

namespace Vornhollow.Bench;

/// <summary>A full list of friends and a full chat: showing them, and scrolling through them.</summary>
sealed class FriendsBench : IMeasurement
{
    private const float FrameSeconds = 1 / 60f;

    public void Measure(Window window, Report report)
    {
        using var game = new TestGame(window: window);
        var hub = game.gameController;
        game.SkipTutorials();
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

        var bag = Take<InventoryVC>(screen => screen.itemList, _ => true);
        Print("100 friends", Take<FriendsVC>(screen => screen.list, screen => !screen.notice.Active));
        Print("100 messages", Take<GlobalChatVC>(screen => screen.chat.list, screen => !screen.chat.notice.Active));

        void Print(string what, (double Opening, double Resting, double Scrolling) taken)
        {
            report.Row($"opening {what}, up to their first picture", taken.Opening, "the bag", bag.Opening);
            report.Row("  a frame while they scroll", taken.Scrolling, "a frame while they rest", taken.Resting);
        }

        (double Opening, double Resting, double Scrolling) Take<TScreen>(Func<TScreen, ListView> listOf, Func<TScreen, bool> isFilled)
            where TScreen : ViewController
        {
            TScreen screen = null!;
            double opening = Report.Frame(window, Open, times: 9);
            double resting = Report.Frame(window, Play);
            return (opening, resting, Report.Frame(window, Scroll, times: 150));

            void Open()
            {
                hub.navigationController.PopAllViewController();
                screen = ResourcesUtil.LoadGUI<TScreen>(hub);
                hub.navigationController.PresentViewController(screen, animated: false);
                game.Scene.StepUntil(() => isFilled(screen));
                Play();
            }

            void Scroll()
            {
                listOf(screen).Offset += 40;
                Play();
            }
        }

        void Play()
        {
            game.Loop.Advance(FrameSeconds);
            game.Loop.Draw(window.Picture, FrameSeconds);
        }
    }
}
