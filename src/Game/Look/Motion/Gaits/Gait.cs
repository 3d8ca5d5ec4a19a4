using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>
/// Walking and running, generated from a few numbers for each speed. A planted foot
/// moves back exactly as fast as the player moves forwards, so it doesn't slide.
/// </summary>
public static class Gait
{
    /// <summary>The speed of a normal run in metres per second; animators express speeds as fractions of it.</summary>
    public const float Run = 11 / BodyPose.UnitsPerMetre;

    private const float Stroll = 1.2f, StrollShare = 0.15f;

    /// <summary>
    /// Metres per second at a share of a normal run. The lowest share is a stroll, never a creep. A sprint has twice the share of a run,
    /// but is only half as fast again.
    /// </summary>
    public static float SpeedAt(float share) =>
        share >= 1 ? (share - (share - 1) * (share - 1) / 2) * Run
            : share <= StrollShare ? share / StrollShare * Stroll
            : Stroll + (share - StrollShare) / (1 - StrollShare) * (Run - Stroll);

    /// <summary>The fraction of a normal run at which the legs keep up with a speed.</summary>
    public static float ShareAt(float speed) =>
        speed >= Run ? 2 - MathF.Sqrt(Math.Max(0, 3 - 2 * speed / Run))
            : speed <= Stroll ? speed / Stroll * StrollShare
            : StrollShare + (speed - Stroll) / (Run - Stroll) * (1 - StrollShare);

    private readonly record struct Row(float Speed, float Cycle, float Contact, float Lift,
        float Hips, float Bob, float Lean, float Arms, float Elbows, float Heel, float Twist)
    {
        public static Row Between(in Row a, in Row b, float t)
        {
            return new(M(a.Speed, b.Speed), M(a.Cycle, b.Cycle), M(a.Contact, b.Contact), M(a.Lift, b.Lift), M(a.Hips, b.Hips), M(a.Bob, b.Bob),
                M(a.Lean, b.Lean), M(a.Arms, b.Arms), M(a.Elbows, b.Elbows), M(a.Heel, b.Heel), M(a.Twist, b.Twist));
            float M(float x, float y) => x + (y - x) * t;
        }
    }

    private static readonly Row[] Table =
    [
        //  speed cycle contact lift  hips    bob    lean arms elbows heel twist
        new(0.0f, 1.15f, 0.66f, 0.05f, 0.925f, 0.004f, 0, 4, 14, 15, 1),
        new(1.5f, 1.02f, 0.60f, 0.10f, 0.915f, 0.016f, 2, 22, 20, 42, 6),
        new(2.5f, 0.76f, 0.38f, 0.19f, 0.890f, 0.025f, 7, 31, 60, 46, 8),
        new(3.6f, 0.72f, 0.31f, 0.26f, 0.875f, 0.030f, 11, 36, 80, 48, 9),
        new(5.6f, 0.60f, 0.26f, 0.42f, 0.865f, 0.036f, 18, 48, 92, 55, 13),
        new(8.0f, 0.48f, 0.22f, 0.55f, 0.865f, 0.034f, 25, 64, 98, 60, 16),
    ];

    private static Row At(float speed)
    {
        int i = 1;
        while (i < Table.Length - 1 && Table[i].Speed < speed) i++;
        return Row.Between(Table[i - 1], Table[i], Math.Clamp((speed - Table[i - 1].Speed) / (Table[i].Speed - Table[i - 1].Speed), 0, 1));
    }

    /// <summary>Seconds for one step of each foot.</summary>
    public static float Cycle(GaitStep step) => At(step.Speed).Cycle * (1 - 0.5f * MathF.Abs(MathF.Sin(step.Heading * MathF.PI / 180)));

    /// <param name="phase">0 to 1; the left foot lands at 0, the right one at 0.5.</param>
    public static void Sample(GaitStep step, float phase, BodyPose pose)
    {
        var row = At(step.Speed);
        float heading = step.Heading * MathF.PI / 180, sideways = MathF.Sin(heading), forwards = MathF.Cos(heading);
        // A standing player moves nowhere, whatever his heading.
        float moving = Math.Clamp(step.Speed / 0.4f, 0, 1), side = MathF.Abs(sideways) * moving,
            running = Math.Clamp((step.Speed - 2) / 2, 0, 1), low = step.Crouch;
        float contact = row.Contact + 0.04f * side, travel = step.Speed * Cycle(step) * contact,
            lift = row.Lift * (1 - 0.55f * side) * (1 - 0.35f * low) * moving;
        // A runner's foot lands closer to his body than where it leaves the ground behind him.
        float front = travel * (0.5f - 0.13f * running);
        pose.Stand();

        // In a bend, the body leans inwards over feet that run further out.
        float bank = step.Lean * Math.Clamp(step.Speed / 4, 0, 1), width = 0.115f - 0.045f * running * (1 - low) + 0.13f * side + 0.07f * low;
        Foot(pose, LeftFootX, phase, -width - 0.10f * bank, -8 * (1 - running) - 10 * side - 6 * low);
        Foot(pose, RightFootX, phase + 0.5f, width - 0.10f * bank, 8 * (1 - running) + 10 * side + 6 * low);

        // Hips are lowest just after landing when running, highest over the foot when walking.
        float beat = phase * MathF.Tau, sway = MathF.Cos(beat - contact * MathF.PI) * moving, bob = MathF.Cos(2 * beat - contact * MathF.Tau) * moving;
        pose[HipY] = row.Hips - 0.05f * side - 0.10f * low - 0.03f * MathF.Abs(bank) + row.Bob * bob * (running > 0.5f ? -1 : 1);
        pose[HipX] = -sway * 0.018f * (1 - running * 0.5f);
        pose[HipPitch] = row.Lean * 0.55f * forwards + 6 * side + 12 * low;
        pose[HipRoll] = -sway * (2 + 2 * running) + 13 * bank;
        float twist = row.Twist * (1 - side) * MathF.Cos(beat) * moving;
        pose[HipYaw] = twist;
        pose[SpineYaw] = -twist * 0.9f + 4 * bank;
        pose[ChestYaw] = -twist * 1.1f + 5 * bank;
        pose[HeadYaw] = twist * 0.9f + 14 * bank;
        pose[SpinePitch] = row.Lean * 0.25f + 3 * low;
        pose[ChestPitch] = row.Lean * 0.3f + 2 + 3 * low;
        pose[HeadPitch] = -row.Lean * 0.8f - 14 * low;
        pose[HeadRoll] = -8 * bank;
        pose[SpineRoll] = sway * (1.4f + 1.4f * running) - 2 * bank;

        float swing = MathF.Cos(beat) * row.Arms * (1 - 0.6f * side) * (1 - 0.45f * low) * moving;
        Arm(pose, LeftArmSwing, -swing);
        Arm(pose, RightArmSwing, swing);
        pose[LeftFist] = pose[RightFist] = 0.3f + 0.3f * running * (1 - low);
        Ball(pose, phase, step.Speed, front);

        void Arm(BodyPose pose, BodyChannel first, float swing)
        {
            pose[first] = swing - 4 - running * 6 + 18 * low;
            pose[first + 1] = 10 + 8 * running + 14 * side + 16 * low;
            // The hands move towards the middle in front of the body.
            pose[first + 2] = 10 * running + MathF.Max(0, swing) * 0.35f;
            pose[first + 3] = Math.Max(row.Elbows, 46 * low) + swing * (swing > 0 ? 0.25f : running > 0.5f ? 0.35f : 0.1f);
        }

        void Foot(BodyPose pose, BodyChannel first, float at, float x, float yaw)
        {
            at -= MathF.Floor(at);
            float rear = front - travel, along, up = 0, pitch, free = 0;
            if (at < contact)
            {
                float t = at / contact;
                along = front - travel * t;
                pitch = t < 0.2f
                    ? -(1 - t / 0.2f) * 16 * (1 - running) * (1 - side)
                    : MathF.Pow(MathF.Max(0, (t - 0.5f) / 0.5f), 1.6f) * row.Heel * (1 - 0.5f * side);
            }
            else
            {
                // The heel comes up behind, the knee drives through, the foot reaches out and drops.
                float t = (at - contact) / (1 - contact);
                float driven = Curve(t, rear, rear - 0.10f * running, rear * 0.45f + front * 0.1f, front * 0.95f, front + 0.07f * running, front);
                // A walker's foot swings evenly. If it got ahead sooner, he would seem to lean back on the other leg.
                along = float.Lerp(rear + travel * t * t * (3 - 2 * t), driven, running);
                up = Curve(t, 0, lift * 0.72f, lift, lift * 0.62f, lift * 0.2f, 0);
                pitch = Curve(t, row.Heel, 30, 14, 0, -8, -16 * (1 - running)) * (1 - 0.5f * side);
                free = running * MathF.Min(1, MathF.Min(t * 6, (1 - t) * 5));
            }
            pose[first] = x + along * sideways;
            pose[first + 1] = up;
            pose[first + 2] = along * forwards;
            pose[first + 3] = pitch * moving;
            pose[first + 4] = yaw;
            pose[first + 5] = free;
        }
    }

    /// <summary>The right foot nudges the ball on just before it lands; the faster he runs, the further ahead it rolls.</summary>
    private static void Ball(BodyPose pose, float phase, float speed, float reach)
    {
        float since = phase + 0.54f;
        since -= MathF.Floor(since);
        float nudged = Math.Clamp(speed / 4, 0, 1), touch = reach + 0.20f + BodyPose.BallRadius;
        pose[BallX] = 0.08f;
        pose[BallZ] += (touch + (0.03f + 0.045f * speed) * 4 * since * (1 - since) - pose[BallZ]) * nudged;
    }

    /// <summary>A smooth curve through evenly spaced values.</summary>
    private static float Curve(float t, params ReadOnlySpan<float> values)
    {
        float at = t * (values.Length - 1);
        int i = Math.Clamp((int)at, 0, values.Length - 2);
        at -= i;
        float a = values[Math.Max(0, i - 1)], b = values[i], c = values[i + 1], d = values[Math.Min(values.Length - 1, i + 2)];
        return b + 0.5f * at * (c - a + at * (2 * a - 5 * b + 4 * c - d + at * (3 * (b - c) + d - a)));
    }
}
