namespace Vornhollow.Game;

/// <summary>One tier of a ladder with its rewards.</summary>
public class TieredEventRewardCell : GameWidget
{
    public Label tierLabel = null!;
    public Icon checkIcon = null!;
    public List<RewardCell> tiles = [];

    /// <summary>Green behind the player, gold where he stands.</summary>
    public static string LookOf(int index, TieredEventConfig ladder) =>
        index < ladder.currentTier ? "slipWorn"
        : index == ladder.currentTier ? "slipOn"
        : "slip";

    public static void Fill(List<RewardCell> tiles, Bundle rewards)
    {
        foreach (var (index, tile) in tiles.Index())
        {
            tile.Active = index < rewards.bundleEntries.Count;
            if (tile.Active)
                tile.Setup(rewards.bundleEntries[index]);
        }
    }

    public void Setup(TieredEventConfig ladder, int index)
    {
        Look = Theme.Look(LookOf(index, ladder));
        tierLabel.Text = Texts.Get("Events/TierIdentfier", $"{index + 1}");
        checkIcon.Active = index < ladder.currentTier;
        Fill(tiles, ladder.tiers[index].rewards);
    }

    [Sample]
    private void WithABuilding() =>
        Setup(gameController.liveEventsController.GetLiveEvent(LiveEventId.EpicEnemies_June2022)!.tieredEventConfig!, 3);
}
