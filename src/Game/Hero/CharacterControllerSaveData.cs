namespace Vornhollow.Game;

/// <summary>A hero's name and looks between sessions; other players' heroes arrive in the same record.</summary>
public class CharacterControllerSaveData
{
    public bool male;
    public int characterRace,
        skin,
        eyes,
        lips,
        head,
        beard,
        hairStyle,
        hairColor;
    public string? playerName;
    public bool wasSimpleClothsAwarded,
        wasCharacterSetup;
}
