namespace Vornhollow.Game;

/// <summary>Which hints the player has had, as it is kept between sessions.</summary>
public class TutorialControllerSaveData
{
    public List<TutorialDialogSaveData>? dialogs;
}

/// <summary>One hint in the save: its <see cref="TutorialId"/> and <see cref="TutorialDialogState"/>.</summary>
public class TutorialDialogSaveData
{
    public int id,
        state;
}
