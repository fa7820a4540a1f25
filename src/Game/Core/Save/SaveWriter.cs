namespace Vornhollow.Game;

/// <summary>
/// Writes the save away from the frame, one at a time: the running one finishes, then the newest state follows. It
/// stands last in the tree, so that it hears of a restart or the end after all who still want to save.
/// </summary>
public sealed class SaveWriter : Controller
{
    private const int Attempts = 2,
        SecondsBetweenWarnings = 180;

    private Task<string?>? writing; // answers the JSON, or none when only the store was flushed
    private bool isSaveWanted,
        isFlushWanted;
    private int failures;
    private double nextWarning;
    private GeneralDialogVC? warning;

    public bool IsIdle => writing == null && !HasWork;

    /// <summary>Whether the last attempt to write went wrong.</summary>
    public bool HasFailed => failures > 0;

    private bool HasWork => isFlushWanted || isSaveWanted && gameController.CanSave;

    private bool IsWarningDue => Scene.Clock.RealTime >= nextWarning;

    public void Want() => isSaveWanted = true;

    public void WantFlush() => isFlushWanted = true;

    /// <summary>Returns when all that was asked for is on the disk, or has failed twice.</summary>
    public void Finish()
    {
        while (!IsIdle)
        {
            writing ??= Begin();
            Conclude();
        }
    }

    /// <summary>Whether the game is on the disk now. The caller tells the player if it is not.</summary>
    public bool TrySaveNow()
    {
        nextWarning = Scene.Clock.RealTime + SecondsBetweenWarnings;
        TryAgain();
        Finish();
        return failures == 0;
    }

    public void TellFailure(Exception failure, Action retry)
    {
        nextWarning = Scene.Clock.RealTime + SecondsBetweenWarnings;
        warning?.Close();
        string text = $"{Texts.Get("Loading/SaveFailed")}\n<size=70%>{Texts.Quote(failure.Message)}</size>";
        warning = GeneralDialogVC.Present(
            gameController,
            Texts.Get("General/Oops"),
            text,
            Texts.Get("General/Retry"),
            e: _ => retry(),
            icon: SpritePath.Icon("quill-ink", "gold", "goldDark"),
            showClose: gameController.CanSave
        );
    }

    protected override void OnLateFrame()
    {
        if (writing is { IsCompleted: true })
            Conclude();
        // While saving fails it is tried again now and then, and the player is reminded.
        if (failures >= Attempts && IsIdle && IsWarningDue)
            TryAgain();
        if (writing == null && HasWork)
            writing = Begin();
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused)
            gameController.Save(async: false);
    }

    protected override void OnRestart() => gameController.Save(async: false);

    protected override void OnQuit() => gameController.Save(async: false);

    /// <summary>Nothing of this scene may reach the disk after the next one has read it.</summary>
    protected override void OnDestroy() => Task.WhenAny(writing ?? Task.CompletedTask).GetAwaiter().GetResult();

    private Task<string?> Begin()
    {
        bool saves = isSaveWanted && gameController.CanSave;
        isSaveWanted = isSaveWanted && !saves;
        isFlushWanted = false;
        return Write(gameController.host.Store, saves ? gameController.GatherSaveGame : null);
    }

    /// <summary>Gathers on the scene's thread and ends on a worker, so that the scene may wait for it.</summary>
    private static async Task<string?> Write(KeyValueStore store, Func<SaveGameData>? gather)
    {
        var save = gather?.Invoke();
        await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        string? json = save?.ToJson();
        if (json != null)
            SaveGameUtil.SaveLocalSavegame(store, json);
        else
            store.Flush();
        return json;
    }

    private void Conclude()
    {
        var ended = writing!;
        writing = null;
        try
        {
            if (ended.GetAwaiter().GetResult() is { } json)
                gameController.playfabController.latestSaveGame = json;
            failures = 0;
        }
        catch (Exception e) // whatever the cause, the player must not believe that he is saved
        {
            if (e is IOException)
                Log.Error($"[SaveWriter] {e.Message}");
            else
                Watch(ended);
            if (++failures < Attempts)
                isSaveWanted = isFlushWanted = true;
            else if (IsWarningDue && gameController.CanSave)
                TellFailure(e, OnRetryPressed);
        }
    }

    private void OnRetryPressed()
    {
        nextWarning = 0;
        TryAgain();
    }

    private void TryAgain()
    {
        failures = 0;
        Want();
    }
}
