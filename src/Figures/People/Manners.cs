namespace Vornhollow.Figures;

/// <summary>What somebody does while standing about, added to the breathing of the idle motion. Time is in seconds.</summary>
public delegate void Manner(Pose pose, float time);

/// <summary>The habits of the townsfolk. Whoever carries something holds the right forearm level.</summary>
static class Manners
{
    /// <summary>Degrees a level forearm is turned from hanging down; what it holds is modelled tilted by as much.</summary>
    public const float CarryAngle = 70;

    private const float BendAtRest = 24;

    public static void Offer(Pose pose, float time)
    {
        float reach = NowAndThen(time, every: 4.5f, lasts: 2);
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.ArmR, -34 * reach);
        pose.Turn(Joint.ForeR, 26 * reach);
        pose.Turn(Joint.Head, 0, 0, 9 * reach);
        HandOnHip(pose);
    }

    public static void Doze(Pose pose, float time)
    {
        float sunk = time / 6 % 1,
            nod = sunk < 0.9f ? Motions.Ease(sunk / 0.9f) : 1 - Motions.Ease((sunk - 0.9f) * 10);
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.Head, 20 * nod - 4, 0, 6 * nod);
        pose.Turn(Joint.Chest, 3 * nod);
    }

    public static void Wave(Pose pose, float time)
    {
        float raised = NowAndThen(time, every: 4, lasts: 2.2f);
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.ArmL, -16 * raised, 0, 72 * raised);
        pose.Turn(Joint.ForeL, 30 * raised, 0, (42 + 22 * Swing(time, 0.5f)) * raised);
        pose.Turn(Joint.Head, 0, 0, 8 * raised);
    }

    public static void Toast(Pose pose, float time)
    {
        float raised = NowAndThen(time, every: 5, lasts: 1.8f);
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.ArmR, -64 * raised, 0, -14 * raised);
        pose.Turn(Joint.ForeR, 20 * raised);
        pose.Turn(Joint.HandR, 40 * raised);
        pose.Turn(Joint.Chest, -6 * raised);
        HandOnHip(pose);
    }

    public static void Hop(Pose pose, float time)
    {
        float leap = MathF.Abs(Swing(time, 0.9f)) * NowAndThen(time, every: 3.6f, lasts: 2.2f);
        Carry(pose, Joint.ForeR);
        pose.Shift(Joint.Root, 0, 0.13f * leap, 0);
        pose.Both(Joint.ShinL, 34 * leap);
        pose.Turn(Joint.ArmL, 0, 0, 44 * leap);
    }

    public static void LookAbout(Pose pose, float time)
    {
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.Head, 0, 34 * NowAndThen(time, 7, 2.4f) - 30 * NowAndThen(time + 3.5f, 7, 2.4f));
        HandOnHip(pose);
    }

    public static void Fence(Pose pose, float time)
    {
        float bout = NowAndThen(time, every: 3.4f, lasts: 1.8f),
            cut = Swing(time, 0.6f) * bout;
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.ArmR, -36 * bout - 24 * cut, 0, -12 * bout);
        pose.Turn(Joint.HandR, 44 * bout - 26 * cut);
        pose.Turn(Joint.Chest, 0, 12 * cut);
        HandOnHip(pose);
    }

    public static void Sway(Pose pose, float time)
    {
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.Hips, 0, 13 * Swing(time, 2.2f));
        pose.Turn(Joint.Head, 0, 0, 7 * Swing(time - 0.3f, 2.2f));
    }

    public static void Angle(Pose pose, float time)
    {
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.HandR, 4 * Swing(time, 1.7f) - 16 * NowAndThen(time, every: 5, lasts: 0.8f));
        pose.Turn(Joint.Head, -4, -14);
    }

    public static void Strum(Pose pose, float time)
    {
        Carry(pose, Joint.ForeR);
        Carry(pose, Joint.ForeL);
        pose.Turn(Joint.ForeR, 9 * Swing(time, 0.4f), 46);
        pose.Turn(Joint.ForeL, -26, 6);
        pose.Turn(Joint.Head, 0, 0, 9 * Swing(time, 1.6f));
        pose.Turn(Joint.FootR, -16 * MathF.Max(0, Swing(time, 0.8f)));
    }

    public static void Scribble(Pose pose, float time)
    {
        float busy = NowAndThen(time, every: 5.5f, lasts: 3.4f);
        Carry(pose, Joint.ForeR);
        Carry(pose, Joint.ForeL);
        pose.Turn(Joint.ForeR, (5 * Swing(time, 0.27f) - 8) * busy, (40 + 6 * Swing(time, 0.8f)) * busy);
        pose.Turn(Joint.Head, 13 * busy, 22 * busy);
    }

    public static void Scout(Pose pose, float time)
    {
        float gaze = NowAndThen(time, every: 6, lasts: 3.4f);
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.ArmL, -112 * gaze, 0, 8 * gaze);
        pose.Turn(Joint.ForeL, -22 * gaze, 0, -34 * gaze);
        pose.Turn(Joint.Chest, 4 * gaze, 20 * gaze * Swing(time, 3));
    }

    public static void Hammer(Pose pose, float time)
    {
        float lifted = MathF.Abs(Swing(time, 1.4f)) * NowAndThen(time, every: 5.6f, lasts: 2.8f);
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.ArmR, -26 * lifted);
        pose.Turn(Joint.HandR, 22 - 24 * lifted);
        HandOnHip(pose);
    }

    public static void RaiseLamp(Pose pose, float time)
    {
        float raised = NowAndThen(time, every: 6, lasts: 3);
        Carry(pose, Joint.ForeR);
        pose.Turn(Joint.ArmR, -34 * raised);
        pose.Turn(Joint.HandR, 34 * raised);
        pose.Turn(Joint.Head, -12 * raised, -18 * raised);
    }

    public static void March(Pose pose, float time)
    {
        float step = Swing(time, 1) * NowAndThen(time, every: 6, lasts: 3);
        Carry(pose, Joint.ForeR);
        for (int side = 0; side < 2; side++)
        {
            float knee = MathF.Max(0, side == 0 ? step : -step);
            pose.Turn(Joint.LegL + side, -40 * knee);
            pose.Turn(Joint.ShinL + side, 46 * knee);
        }
        pose.Turn(Joint.ArmL, 26 * step);
    }

    /// <summary>Looks down to the left and to the right, where a shadow ought to lie.</summary>
    public static void SeekShadow(Pose pose, float time)
    {
        float left = NowAndThen(time, 9, 3),
            right = NowAndThen(time + 5.6f, 9, 3);
        pose.Turn(Joint.Head, 22 * (left + right), 42 * (left - right));
        pose.Turn(Joint.Chest, 4 * (left + right), 16 * (left - right));
        pose.Both(Joint.ForeL, 18);
    }

    private static void Carry(Pose pose, Joint forearm) => pose.Turn(forearm, BendAtRest - CarryAngle);

    private static void HandOnHip(Pose pose)
    {
        pose.Turn(Joint.ArmL, 6, 0, 14);
        pose.Turn(Joint.ForeL, 14, 0, -72);
    }

    private static float Swing(float time, float period) => MathF.Sin(time / period * MathF.Tau);

    /// <summary>0 most of the time; goes softly to 1 and back at the end of every period.</summary>
    private static float NowAndThen(float time, float every, float lasts)
    {
        float left = every - time % every;
        return Motions.Ease(Math.Clamp(MathF.Min(left, lasts - left) / 0.4f, 0, 1));
    }
}
