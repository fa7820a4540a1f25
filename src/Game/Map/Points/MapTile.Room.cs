namespace Vornhollow.Game;

// Slots are drawn without regard to the land. One that falls into a house, or onto its neighbour, steps aside.
public partial class MapTile
{
    /// <summary>Metres of open ground that a creature, a person or a chest wants around it, and that a building wants.</summary>
    public const float SmallRoom = 6,
        LargeRoom = 10;

    private const float Elbowroom = 21,
        FarthestStep = 56,
        StepLength = 4;

    /// <summary>The ground map knows the distance to a house only up to here.</summary>
    private const float FarFromHouses = 7.5f;

    private static readonly Vector3[] directions =
    [
        .. Enumerable.Range(0, 16).Select(i => new Vector3(MathF.Sin(i * MathF.Tau / 16), 0, MathF.Cos(i * MathF.Tau / 16))),
    ];

    /// <summary>The nearest dry spot of this tile with room enough; where there is none, the roomiest that is not too far.</summary>
    public Vector3 FreeSpotNear(Vector3 position, float room = SmallRoom)
    {
        (Vector3 Spot, float Worth) best = (position, WorthOf(position, room));
        // Each metre that it has to go costs as much as a tenth of a metre of room.
        for (float distance = StepLength; distance <= FarthestStep && best.Worth < room - distance / 10; distance += StepLength)
            foreach (var direction in directions)
            {
                var spot = position + direction * distance;
                if (
                    goTile.Holds(spot)
                    && goTile.RoomAt(spot).Z < -3
                    && WorthOf(spot, room) - distance / 10 is var worth
                    && worth > best.Worth
                )
                    best = (spot, worth);
            }
        return best.Spot;
    }

    /// <summary>Metres to the nearest house, up to about twelve; negative inside one.</summary>
    public float GetRoomAround(Vector3 position)
    {
        const float Probe = 5;
        float room = -goTile.RoomAt(position).W;
        if (room < FarFromHouses)
            return room;

        room = FarFromHouses;
        for (int i = 0; i < directions.Length; i += 2)
            room = MathF.Min(room, -goTile.RoomAt(position + directions[i] * Probe).W);
        return room + Probe;
    }

    private float WorthOf(Vector3 spot, float wanted)
    {
        float room = MathF.Min(wanted, GetRoomAround(spot));
        if (room <= 0)
            return room - Elbowroom;

        float nearestSqr = Elbowroom * Elbowroom;
        foreach (var poi in spawnedPOIs)
            nearestSqr = MathF.Min(nearestSqr, Vector3.DistanceSquared(poi.position, spot));
        if (regionTower != null)
            nearestSqr = MathF.Min(nearestSqr, Vector3.DistanceSquared(regionTower.Position, spot));
        return room - (Elbowroom - MathF.Sqrt(nearestSqr)) / 2;
    }
}
