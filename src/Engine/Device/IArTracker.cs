namespace Vornhollow.Engine;

/// <summary>A camera that knows where it is and finds level surfaces in what it sees. Lengths are metres, y points up.</summary>
public interface IArTracker
{
    /// <summary>The device has what tracking needs, as far as can be told without starting it.</summary>
    bool IsInstalled { get; }

    /// <summary>False when the tracker has found out that it cannot work here after all.</summary>
    bool IsSupported { get; }

    Camera Camera { get; }

    /// <summary>While this is on, planes are looked for, and those found are marked in the picture.</summary>
    bool DetectsPlanes { get; set; }

    /// <summary>Fills the list with the hits inside the found planes, the nearest first.</summary>
    /// <param name="screenPoint">From 0 to 1, from the top left corner of the picture.</param>
    void Raycast(Vector2 screenPoint, List<ArHit> hits);

    /// <summary>Forgets its planes and where it has been.</summary>
    void Reset();

    /// <summary>What the camera sees, with its depth. False while there is no picture yet.</summary>
    /// <param name="view"><see cref="Camera"/>, or for a photo another cut from the same spot.</param>
    bool TryDrawPicture(RenderTarget target, in Camera view);
}

/// <summary>Planes are level, so a position is the whole pose.</summary>
public readonly record struct ArHit(Vector3 Position, float Distance, Guid PlaneId);
