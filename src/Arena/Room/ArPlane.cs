namespace Vornhollow.Arena;

/// <summary>A level surface that the tracker has found.</summary>
/// <param name="Size">Along x and z.</param>
public readonly record struct ArPlane(Guid Id, Vector3 Centre, Vector2 Size);
