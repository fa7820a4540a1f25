namespace Vornhollow.Game;

/// <summary>Once, after loading: an invitation to the players' chat outside the game.</summary>
public class DiscordInviteVC() : PromptVC("DiscordInvite")
{
    public Button yesButton = null!,
        noButton = null!;

    public override bool CanBeClosedByBackground() => false;

    public override bool CanBeClosedByBackKey() => true;

    protected override void SetScene()
    {
        Place("Midsummer: bonfire", 0, .8f, .75f);
        Place(EnemyId.RabbitArcher, -1.2f, 0, .9f, aside: 35);
        Place(EnemyId.BearWarrior, 1.25f, .2f, .85f, aside: -35);
    }

    private void OnYesButtonPressed()
    {
        CloseAs("Pressed");
        Links.Open(gameController, BuildSettings.Current.communityInvite);
    }

    private void OnNoButtonPressed() => OnCloseButtonPressed();
}
