namespace Vornhollow.Game;

/// <summary>The makers thank their players with a gift. It is given when the screen opens.</summary>
public class CelebrationBonusVC : ViewController
{
    private const float SecondsBetweenCells = .5f;

    public List<RewardCell> cells = [];

    public override void OnWillAppear(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("CelebrationBonusOpened");
        gameController.changelogController.GiveCelebrationGift();
        gameController.sfxController.PlaySuccess();
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].Setup(ChangelogController.CelebrationGift[i]);
            cells[i].ScheduleAppearAnimation(i * SecondsBetweenCells);
        }
    }

    public override void OnCloseButtonPressed() => CloseWithClick("CelebrationBonusClosed");
}
