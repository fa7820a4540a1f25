namespace Vornhollow.Game;

/// <summary>One player whom the search has found.</summary>
public class FriendSearchCell : Widget
{
    public NameMedal medal = null!;
    public Label nameLabel = null!,
        levelLabel = null!;
    public Button viewButton = null!;

    public CosmosItem cosmosItem = null!;

    private FriendSearchCellListener? listener;

    public void Setup(CosmosItem cosmosItem, FriendSearchCellListener? listener)
    {
        this.cosmosItem = cosmosItem;
        this.listener = listener;
        nameLabel.Text = StringUtil.PlayerName(cosmosItem.player?.name);
        medal.Setup(nameLabel.Text);
        levelLabel.Active = cosmosItem.player?.level > 0;
        levelLabel.Text = Texts.Get("Hud/LevelX", $"{cosmosItem.player?.level}");
    }

    private void OnViewPressed() => listener?.OnAddFriendPressed(this);

    [Sample]
    private void Found() =>
        Setup(
            new CosmosItem
            {
                player = new Player { name = "Maren Thistlewood", level = 12 },
            },
            null
        );
}

/// <summary>The screen that a <see cref="FriendSearchCell"/> stands on.</summary>
public interface FriendSearchCellListener
{
    void OnAddFriendPressed(FriendSearchCell cell);
}
