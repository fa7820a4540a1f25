namespace Vornhollow.Game;

/// <summary>A badge on a <see cref="HudButton"/> whose symbol says what waits behind the button.</summary>
public class HudMark : Widget
{
    public Icon symbolIcon = null!;

    [Sample]
    private void Gift() => symbolIcon.Symbol = "present";
}

/// <param name="Symbol">Its name in the icon collection.</param>
public record HudMarkRule(string Symbol, Func<bool> IsShown);
