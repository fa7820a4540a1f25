using Vornhollow.Figures;

namespace Vornhollow.Arena;

public enum Role
{
    Hero,
    Companion,
    Opponent,
    Stranger,
    Helper,
    Waiting,
}

/// <summary>
/// Who stands where, and how large. Spots are chosen as they look in the picture: metres to the right of its middle, and metres away.
/// </summary>
static class Standing
{
    /// <summary>Left and right of the hero and farther from the camera, so that none hides him. A small party takes the first.</summary>
    private static readonly (float Right, float Away)[] helperSpots =
    [
        (-.8f, 5.9f),
        (.8f, 5.9f),
        (-1.45f, 6.9f),
        (1.45f, 6.9f),
        (-1.14f, 4.95f),
        (1.14f, 4.95f),
        (-.78f, 7.3f),
    ];

    public static Vector3 Find(Role role, int index, in CameraPose pose)
    {
        bool isGroup = pose == CameraPose.Group,
            isBoss = pose == CameraPose.Boss;
        return role switch
        {
            Role.Hero => isBoss ? pose.Stand(0, 4.9f) : pose.Stand(-.47f, 3.35f),
            Role.Companion => pose.Stand(.58f, 3.2f),
            Role.Opponent when isGroup => index == 0 ? pose.Stand(-.34f, 7.4f) : pose.Stand(.98f, 5.8f),
            Role.Opponent when !isBoss => pose.Right * -.14f,
            Role.Stranger => pose.Stand(-.95f, 7.4f),
            Role.Helper => pose.Stand(helperSpots[index].Right, helperSpots[index].Away),
            _ => default,
        };
    }

    public static float SizeOf(Actor actor, Role role, in CameraPose pose)
    {
        bool isGroup = pose == CameraPose.Group,
            isBoss = pose == CameraPose.Boss;
        return role switch
        {
            Role.Hero => isBoss ? .85f : .92f,
            Role.Companion => .5f * Even(actor),
            Role.Opponent => (
                isBoss ? 1.85f
                : isGroup ? .86f
                : 1
            ) * Even(actor),
            Role.Helper => .56f,
            Role.Stranger => .8f,
            _ => .9f * Even(actor),
        };
    }

    /// <summary>Whoever is so wide that a wing or weapon would leave the picture on the right stands farther left.</summary>
    public static Vector3 KeepInPicture(Vector3 spot, Vector3 lookAt, Actor actor, float size, in CameraPose pose)
    {
        if (!actor.IsReady)
            return spot;
        var shape = actor.Figure.Shape;
        var shoulder = spot + new Vector3(0, shape.Max.Y * size * .75f, 0) - pose.Position;
        float room = Vector3.Dot(shoulder, pose.Forward) * CameraPose.HalfWidth - Vector3.Dot(shoulder, pose.Right);
        // He turns to the hero, so only what he holds in his left hand is on the right of the picture.
        var ahead = Vector3.Normalize((lookAt - spot) with { Y = 0 });
        float across = Vector3.Dot(new Vector3(-ahead.Z, 0, ahead.X), pose.Right),
            reach = MathF.Max(shape.Max.X * across, shape.Min.X * across);
        return spot - pose.Right * MathF.Max(0, reach * size + .08f - room);
    }

    /// <summary>
    /// Mice grow and giants shrink a little, so that all of them fill their place; the long and the wide do not outgrow it.
    /// </summary>
    private static float Even(Actor actor)
    {
        const float Usual = 1.45f,
            MostReach = 1.2f,
            MostLength = 2.8f,
            MostWidth = 2;
        if (!actor.IsReady)
            return 1;
        var (min, max) = (actor.Figure.Shape.Min, actor.Figure.Shape.Max);
        float room = MathF.Min(MostReach / MathF.Max(max.Z, .1f), MathF.Min(MostLength / (max.Z - min.Z), MostWidth / (max.X - min.X)));
        return MathF.Min(MathF.Pow(Usual / max.Y, .6f), room);
    }
}
