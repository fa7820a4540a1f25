namespace Vornhollow.Game;

/// <summary>The treasure map, or word that it is not ready.</summary>
public class HuntingTreasureChallengeVC() : HuntVC("HuntingTreasureChallenge")
{
    public Image mapImage = null!;
    public Label noMapLabel = null!;

    /// <summary>The map of a hunt that has just begun is still being drawn.</summary>
    protected override void RefreshEverySecond()
    {
        base.RefreshEverySecond();
        mapImage.Picture ??= Hunts.GetTreasureLocationImage();
        noMapLabel.Active = mapImage.Picture == null;
    }

    protected override void Removed()
    {
        base.Removed();
        mapImage.Picture?.Dispose();
        mapImage.Picture = null;
    }

    [Sample]
    private void NoMap() => Hunts.LoadSaveGame(SampleHunt(gameController, ChallengesController.ChallengeType.FindTreasure));
}
