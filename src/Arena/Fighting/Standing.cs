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
    public static Vector3 Find(Role role, int index, in CameraPose pose)
    {
        bool isGroup = pose == CameraPose.Group,
            isBoss = pose == CameraPose.Boss;
        return role switch
        {
            Role.Hero => isBoss ? pose.Stand(0, 5.5f) : pose.Stand(-.47f, 3.35f),
            Role.Companion => pose.Stand(.58f, 3.2f),
            Role.Opponent when isGroup => index == 0 ? pose.Stand(-.34f, 7.4f) : pose.Stand(.98f, 5.8f),
            Role.Opponent when !isBoss => pose.Right * -.14f,
            Role.Stranger => pose.Stand(-.95f, 7.4f),
            Role.Helper => InArc(pose, index),
            _ => default,
        };
    }

    public static float SizeOf(Actor actor, Role role, in CameraPose pose)
    {
        bool isGroup = pose == CameraPose.Group,
            isBoss = pose == CameraPose.Boss;
        return role switch
        {
            Role.Hero => isBoss ? .8f : .92f,
            Role.Companion => .5f * Even(actor),
            Role.Opponent => (
                isBoss ? 1.85f
                : isGroup ? .86f
                : 1
            ) * Even(actor),
            Role.Helper => .58f,
            Role.Stranger => .8f,
            _ => .8f * Even(actor),
        };
    }

    /// <summary>Behind the hero, the outer ones nearer to the boss.</summary>
    private static Vector3 InArc(in CameraPose pose, int index)
    {
        float across = (index - 3) / 3f;
        return pose.Stand(across * 1.32f, 4.35f + across * across * 1.15f);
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
