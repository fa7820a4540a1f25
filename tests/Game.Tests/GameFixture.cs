namespace Vornhollow.Game.Tests;

/// <summary>Tests that each begin with a new player's game of their own.</summary>
public abstract class GameFixture
{
    protected TestGame game = null!;

    protected GameController Hub => game.gameController;

    [SetUp]
    public void StartGame() => game = new TestGame();

    [TearDown]
    public void EndGame() => game.Dispose();
}
