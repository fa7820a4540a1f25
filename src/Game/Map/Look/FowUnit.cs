namespace Vornhollow.Game;

/// <summary>Carries the size of the gap in the fog, which grows with the player's sight. The last one switched on counts.</summary>
public sealed class FowUnit(GameController gameController) : Component
{
    private const int ShortestSight = 75;

    public float radius = 10,
        edgeSharpness;

    protected override void OnEnable()
    {
        gameController.mapController.fowScript.avatarFowUnit = this;
        OnFrame();
    }

    protected override void OnFrame()
    {
        int sight = gameController.mapController.GetSight();
        edgeSharpness = ShortestSight + 4.5f * Math.Max(0, sight - ShortestSight);
        radius = 125 + 0.2f * edgeSharpness;
    }

    protected override void OnDisable()
    {
        var fog = gameController.mapController.fowScript;
        if (fog.avatarFowUnit == this)
            fog.avatarFowUnit = null;
    }
}
