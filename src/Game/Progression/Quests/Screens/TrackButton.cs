namespace Vornhollow.Game;

/// <summary>The pin of a row: lets the arrow on the map follow a quest, or lets go of it.</summary>
public class TrackButton : GameWidget
{
    public Button button = null!;
    public Icon trackButtonIcon = null!;

    private Quest? quest;
    private bool? isLit;

    private bool IsTracked => gameController.questController.IsActiveTrackingQuest(quest);

    public void Setup(Quest subject)
    {
        quest = subject;
        Refresh();
    }

    /// <summary>Every frame, because tracking one row ends the tracking of another.</summary>
    protected override void Update(float seconds) => Refresh();

    private void Refresh()
    {
        if (isLit == IsTracked)
            return;
        isLit = IsTracked;
        button.Look = Theme.Look(IsTracked ? "tabGold" : "stepperButton");
        trackButtonIcon.Rotation = IsTracked ? 35 : 0;
    }

    private void OnPressed()
    {
        gameController.questController.SetActiveTrackingQuest(IsTracked ? null : quest);
        gameController.sfxController.PlayClick();
        gameController.Save(async: true);
        trackButtonIcon.Play("pop");
    }
}
