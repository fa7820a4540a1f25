namespace Vornhollow.Game.Tests;

public sealed partial class TestGame
{
    public int Gems => Balance(Currency.DiamondsId);
    public bool IsSpinning => gameController.hudVC.simpleLoadingScreenVc.Active;

    /// <summary>The number with which a price begins.</summary>
    public static double NumberIn(string price) => double.Parse(price.Split(' ')[0], NumUtil.Culture);

    /// <summary>Opens the shop and scrolls to the row of this name.</summary>
    public ShopCell FindInShop(string name)
    {
        var shop = TopScreen as ShopVC ?? ShopVC.Open(gameController);
        Play(.2);
        for (float offset = 0; offset < shop.list.Range + 200; offset += 200)
        {
            shop.list.JumpTo(Math.Min(offset, shop.list.Range));
            if (Shown<ShopCell>(shop).Find(cell => cell.Row.name == name && IsWhollySeen(cell, shop.list)) is { } found)
                return found;
        }
        throw new InvalidOperationException($"The shop does not show {name}");
    }

    /// <summary>Answers the store's sheet, and plays until the game has heard of it.</summary>
    public void AnswerStore(PracticeOutcome outcome)
    {
        ((PracticeStoreSheet)Host.Cover!).Answer(outcome);
        Scene.Step(frames: 2);
    }

    /// <summary>Plays until the video that was asked for is over, and whoever asked has heard how it ended.</summary>
    public void WatchVideo(bool toItsEnd = true)
    {
        Scene.StepUntil(() => Host.Cover != null || !IsSpinning);
        if (!toItsEnd)
            Scene.Press(Key.Escape);
        Scene.StepUntil(() => !IsSpinning);
        Scene.Step(frames: 2);
    }
}
