namespace Vornhollow.Game.Tests;

/// <summary>A new game, and a second real player on its backend.</summary>
public abstract class TwoPlayerTest(string palName)
{
    protected TestGame game = null!;
    protected Pal pal = null!;

    protected GameController Hub => game.gameController;

    [SetUp]
    public void Meet()
    {
        game = new TestGame();
        pal = new Pal(game, palName);
    }

    [TearDown]
    public void Part()
    {
        pal.Dispose();
        game.Dispose();
    }

    /// <summary>The player's next call of that name fails.</summary>
    protected void Fail(string call) => game.Backend.Mishaps.Fail(call);
}
