namespace Vornhollow.Game;

/// <summary>A row of the table of hints: its words and its picture.</summary>
public class TutorialPage : ICheckedRow
{
    public TutorialId id;
    public string titleTerm = "",
        descriptionTerm = "",
        symbol = "";

    /// <summary>A hint about aiming plays the movement that its words describe.</summary>
    public CircleMovement? circle;

    public void Check(RowErrors errors)
    {
        if (!Texts.Has(titleTerm) || !Texts.Has(descriptionTerm))
            errors.Add($"hint {id} needs {titleTerm} and {descriptionTerm} in English.json");
    }
}

public enum CircleMovement
{
    Grows,
    Shrinks,
    Glides,
}
