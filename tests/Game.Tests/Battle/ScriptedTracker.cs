namespace Vornhollow.Game.Tests;

/// <summary>A tracker that sees what the test says.</summary>
sealed class ScriptedTracker : IArTracker
{
    public bool IsInstalled { get; set; } = true;
    public bool IsSupported { get; set; } = true;
    public Camera Camera { get; set; } = new(new(0, 0, -2), Vector3.Zero);
    public bool DetectsPlanes { get; set; }
    public ArHit? Hit { get; set; }
    public int Resets { get; private set; }

    public void Raycast(Vector2 screenPoint, List<ArHit> hits)
    {
        hits.Clear();
        if (Hit is { } hit)
            hits.Add(hit);
    }

    public void Reset() => Resets++;

    public bool TryDrawPicture(RenderTarget target, in Camera view) => false;
}
