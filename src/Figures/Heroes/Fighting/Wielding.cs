namespace Vornhollow.Figures;

/// <summary>
/// Brings a body into a stance. In battle a hero's weapons hang on joints of their own, which are put where the stance wants them;
/// then the arms reach for them (inverse kinematics). So one stance fits the dwarf and the elf, and two hands stay on one shaft.
/// </summary>
static class Wielding
{
    /// <summary>What the hands hold. Heroes have no use for these limbs otherwise.</summary>
    public const Joint HeldLeft = Joint.Limb1L,
        HeldRight = Joint.Limb1R;

    /// <summary>From the middle of the human for whom stances are written to his outstretched palm.</summary>
    private const float HumanSpan = .765f;

    /// <summary>How far a shoulder comes forward when the arm alone is too short.</summary>
    private const float ShoulderGive = .07f;

    private const float HipShare = .55f;

    public static void Take(in Stance stance, BattleSet set, FigureMesh shape, Pose pose)
    {
        var trunk = Stand(stance, pose);
        Arm left = new(shape, Joint.ArmL, Socket.LeftPalm),
            right = new(shape, Joint.ArmR, Socket.RightPalm);
        var middle = (left.Shoulder + right.Shoulder) / 2;
        float size = (left.Shoulder.X + left.Length) / HumanSpan;

        // From here on everything is as the chest sees it, so that breath and blows taken carry the weapons along.
        var unturn = Quaternion.Inverse(trunk);
        Quaternion leftTurn = unturn * stance.Left.Turn,
            rightTurn = unturn * stance.Right.Turn;
        Vector3 leftPalm = left.Limit(middle + Vector3.Transform(stance.Left.Place * size, unturn)),
            rightPalm = right.Limit(middle + Vector3.Transform(stance.Right.Place * size, unturn));
        if (set == BattleSet.Bow)
            Join(left, ref leftPalm, right, ref rightPalm, Vector3.Transform(new(0, 0, -stance.Apart * size), leftTurn), stance.LetGo);
        else if (Weapons.TakesBothHands(set))
            Join(right, ref rightPalm, left, ref leftPalm, Vector3.Transform(new(0, stance.Apart * size, 0), rightTurn), stance.LetGo);

        left.Reach(leftPalm, pose);
        right.Reach(rightPalm, pose);
        Place(shape, Socket.LeftHand, leftPalm, leftTurn, pose);
        Place(shape, Socket.RightHand, rightPalm, rightTurn, pose);
    }

    /// <returns>How the stance turns the chest.</returns>
    private static Quaternion Stand(in Stance stance, Pose pose)
    {
        Vector3 hips = new(0, stance.Twist * HipShare, 0),
            chest = new(stance.Lean, stance.Twist * (1 - HipShare), 0);
        pose.Turn(Joint.Hips, hips.X, hips.Y);
        pose.Turn(Joint.Chest, chest.X, chest.Y);
        pose.Turn(Joint.Head, -stance.Lean * .5f, -stance.Twist * .8f);

        // The body sinks further than the legs ask for: the ground lifts it until the feet stand.
        float step = stance.Step,
            bend = MathF.Abs(step);
        pose.Shift(Joint.Root, 0, stance.Leap - bend * .07f, step * .24f);
        pose.Turn(Joint.LegL, -step * 30 - bend * 6, -hips.Y * .7f);
        pose.Turn(Joint.ShinL, bend * 26 + stance.Leap * 90);
        pose.Turn(Joint.FootL, step * 30 - bend * 20);
        pose.Turn(Joint.LegR, step * 24, -hips.Y * .4f);
        pose.Turn(Joint.ShinR, bend * 6 + stance.Leap * 140);
        pose.Turn(Joint.FootR, -step * 18);
        return Sculpt.Turn(hips) * Sculpt.Turn(chest);
    }

    /// <summary>Puts the second hand on the weapon, and draws the weapon in until both arms reach it.</summary>
    private static void Join(in Arm first, ref Vector3 firstPalm, in Arm second, ref Vector3 secondPalm, Vector3 apart, float letGo)
    {
        var shared = firstPalm;
        for (int i = 0; i < 3; i++)
            shared = first.Limit(second.Limit(shared + apart) - apart);
        firstPalm = Vector3.Lerp(shared, firstPalm, letGo);
        secondPalm = Vector3.Lerp(shared + apart, secondPalm, letGo);
    }

    private static void Place(FigureMesh shape, Socket hand, Vector3 palm, Quaternion turn, Pose pose)
    {
        var (joint, frame) = shape.Sockets[hand];
        if (joint is not (HeldLeft or HeldRight))
            return;
        pose.Shifts[(int)joint] = palm - shape.Rest[(int)joint];
        pose.Set(joint, turn * Quaternion.Inverse(Quaternion.CreateFromRotationMatrix(frame)));
    }

    /// <summary>Two bones as they were modelled: from the shoulder to the elbow, and on to the palm.</summary>
    private readonly struct Arm
    {
        private readonly Joint joint;
        private readonly Vector3 upper,
            lower;

        public Arm(FigureMesh shape, Joint joint, Socket palm)
        {
            this.joint = joint;
            Shoulder = shape.Rest[(int)joint];
            var elbow = shape.Rest[(int)Forearm];
            upper = elbow - Shoulder;
            lower = shape.Sockets[palm].Frame.Translation - elbow;
        }

        public Vector3 Shoulder { get; }

        /// <summary>The elbow is never quite straight.</summary>
        public float Length => (upper.Length() + lower.Length()) * .98f;

        private Joint Forearm => joint == Joint.ArmL ? Joint.ForeL : Joint.ForeR;

        /// <summary>The nearest place that the palm can reach.</summary>
        public Vector3 Limit(Vector3 palm) =>
            Vector3.Lerp(Shoulder, palm, MathF.Min(1, (Length + ShoulderGive) / Vector3.Distance(Shoulder, palm)));

        public void Reach(Vector3 palm, Pose pose)
        {
            var way = Vector3.Normalize(palm - Shoulder);
            float wanted = Vector3.Distance(Shoulder, palm),
                distance = Math.Clamp(wanted, Length * .3f, Length);
            pose.Shifts[(int)joint] = way * (wanted - distance);

            // The elbow points down and away from the ribs.
            var outward = new Vector3(MathF.Sign(Shoulder.X) * .7f, -1, -.35f);
            outward = Vector3.Normalize(outward - way * Vector3.Dot(outward, way));
            float along = (upper.LengthSquared() - lower.LengthSquared() + distance * distance) / (2 * distance);
            var elbow = way * along + outward * MathF.Sqrt(MathF.Max(0, upper.LengthSquared() - along * along));
            var raise = Pose.FromTo(upper, elbow);
            pose.Set(joint, raise);
            pose.Set(Forearm, Pose.FromTo(lower, Vector3.Transform(way * distance - elbow, Quaternion.Inverse(raise))));
        }
    }
}
