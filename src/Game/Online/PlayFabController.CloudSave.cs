using Newtonsoft.Json;

namespace Vornhollow.Game;

// The copy of the save on the backend. It is only written after a look at what is there.
public partial class PlayFabController
{
    public const string AttemptKey = "lastSaveAttemptTime";

    private const string DataVersionKey = "saveGameDataVersion",
        DataOwnerKey = "saveGameDataOwner",
        SentKey = "saveGameSent",
        ElsewhereKey = "saveGameElsewhere",
        NewHeroKey = "newHeroWanted",
        AutoSave = "autosave";

    /// <summary>The newest save that the cloud does not have yet.</summary>
    public string? latestSaveGame;

    public bool isSaving;

    // From the start of a sign-in to the restart, the save in memory is not that of the account the backend speaks for.
    private bool isChangingAccount;

    private Task flushing = Task.CompletedTask;

    /// <summary>The version of the cloud's copy that this device wrote or took over.</summary>
    public uint saveGameDataVersion
    {
        get => (uint)Store.GetNumber(DataVersionKey);
        private set
        {
            Store.Set(DataVersionKey, value);
            Store.Delete(SentKey);
            gameController.FlushStore();
        }
    }

    /// <summary>The player begins anew, whatever the cloud has kept. Without that wish its hero comes back to an empty device.</summary>
    public bool IsNewHeroWanted
    {
        get => Store.GetNumber(NewHeroKey) == 1;
        set => Store.Set(NewHeroKey, value ? 1 : 0);
    }

    private bool MayWrite => !isChangingAccount && gameController.CanSave;

    public void EnableAutoSave() =>
        Every(
            120,
            () =>
            {
                if (IsLoggedIn() && latestSaveGame != null && !isSaving)
                    WriteSaveGameWithMergeConflictCheck();
            },
            first: 3,
            AutoSave
        );

    public void DisableAutoSave() => Stop(AutoSave);

    /// <summary>The local save no longer follows from the cloud's: the next start compares the two before it writes.</summary>
    public void ForgetCloudCopy()
    {
        Store.Delete(AttemptKey);
        saveGameDataVersion = 0;
    }

    /// <summary>Another save takes the place of the one that the player's other accounts know.</summary>
    public void ForgetOtherClouds()
    {
        Store.Delete(ElsewhereKey);
        gameController.FlushStore();
    }

    /// <summary>For the moments after which the hero must be found in the cloud: no waiting for the quarter of an hour.</summary>
    public void WriteSaveGameAtOnce()
    {
        Run(Write(), nameof(WriteSaveGameAtOnce));

        IEnumerator<Wait> Write()
        {
            gameController.Save(async: true);
            yield return Wait.Until(() => gameController.saveWriter.IsIdle && !isSaving);
            Store.Delete(AttemptKey);
            WriteSaveGameWithMergeConflictCheck();
        }
    }

    public void WriteSaveGameWithMergeConflictCheck()
    {
        if (!MayWrite || isSaving || !TryPassGate(AttemptKey, gameController.configController.interSaveMinuteDelay))
            return;

        isSaving = true;
        this.Ask(
            Backend.GetUserData(saveGameDataVersion),
            reply =>
            {
                isSaving = false;
                if (!MayWrite)
                    return;
                if (reply.Data?.GetValueOrDefault(SaveCopy.CloudRecord) is not { } inCloud)
                    WriteSaveGame();
                else if (latestSaveGame != null && (inCloud == CompressUtil.CompressString(latestSaveGame) || WasSent(inCloud)))
                {
                    saveGameDataVersion = reply.DataVersion;
                    WriteSaveGame();
                }
                else
                    gameController.OnCloudConflict(inCloud);
            },
            error => GiveUpSaving("Playfab sync check failed!", error)
        );
    }

    public void WriteSaveGame()
    {
        if (latestSaveGame is not { } json || !MayWrite)
            return;
        isSaving = true;
        Watch(Write(json));
    }

    /// <summary>Makes the chosen save that of the cloud.</summary>
    /// <param name="requiresRestart">It is not the game that is running, and replaces it. The running game is saved already, perhaps
    /// further than the text.</param>
    public void ResolveConflict(string json, bool requiresRestart)
    {
        if (!MayWrite)
            return;
        Upload(
            json,
            CompressUtil.CompressString(json),
            version =>
            {
                if (requiresRestart && !gameController.RestartWithSave(json))
                    return;
                saveGameDataVersion = version;
                EnableAutoSave();
            },
            error => OfferRetry(error, () => ResolveConflict(json, requiresRestart))
        );
    }

    /// <summary>Replaces the local save by the cloud's and starts anew.</summary>
    /// <param name="foundNone">Called instead when the cloud has no copy that can be read.</param>
    /// <param name="tooNew">Called once the player knows that the copy needs a newer version.</param>
    public void RestoreFromCloud(Action foundNone, Action<BackendException> failed, Action? tooNew = null) =>
        this.Ask(
            Backend.GetUserData(0),
            reply =>
            {
                if (CopyIn(reply) is not { } copy)
                    foundNone();
                else if (copy.IsFromNewerVersion)
                    gameController.TellOfNewerSave(copy, tooNew);
                else if (gameController.RestartWithSave(copy.Json))
                    saveGameDataVersion = reply.DataVersion;
            },
            failed
        );

    private void LoadUserData() => RestoreFromCloud(StartAnew, error => OfferRetry(error, LoadUserData), StartAnew);

    private void StartAnew() => gameController.RestartGame(returnToDefaultMode: true);

    private static SaveCopy? CopyIn(UserDataResult reply) => SaveCopy.FromCloud(reply.Data?.GetValueOrDefault(SaveCopy.CloudRecord));

    private void Upload(string json, string copy, Action<uint> written, Action<BackendException> failed)
    {
        isSaving = true;
        this.Ask(
            Backend.UpdateUserData(SaveCopy.CloudRecord, copy),
            version =>
            {
                isSaving = false;
                if (isChangingAccount)
                    return;
                IsNewHeroWanted = false;
                if (latestSaveGame == json)
                    latestSaveGame = null;
                written(version);
            },
            failed
        );
    }

    /// <summary>Whoever leaves before the answer has come is not asked about his own save at the next start: what is sent is noted before.</summary>
    private async Task Write(string json)
    {
        string copy = await Task.Run(() => CompressUtil.CompressString(json));
        if (IsDestroyed)
            return;
        Store.Set(SentKey, StringUtil.ComputeMD5Hash(copy));
        flushing = Task.Run(TryFlush);
        await flushing;
        if (IsDestroyed)
            return;
        isSaving = false;
        if (MayWrite)
            Upload(json, copy, version => saveGameDataVersion = version, error => GiveUpSaving("Playfab save failed!", error));
    }

    /// <summary>Nothing of this scene may reach the disk after the next one has read it, or after the game has ended.</summary>
    protected override void OnDestroy() => Task.WhenAny(flushing).GetAwaiter().GetResult();

    /// <summary>Of a full disk the player hears when the game itself is saved, and the cloud is all the more welcome.</summary>
    private void TryFlush()
    {
        try
        {
            Store.Flush();
        }
        catch (IOException e)
        {
            Log.Error($"[PlayFabController] {e.Message}");
        }
    }

    /// <summary>The same hero may play in several worlds by turns. Each has an account and a copy of its own, and none is news to him.</summary>
    private void ChangeCloud(string? from, string to)
    {
        var elsewhere = ReadOtherClouds();
        if (from != null)
            elsewhere[from] = new(saveGameDataVersion, Store.GetText(SentKey));
        elsewhere.Remove(to, out var known);
        Store.Set(ElsewhereKey, JsonConvert.SerializeObject(elsewhere));
        Store.Set(DataOwnerKey, to);
        saveGameDataVersion = known?.Version ?? 0;
        if (known?.Sent is { } sent)
            Store.Set(SentKey, sent);
    }

    /// <summary>Without a readable note the player may be asked about his own hero, which is better than no game.</summary>
    private Dictionary<string, KnownCopy> ReadOtherClouds()
    {
        try
        {
            return ForeignJson.Read<Dictionary<string, KnownCopy>>(Store.GetText(ElsewhereKey) ?? "") ?? [];
        }
        catch (JsonException e)
        {
            Log.Error($"[PlayFabController] What other worlds know of the hero is unreadable: {e.Message}");
            return [];
        }
    }

    private bool WasSent(string copy) => Store.GetText(SentKey) == StringUtil.ComputeMD5Hash(copy);

    private void GiveUpSaving(string what, BackendException error)
    {
        isSaving = false;
        Log.Error($"[PlayFabController] {what} {error.Message}");
    }

    /// <param name="Version">The one that this device wrote or took over.</param>
    /// <param name="Sent">Tells a copy whose arrival was never heard of.</param>
    private sealed record KnownCopy(uint Version, string? Sent);
}
