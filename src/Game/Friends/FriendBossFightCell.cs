namespace Vornhollow.Game;

/// <summary>One friend's call to a boss fight.</summary>
public class FriendBossFightCell : Widget
{
    public NameMedal medal = null!;
    public Label nameLabel = null!,
        joinButtonText = null!;

    public void Setup(BossFightInvite invite)
    {
        nameLabel.Text = StringUtil.PlayerName(invite.senderName);
        medal.Setup(nameLabel.Text);
        joinButtonText.Text = StringUtil.Exclaim("General/Join");
    }

    [Sample]
    private void Called() => Setup(new BossFightInvite { senderName = "Maren Thistlewood" });
}
