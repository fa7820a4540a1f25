namespace Vornhollow.Game;

/// <summary>Friends' calls to a boss fight. The backend sends none, so the button that leads here stays grey.</summary>
public class FriendBossFightsVC : ViewController
{
    public ListView list = null!;

    public override void OnCloseButtonPressed() => CloseWithClick();

    [Sample]
    private void Called()
    {
        string[] names = ["Maren Thistlewood", "Wilhelmina von Wolkenburg", "Odo"];
        list.Show<FriendBossFightCell>(names.Length, (cell, i) => cell.Setup(new BossFightInvite { senderName = names[i] }));
    }
}
