namespace Vornhollow.Game;

/// <summary>Stands on top of the board while rewards wait.</summary>
public class GuildChallengeClaimAllCell : Widget
{
    public Label descriptionLabel = null!;
    public Button claimButton = null!;

    private GuildsVC? guildsVC;

    public void Setup(GuildsVC? guildsVC, int claimAmount)
    {
        this.guildsVC = guildsVC;
        descriptionLabel.Text = Texts.Get("Guilds/ClaimAllDescription", $"{claimAmount}");
    }

    private void OnClaimButtonPressed() => guildsVC?.OnClaimAllPressed();

    [Sample]
    private void Three() => Setup(null, 3);
}
