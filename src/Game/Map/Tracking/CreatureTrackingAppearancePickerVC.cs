namespace Vornhollow.Game;

/// <summary>The appearances that can be met now, and for how long. The list follows the change of the month.</summary>
public class CreatureTrackingAppearancePickerVC : CompanionAppearancePickerVC
{
    private SeasonalCollections.Theme? displayedTrackingTheme;

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (SeasonalCollections.Active(gameController) != displayedTrackingTheme)
            RefreshOptions();
    }

    protected override bool IsAvailable(int id) => SeasonalCollections.CanTrackAppearance(id, gameController);

    protected override string Describe(int id) =>
        SeasonalCollections.Get(id) is { } theme
            ? SeasonalText.Get("Ends", Month(theme.Month, genitive: true))
            : SeasonalText.Get("AlwaysAvailable");

    protected override void RefreshOptions()
    {
        displayedTrackingTheme = SeasonalCollections.Active(gameController);
        if (!IsAvailable(Selected))
            Selected = SeasonalCollections.Normal;
        base.RefreshOptions();
    }

    [Sample]
    private void InDecember() =>
        gameController.Scene.Clock.Server.Receive(
            TimeUtil.GetUnixTime(SeasonalCollections.Get(SeasonalCollections.Christmas)!.FirstReleaseUtc)
        );
}
