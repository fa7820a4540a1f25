namespace Vornhollow.Game.Tests;

public sealed partial class TestGame
{
    public int Coins => gameController.walletController.GetBalance(Currency.CoinsId);

    /// <summary>What a start would find now.</summary>
    public SaveCopy? StoredSave => SaveCopy.From(SaveGameUtil.GetLocalSavegame(Host.Store));

    public void Earn(int coins) => gameController.walletController.Add(Currency.CoinsId, coins);

    /// <summary>Plays until no copy is on its way to the cloud.</summary>
    public void FinishUpload() => Scene.StepUntil(() => !gameController.playfabController.isSaving);

    /// <summary>Plays until the newest save has reached the disk and the cloud.</summary>
    public void FinishSavingToTheCloud()
    {
        gameController.saveWriter.Finish();
        Scene.StepUntil(() => gameController.playfabController.latestSaveGame == null);
    }

    /// <summary>Starts anew with this text as the stored save, and plays the first frames whatever comes of it.</summary>
    public void StartWithStored(string stored)
    {
        gameController.RestartWithSave("");
        Host.Store.Set(SaveGameUtil.Key, stored);
        Scene.Step(frames: 2);
    }

    /// <summary>The present game as JSON, after a change that the game itself does not see.</summary>
    public string SaveWith(Action<SaveGameData> change)
    {
        var save = gameController.GatherSaveGame();
        change(save);
        return save.ToJson();
    }

    /// <summary>Plays until the backend has answered, and gives the answer.</summary>
    public T Await<T>(Task<T> call)
    {
        // The game's clock must not outrun an answer that comes from another thread.
        Scene.StepUntil(() => Task.WaitAny([call], millisecondsTimeout: 1) == 0);
        return call.GetAwaiter().GetResult();
    }

    /// <summary>Plays until a screen of this class is on top.</summary>
    public T WaitFor<T>()
        where T : ViewController
    {
        Scene.StepUntil(() => TopScreen is T);
        return Top<T>();
    }
}
