namespace Vornhollow.Game;

/// <summary>The game's pages on seven networks, each with its gems until it has been opened.</summary>
public class SocialFollowVC() : PromptVC("SocialFollow")
{
    public List<SocialFollowCell> rows = [];

    public override void OnWillAppear(bool newlyPresented)
    {
        base.OnWillAppear(newlyPresented);
        RefreshDisplay();
    }

    protected override void SetScene()
    {
        Place("Signpost", 2.2f, .6f, 1.2f, aside: -10);
        Place(EnemyId.Goat, .9f, 0, .9f, aside: 55);
        Place(EnemyId.Boar, -.8f, 0, .75f, aside: 55);
        Place(EnemyId.Snail, -2.2f, 0, .6f, aside: 55);
    }

    private void RefreshDisplay()
    {
        foreach (var (row, network) in rows.Zip(SocialNetwork.All))
        {
            row.Active = network.Page != "";
            row.Setup(network, () => OnNetworkPressed(network));
        }
    }

    private void OnNetworkPressed(SocialNetwork network)
    {
        Click("SocialFollowPressed" + network.Key);
        if (network.TryReward(gameController))
            gameController.sfxController.PlayCollect();
        RefreshDisplay();
        Links.Open(gameController, network.Page);
    }

    [Sample]
    private void TwoFollowed() => gameController.progressController.twFollowed = gameController.progressController.ytFollowed = true;
}
