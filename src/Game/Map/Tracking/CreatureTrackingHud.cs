namespace Vornhollow.Game;

/// <summary>
/// Tracking on the map: the face of the wanted creature in a ring of the time that is left, and an arrow that circles it.
/// </summary>
public class CreatureTrackingHud : WayPointer
{
    public Widget pulseRoot = null!,
        glow = null!,
        arrowOrbit = null!,
        portal = null!,
        questionMark = null!,
        idleIcon = null!;
    public Ring border = null!;
    public Image speciesImage = null!;

    private (int Species, int Appearance)? shownCreature;

    protected override void Update(float seconds)
    {
        Active = CreatureTrackingController.SupportsMapMode;
        if (gameController.walletController.Tracking is not { } tracking)
            return;

        border.Sweep = MathF.Ceiling(360 * tracking.Progress);
        if (Assign(ref shownCreature, tracking.Enabled ? (tracking.Session.enemyId, tracking.Session.appearanceId) : null))
            ShowSession(tracking);

        var target = tracking.Enabled ? tracking.Target : null;
        arrowOrbit.Active = distanceLabel.Active = target != null;
        portal.Active = tracking is { Enabled: true, OtherWorld: true };
        questionMark.Active = tracking.Enabled && target == null && !portal.Active;
        if (target != null)
            arrowOrbit.Rotation = -ShowWayTo(target);
    }

    private void ShowSession(CreatureTrackingController tracking)
    {
        glow.Active = speciesImage.Active = tracking.Enabled;
        idleIcon.Active = !tracking.Enabled;
        pulseRoot.Play(tracking.Enabled ? "throb" : "beat");
        if (tracking is { Enabled: true, Species: { } species })
            ResourcesUtil.LoadSpriteAsync(SeasonalCollections.PortraitPath(species, tracking.Session.appearanceId), speciesImage);
    }

    private void OnPressed()
    {
        if (gameController.walletController.Tracking == null)
            return;
        gameController.sfxController.PlayClick();
        gameController.navigationController.Present<CreatureTrackingVC>();
    }

    [Sample]
    private void Idle() => gameController.walletController.Add(Currency.TrackingTimeId, 300);

    [Sample]
    private void Searching() => StartSample(MapTheme.UpperworldGrass);

    [Sample]
    private void InTheOtherWorld() => StartSample(MapTheme.Underworld);

    private void StartSample(MapTheme home)
    {
        Idle();
        var tracking = gameController.walletController.Tracking!;
        tracking.Start(
            gameController.enemyController.enemyConfigs.First(creature => creature.theme == home).id,
            SeasonalCollections.Normal
        );
        tracking.Session.startingBalance = 450;
    }
}
