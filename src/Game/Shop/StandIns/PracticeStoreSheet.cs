namespace Vornhollow.Game;

/// <summary>Where the practice store asks whether to buy. It does not look like the game, because it stands for somebody else.</summary>
public class PracticeStoreSheet : Cover
{
    public Label productText = null!,
        priceText = null!;
    public Widget otherOutcomes = null!;
    public Button buyButton = null!,
        cancelButton = null!;

    private Action<PracticeOutcome>? answered;

    public void Setup(string product, string price, bool offersOtherOutcomes, Action<PracticeOutcome>? answered)
    {
        productText.Text = product;
        priceText.Text = price;
        otherOutcomes.Active = offersOtherOutcomes;
        this.answered = answered;
    }

    public void Answer(PracticeOutcome outcome)
    {
        if (TryLeave())
            answered?.Invoke(outcome);
    }

    public override void OnCloseButtonPressed() => Answer(PracticeOutcome.Cancel);

    private void OnBuyPressed() => Answer(PracticeOutcome.Buy);

    private void OnDeclinePressed() => Answer(PracticeOutcome.Decline);

    private void OnAskForApprovalPressed() => Answer(PracticeOutcome.AskForApproval);

    private void OnAskAndBeRefusedPressed() => Answer(PracticeOutcome.AskAndBeRefused);

    private void OnDeliverLatePressed() => Answer(PracticeOutcome.PayDeliverLate);

    [Sample]
    private void ForPlayers() => Setup(Texts.Get("Store/GemPack"), Texts.Get("Store/Price", "4.99"), offersOtherOutcomes: false, null);

    [Sample]
    private void ForDevelopers() => Setup(Texts.Get("Store/DailyOffer"), Texts.Get("Store/Price", "1.99"), offersOtherOutcomes: true, null);
}

public enum PracticeOutcome
{
    Buy,
    Cancel,
    Decline,
    AskForApproval,
    AskAndBeRefused,
    PayDeliverLate,
}
