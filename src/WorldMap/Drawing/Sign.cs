namespace Vornhollow.WorldMap;

/// <summary>A word or number that hovers over the land and faces the camera.</summary>
public readonly record struct Sign(string Text, Vector3 Middle, float Height);
