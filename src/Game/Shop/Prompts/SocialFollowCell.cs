namespace Vornhollow.Game;

/// <summary>One network to follow: its gems, or a check mark once they are paid.</summary>
public class SocialFollowCell : GameWidget
{
    public Button button = null!;
    public Icon symbol = null!;
    public Label nameText = null!,
        gemLabel = null!;
    public Widget gems = null!,
        check = null!;

    public void Setup(SocialNetwork network, Action? pressed)
    {
        symbol.Symbol = network.Symbol;
        nameText.Text = network.Name;
        gemLabel.Text = $"+{SocialNetwork.Gems}";
        check.Active = network.IsFollowed(gameController.progressController);
        gems.Active = !check.Active;
        button.Click = pressed;
    }

    [Sample]
    private void First() => Setup(SocialNetwork.All[0], null);
}
