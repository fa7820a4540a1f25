using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>The fog over all that lies beyond the player's sight.</summary>
public sealed class Fow_Script(GameController gameController) : Component
{
    private static readonly Vector4 fogColorNight = new(0.05f, 0.07f, 0.2f, 0.8f),
        fogColorNightUnder = new(0.08f, 0.03f, 0.14f, 0.8f);

    public FowUnit? avatarFowUnit;
    public Vector4 fogColorDay = new(1, 1, 1, 0.403f);

    /// <summary>Without a unit it stays as it was.</summary>
    public Mist Mist { get; private set; }

    protected override void OnLateFrame()
    {
        if (avatarFowUnit is not { } unit)
            return;
        var colour =
            gameController.weatherController.isDay ? fogColorDay
            : gameController.mapController.darkTheme ? fogColorNightUnder
            : fogColorNight;
        Mist = new Mist(colour, MathF.Sqrt(60 * unit.edgeSharpness), unit.radius);
    }
}
