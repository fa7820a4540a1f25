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

    /// <summary>Tells the player what he loses with this hero.</summary>
    /// <param name="term">Says which of the two it is.</param>
    public static void AskToGiveUp(GameController gameController, string term, SaveCopy hero, Action<bool> answered) =>
        GeneralDialogVC
            .Present(
                gameController,
                Texts.Get("Account/SaveConflictTitle"),
                Texts.Get(
                    term,
                    $"{hero.Data.progressController?.level}",
                    SaveCopyCell.Grouped(hero.Experience),
                    SaveCopyCell.Grouped(hero.GetBalance(Currency.CoinsId)),
                    SaveCopyCell.Grouped(hero.GetBalance(Currency.DiamondsId))
                ),
                Texts.Get("General/Replace"),
                Texts.Get("General/Keep"),
                isGivenUp => answered(isGivenUp),
                SpritePath.Icon("quill-ink", "gold", "goldDark")
            )
            .ConfirmInRed();

    /// <summary>The hero who has come further is only given up knowingly.</summary>
    private void Choose(string analyticsEvent, SaveCopy copy, SaveCopy? other, bool requiresRestart)
    {
        if (other?.IsFurtherThan(copy) != true)
        {
            Keep();
            return;
        }
        Click();
        AskToGiveUp(
            gameController,
            "Account/SaveConflictLoss",
            other,
            isGivenUp =>
            {
                if (isGivenUp)
                    Keep();
            }
        );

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
