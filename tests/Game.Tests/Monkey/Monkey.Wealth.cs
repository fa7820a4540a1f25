namespace Vornhollow.Game.Tests;

// What the player owns when a scene ends, for whatever reason, he must own when the next has loaded.
public sealed partial class Monkey
{
    private (GameController Owner, Wealth Wealth)? left;

    /// <summary>A game that gives way to another save owes nothing.</summary>
    private void NoteWealth()
    {
        if (game.Scene.Find<GameController>() is { } hub)
            left = hub.CanSave ? (hub, Wealth.Of(hub)) : null;
    }

    private void CompareWealth()
    {
        if (Hub.LoadFailure is { } failure)
            throw new InvalidOperationException("The game cannot load what it has saved", failure);
        if (left is not var (owner, before) || owner == Hub || !Hub.CanSave)
            return;
        left = null;
        if (Wealth.Of(Hub).DifferenceFrom(before) is not "" and var difference)
            throw new InvalidOperationException($"Wealth differs after a restart: {difference}");
    }

    /// <summary>What was asked to be saved reaches the disk, and nothing is saved in farewell.</summary>
    private void Kill()
    {
        Note("kill");
        Pass(.1);
        Hub.saveWriter.Finish();
        NoteWealth();
        RestartProgram();
    }

    private sealed class Farewell(Action take) : Component
    {
        protected override void OnRestart() => take();

        protected override void OnQuit() => take();
    }
}
