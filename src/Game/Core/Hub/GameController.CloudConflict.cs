namespace Vornhollow.Game;

// The cloud holds a save that this device has not written. Which of the two heroes lives on?
public partial class GameController
{
    /// <summary>Something about the save waits for the free map. No other popup comes before it.</summary>
    private bool isSaveInQuestion;

    /// <summary>Where this device has no hero, the cloud's comes unasked; else, with the same experience and money, the local save wins.</summary>
    public void OnCloudConflict(string conflictedSaveGame)
    {
        playfabController.DisableAutoSave();
        if (isSaveInQuestion || navigationController.Find<MergeConflictVC>() != null)
            return;
        var server = SaveCopy.FromCloud(conflictedSaveGame);
        if (server is { IsFromNewerVersion: true })
        {
            if (!host.Told.Contains(nameof(TellOfNewerSave)))
                AskAboutSave(() => TellOfNewerSave(server));
            return;
        }

        // What the start itself has saved is no sign that the hero was played.
        string? lastPlayed = IsLoading && lastSaveDate != "" ? lastSaveDate : null;
        if (server != null && GetPlayedHero() is { } local)
        {
            if (local.IsWithoutHero && !server.IsWithoutHero && !playfabController.IsNewHeroWanted)
            {
                playfabController.ResolveConflict(server.Json, requiresRestart: true);
                return;
            }
            if (local.HasSameProgressAs(server))
            {
                playfabController.ResolveConflict(local.Json, requiresRestart: false);
                return;
            }
        }
        AskAboutSave(() => navigationController.Present<MergeConflictVC>(screen => screen.Setup(GetPlayedHero(), server, lastPlayed)));
    }

    /// <summary>It stays as it is: this version can neither play it nor replace it.</summary>
    public void TellOfNewerSave(SaveCopy copy, Action? then = null)
    {
        host.Told.Add(nameof(TellOfNewerSave));
        hudVC.simpleLoadingScreenVc.HideForAll();
        GeneralDialogVC.Tell(
            this,
            Texts.Get("General/Oops"),
            Texts.Get("Account/CloudSaveTooNew", Texts.Quote(copy.AppVersion)),
            SpritePath.Icon("quill-ink", "gold", "goldDark"),
            then
        );
    }

    /// <summary>As he is now, whatever the disk has of him; none before the game has begun.</summary>
    public SaveCopy? GetPlayedHero()
    {
        if (!CanSave)
            return null;
        var save = GatherSaveGame();
        return new(save.ToJson(), save);
    }

    /// <summary>What nobody has asked for must not come between the player and his next tap.</summary>
    public void WhenMapIsFree(Action then)
    {
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Until(() => IsMapUncovered);
            then();
        }
    }

    private void AskAboutSave(Action ask)
    {
        isSaveInQuestion = true;
        WhenMapIsFree(() =>
        {
            isSaveInQuestion = false;
            ask();
        });
    }
}
