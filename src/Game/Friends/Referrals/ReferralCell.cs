namespace Vornhollow.Game;

/// <summary>One row of the invitations: a guest of the player, his own host, or the note that ends the list.</summary>
public class ReferralCell : GameWidget
{
    public Widget paper = null!,
        refereeIcon = null!,
        referrerIcon = null!;
    public Label nameLabel = null!,
        progressLabel = null!,
        footerLabel = null!;
    public Button claimButton = null!;

    /// <summary>The guest; none in the other two rows.</summary>
    public CosmosItem? cosmosItem;

    private ReferralCellListener? listener;

    private ReferralController Referrals => gameController.referralController;

    public void Setup(CosmosItem guest, ReferralCellListener? listener)
    {
        int level = guest.player?.level ?? 0;
        Show(guest, guest.player?.name, Referrals.CanClaimReferrerReward(guest), listener);
        progressLabel.Text =
            level < ReferralController.LevelForReward
                ? $"{Texts.Get("General/Level")}\n{level} / {ReferralController.LevelForReward}"
                : Texts.Get("General/Claimed");
    }

    public void SetupReferee(ReferralCellListener? listener)
    {
        Show(null, Referrals.refereeName, Referrals.CanClaimRefereeReward(), listener);
        bool isTooEarly = gameController.progressController.level.GetValue() < ReferralController.LevelForReward;
        progressLabel.Text = Texts.Get(isTooEarly ? "Hud/ReferralReachLevel5" : "General/Claimed");
    }

    public void SetupFooter()
    {
        paper.Active = false;
        footerLabel.Active = true;
    }

    private void Show(CosmosItem? guest, string? name, bool isClaimable, ReferralCellListener? listener)
    {
        cosmosItem = guest;
        this.listener = listener;
        paper.Active = true;
        footerLabel.Active = false;
        refereeIcon.Active = guest == null;
        referrerIcon.Active = guest != null;
        nameLabel.Text = StringUtil.PlayerName(name);
        nameLabel.Color = guest == null ? Theme.Color("link") : null;
        claimButton.Active = isClaimable;
        progressLabel.Active = !isClaimable;
    }

    private void OnClaimPressed() => listener?.OnClaimPressed(this);

    [Sample]
    private void Guest() =>
        Setup(
            new CosmosItem
            {
                player = new Player { name = "Odo", level = 5 },
            },
            null
        );
}

/// <summary>The screen that a <see cref="ReferralCell"/> stands on.</summary>
public interface ReferralCellListener
{
    void OnClaimPressed(ReferralCell cell);
}
