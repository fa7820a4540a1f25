namespace Vornhollow.Game;

/// <summary>One place to travel to, or to come back from.</summary>
public class PortalsCell : GameWidget
{
    private const int SecondsOfPlenty = 1200,
        SecondsOfHurry = 600;

    public Image regionImage = null!;
    public Label townLabel = null!,
        nameLabel = null!,
        lockLabel = null!,
        timeLabel = null!;
    public Widget timeNode = null!,
        lockIcon = null!;
    public Button renameButton = null!,
        useButton = null!,
        returnButton = null!;

    private Destination? destination;
    private long? shownSeconds;

    public void Setup(Destination destination)
    {
        this.destination = destination;
        Look = Theme.Look(destination.IsHere ? "slipWorn" : "slip");
        ResourcesUtil.LoadSpriteAsync(destination.RegionIcon, regionImage);
        nameLabel.Text = destination.Name;
        lockLabel.Text = destination.LockNote ?? "";
        lockLabel.Active = lockIcon.Active = destination.LockNote != null;
        useButton.Active = !destination.IsHere && destination.LockNote == null;
        returnButton.Active = destination.IsHere;
        renameButton.Active = destination.Rename != null;
        timeNode.Active = destination.EndTime != null;
        townLabel.Text = destination.Town ?? "";
        townLabel.Active = destination.Town != null;
        nameLabel.Wrap = !townLabel.Active;
        nameLabel.SetHeight(timeNode.Active || lockLabel.Active || townLabel.Active ? 38 : 76);
        shownSeconds = null;
        ShowTimeLeft();
    }

    protected override void Update(float seconds) => ShowTimeLeft();

    private void ShowTimeLeft()
    {
        if (destination?.EndTime is not { } end)
            return;
        long left = Math.Max(0, TimeUtil.GetTimeRemaining(end, gameController));
        if (!Assign(ref shownSeconds, left))
            return;
        timeLabel.Text = NumUtil.FormatRemainingTime(left);
        timeLabel.Color = left switch
        {
            >= SecondsOfPlenty => ColorUtil.LightGreen,
            >= SecondsOfHurry => ColorUtil.Orange,
            _ => ColorUtil.ColorFromHex("FF7A70"),
        };
    }

    private void OnGoPressed() => destination?.Go();

    private void OnRenamePressed() => destination?.Rename?.Invoke();

    [Sample]
    private void WhereThePlayerIs() =>
        Setup(
            new Destination("#1 Mill Lane", gameController.mapController.regionRoundSnowSprite, () => { })
            {
                IsHere = true,
                Rename = () => { },
            }
        );
}

/// <summary>What a <see cref="PortalsCell"/> shows and does.</summary>
/// <param name="Go">Asks about the journey there, or about the way home when the player is there already.</param>
public sealed record Destination(string Name, string RegionIcon, Action Go)
{
    public bool IsHere { get; init; }

    /// <summary>Where on Earth it lies, for a place whose name does not tell.</summary>
    public string? Town { get; init; }

    /// <summary>Why it cannot be used yet.</summary>
    public string? LockNote { get; init; }

    public Action? Rename { get; init; }

    /// <summary>The server time at which it closes.</summary>
    public long? EndTime { get; init; }
}
