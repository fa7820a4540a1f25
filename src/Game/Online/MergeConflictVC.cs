namespace Vornhollow.Game;

/// <summary>Lets the player choose between the save of this device and another one that the cloud holds.</summary>
public class MergeConflictVC : ViewController
{
    public SaveCopyCell localCell = null!,
        serverCell = null!;

    public override bool CanBeClosedByBackground() => false;

    /// <summary>A side without a save cannot be chosen.</summary>
    public void Setup(SaveCopy? local, SaveCopy? server)
    {
        localCell.Setup(
            Texts.Get("Account/SaveConflictThisDevice"),
            local,
            copy => Choose("MergeConflictLocal", copy, requiresRestart: false)
        );
        serverCell.Setup(
            Texts.Get("Account/SaveConflictServer"),
            server,
            copy => Choose("MergeConflictRemote", copy, requiresRestart: true)
        );
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "MergeConflictOpened");

    private void Choose(string analyticsEvent, SaveCopy copy, bool requiresRestart)
    {
        CloseWithClick(analyticsEvent);
        gameController.playfabController.ResolveConflict(copy.Json, requiresRestart);
    }

    [Sample]
    private void TwoSaves() => Setup(SampleCopy(1250, 840), SampleCopy(1_482_300, 96_215));

    [Sample]
    private void UnreadableServerCopy() => Setup(SampleCopy(1250, 840), null);

    private SaveCopy SampleCopy(int experience, int coins)
    {
        var save = gameController.GatherSaveGame();
        save.progressController!.experience = experience;
        save.walletController!.currencies!.Find(currency => currency.id == Currency.CoinsId)!.balance = coins;
        return new(save.ToJson(), save);
    }
}
