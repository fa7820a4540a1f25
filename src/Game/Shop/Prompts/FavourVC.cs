namespace Vornhollow.Game;

/// <summary>Asks for a favour with yes and no, and thanks for a yes with gems, whatever the player then does outside the game.</summary>
public abstract class FavourVC(string analyticsName, int gems) : PromptVC(analyticsName)
{
    public Label rewardLabel = null!,
        gemsText = null!;
    public Button yesButton = null!,
        noButton = null!;

    protected ProgressController Progress => gameController.progressController;
    protected virtual string ThanksTerm => "Settings/ReviewAppTitle";

    public override void OnWillAppear(bool newlyPresented)
    {
        base.OnWillAppear(newlyPresented);
        rewardLabel.Text = StringUtil.Heading("General/Reward");
        gemsText.Text = $"+{gems}";
    }

    public override bool CanBeClosedByBackground() => false;

    /// <summary>It wants one of its answers.</summary>
    public override bool TryGoBack() => true;

    public void OnYesButtonPressed()
    {
        if (IsClosed)
            return;
        CloseAs("Yes");
        // First, so that what the favour has to tell lies on top of the reward.
        var thanks = Bundle.Of(BundleEntry.OfCurrency(Currency.DiamondsId, gems));
        RewardsVC.Present(gameController, thanks, Texts.Get(ThanksTerm), checkInventorySpace: false);
        DoFavour();
    }

    public void OnNoButtonPressed() => CloseAs("No");

    protected abstract void DoFavour();
}
