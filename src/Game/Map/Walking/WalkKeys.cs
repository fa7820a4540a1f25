namespace Vornhollow.Game;

/// <summary>The four keys that walk, with the letters that the player's keyboard has there: Z Q S D on a French one.</summary>
public class WalkKeys : Widget
{
    private static readonly Key[] places = [Key.W, Key.A, Key.S, Key.D];

    public List<Label> letters = [];

    /// <summary>For a sentence, on one line.</summary>
    public static string Letters => string.Join('\u00A0', places.Select(KeyPlaces.NameAt));

    /// <summary>He may change to another layout while he reads.</summary>
    protected override void Update(float seconds)
    {
        for (int i = 0; i < places.Length; i++)
            letters[i].Text = KeyPlaces.NameAt(places[i]);
    }
}
