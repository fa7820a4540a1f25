namespace Vornhollow.Game;

/// <summary>Lets the player choose between the save of this device and another one that the cloud holds.</summary>
public class MergeConflictVC : QuestionVC
{
    public SaveCopyCell localCell = null!,
        serverCell = null!;

    /// <summary>A side without a save cannot be chosen.</summary>
    /// <param name="lastPlayed">When the hero of this device was played, if that is not now.</param>
    public void Setup(SaveCopy? local, SaveCopy? server, string? lastPlayed = null)
    {
        localCell.Setup(
            Texts.Get("Account/SaveConflictThisDevice"),
            local,
            copy => Choose("MergeConflictLocal", copy, server, requiresRestart: false),
            lastPlayed
        );
        serverCell.Setup(
            Texts.Get("Account/SaveConflictServer"),
            server,
            copy => Choose("MergeConflictRemote", copy, local, requiresRestart: true)
        );
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "MergeConflictOpened");

    /// <summary>Whoever gives up the hero who has come further is told what he loses.</summary>
    private void Choose(string analyticsEvent, SaveCopy copy, SaveCopy? other, bool requiresRestart)
    {
        if (other is not { Experience: { } lost } || lost <= (copy.Experience ?? 0))
        {
            Keep();
            return;
        }
        Click();
        GeneralDialogVC
            .Ask(
                gameController,
                Texts.Get("Account/SaveConflictTitle"),
                Texts.Get(
                    "Account/SaveConflictLoss",
                    $"{other.Data.progressController?.level}",
                    SaveCopyCell.Grouped(lost),
                    SaveCopyCell.Grouped(other.GetBalance(Currency.CoinsId)),
                    SaveCopyCell.Grouped(other.GetBalance(Currency.DiamondsId))
                ),
                Keep,
                SpritePath.Icon("quill-ink", "gold", "goldDark"),
                yes: Texts.Get("General/Replace"),
                no: Texts.Get("General/Keep")
            )
            .ConfirmInRed();

        void Keep()
        {
            CloseWithClick(analyticsEvent);
            gameController.playfabController.ResolveConflict(copy.Json, requiresRestart);
        }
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
