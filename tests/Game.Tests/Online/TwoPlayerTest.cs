namespace Vornhollow.Game.Tests;

/// <summary>A new game, and a second real player on its backend.</summary>
public abstract class TwoPlayerTest(string palName) : GameFixture
{
    protected Pal pal = null!;

    [SetUp]
    public void Meet() => pal = new Pal(game, palName);

    [TearDown]
    public void Part() => pal.Dispose();

    /// <summary>The player's next call of that name fails.</summary>
    protected void Fail(string call) => game.Backend.Mishaps.Fail(call);
}
