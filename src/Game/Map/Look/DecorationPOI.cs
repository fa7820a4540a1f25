using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>A tree, rock or water plant that dresses a tile.</summary>
public sealed class DecorationPOI(int poiId, Thing thing, Vector3 position)
{
    private const float AllWithin = 150,
        HalfWithin = 300,
        ClearForNewPlayer = 40;

    public readonly int poiId = poiId;

    public PlacedThing Model { get; } = new(thing, position, (int)(360 * Seed.Unit((uint)poiId, 0)), 0.75f);

    /// <summary>Far away every second one is left out, and none hides a hero who is still being made.</summary>
    public bool IsShown(Vector3 player, bool lowMapGraphics, bool wasCharacterSetup)
    {
        float distance = Vector3.Distance(player, Model.Place);
        if (distance < ClearForNewPlayer)
            return wasCharacterSetup;
        return distance <= AllWithin || distance < HalfWithin && !lowMapGraphics && poiId % 2 == 0;
    }
}
