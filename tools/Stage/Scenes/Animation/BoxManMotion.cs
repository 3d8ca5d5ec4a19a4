/*
 * Defines the motion of the figure as data: parameters, animated properties, clips, and the state
 * machine that picks and blends them. Each index from s_parts stands for one property of one named
 * joint from BoxMan.Build, and the clips attach their curves to these indices. Clips also name the
 * BoxMan methods to call at certain times, and the gaits carry root motion for
 * BoxMan.OnRootMotion. Static fields are initialised in the order of the text, so s_parts must
 * come before the indices, those before the clips, and the clips before Machine.
 */
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Interface;

namespace Vantrel.Stage.Scenes.Animation;

/// <summary>The state machine of the figure made of boxes: one layer for the body, one for a waving arm, and one for breathing.</summary>
internal static class BoxManMotion
{
    /// <summary>
    /// BoxMan.Build puts the hips at this height too, so the curves for s_hipHeight start from
    /// where the layout has them.
    /// </summary>
    public const float HipHeight = 290;

    public static readonly FloatParameter Speed = new("speed");
    public static readonly TriggerParameter Kick = new("kick"), Fall = new("fall");
    public static readonly BoolParameter Waving = new("waving");

    /// <summary>Offset from the position given by the layout.</summary>
    private static readonly Property ShiftY = Property.Of<RectTransform>("shift upwards", e => e.AnchoredPosition.Y,
        (e, y) => e.AnchoredPosition = e.AnchoredPosition with { Y = y });
    /// <summary>Rotation in the plane of the screen, in degrees.</summary>
    private static readonly Property Roll = Property.Of<GameObject>("roll", o => o.Angles.Z, (o, roll) => o.Rotation = Geometry.FromAngles(new(0, 0, roll)));

    private static readonly AnimatedProperties s_parts = new();
    /// <summary>
    /// The hips have two properties, height and roll, so that a fall can lower and tip the whole
    /// body, since everything else hangs from them.
    /// </summary>
    private static readonly int s_hipHeight = s_parts.Add(ShiftY, "hips"), s_body = s_parts.Add(Roll, "hips");
    private static readonly int s_trunk = s_parts.Add(Roll, "trunk"), s_head = s_parts.Add(Roll, "head");
    private static readonly int s_thigh = s_parts.Add(Roll, "thigh"), s_shin = s_parts.Add(Roll, "shin");
    private static readonly int s_farThigh = s_parts.Add(Roll, "far thigh"), s_farShin = s_parts.Add(Roll, "far shin");
    private static readonly int s_arm = s_parts.Add(Roll, "arm"), s_forearm = s_parts.Add(Roll, "forearm");
    private static readonly int s_farArm = s_parts.Add(Roll, "far arm"), s_farForearm = s_parts.Add(Roll, "far forearm");

    /// <summary>
    /// Kick and fall start from these angles of arms and legs, and kick and rise end in them, so a
    /// change here has to be repeated there.
    /// </summary>
    private static readonly Clip s_stand = new("stand", 1, loops: true)
    {
        [s_arm] = Curve.Constant(-4),
        [s_farArm] = Curve.Constant(6),
        [s_forearm] = Curve.Constant(12),
        [s_farForearm] = Curve.Constant(14),
        [s_thigh] = Curve.Constant(5),
        [s_shin] = Curve.Constant(-6),
        [s_farThigh] = Curve.Constant(-3),
        [s_farShin] = Curve.Constant(-2),
    };

    private static readonly Clip s_walk = Gait("walk", length: 0.95f, stride: 24, knee: 48, swing: 22, elbow: 18, lean: -3, bounce: 8);
    private static readonly Clip s_run = Gait("run", length: 0.6f, stride: 42, knee: 96, swing: 46, elbow: 85, lean: -13, bounce: 20);

    /// <summary>
    /// The thigh swings from -42 back to 74 in front, and Strike comes at 0.32 on the way, at the
    /// key where it has reached 28 and the shin is stretching.
    /// </summary>
    private static readonly Clip s_kick = new("kick", 0.75f)
    {
        [s_thigh] = new Curve((0, 5), (0.2f, -42), (0.32f, 28), (0.45f, 74), (0.75f, 5)),
        [s_shin] = new Curve((0, -6), (0.2f, -88), (0.32f, -22), (0.45f, -2), (0.75f, -6)),
        [s_farThigh] = new Curve((0, -3), (0.2f, 14), (0.45f, -8), (0.75f, -3)),
        [s_farShin] = new Curve((0, -2), (0.2f, -22), (0.45f, -4), (0.75f, -2)),
        [s_trunk] = new Curve((0, 0), (0.2f, 10), (0.4f, -8), (0.75f, 0)),
        [s_arm] = new Curve((0, -4), (0.2f, 50), (0.42f, -58), (0.75f, -4)),
        [s_farArm] = new Curve((0, 6), (0.2f, -55), (0.42f, 48), (0.75f, 6)),
        [s_forearm] = Curve.Constant(22),
        [s_farForearm] = Curve.Constant(22),
        Calls = [new(nameof(BoxMan.Strike), 0.32f)],
    };

    /// <summary>
    /// Thud comes at 0.45, when the body first lies at 88 degrees and the hips are down at 52. The
    /// keys at 0.56 and 0.68 are a small rebound.
    /// </summary>
    private static readonly Clip s_fall = new("fall", 0.9f)
    {
        [s_body] = Curve.Calm((0, 0), (0.2f, 20), (0.45f, 88), (0.56f, 80), (0.68f, 88), (0.9f, 88)),
        [s_hipHeight] = Curve.Calm((0, HipHeight), (0.2f, HipHeight - 40), (0.45f, 52), (0.56f, 66), (0.68f, 52), (0.9f, 52)),
        [s_thigh] = Curve.Calm((0, 5), (0.3f, 62), (0.9f, 24)),
        [s_shin] = Curve.Calm((0, -6), (0.3f, -30), (0.9f, -52)),
        [s_farThigh] = Curve.Calm((0, -3), (0.35f, 40), (0.9f, 4)),
        [s_farShin] = Curve.Calm((0, -2), (0.35f, -20), (0.9f, -6)),
        [s_arm] = Curve.Calm((0, -4), (0.3f, 120), (0.9f, 150)),
        [s_farArm] = Curve.Calm((0, 6), (0.3f, 100), (0.9f, 40)),
        Calls = [new(nameof(BoxMan.Thud), 0.45f)],
    };

    /// <summary>
    /// Its first keys repeat the last ones of s_fall, such as body 88, hips 52 and arm 150, so that
    /// he does not jump between the two.
    /// </summary>
    private static readonly Clip s_rise = new("rise", 1.1f)
    {
        [s_body] = Curve.Calm((0, 88), (0.35f, 50), (0.7f, -14), (1.1f, 0)),
        [s_hipHeight] = Curve.Calm((0, 52), (0.35f, 70), (0.7f, 190), (1.1f, HipHeight)),
        [s_trunk] = Curve.Calm((0, 0), (0.35f, -50), (0.7f, -26), (1.1f, 0)),
        [s_thigh] = Curve.Calm((0, 24), (0.35f, 70), (0.7f, 92), (1.1f, 5)),
        [s_shin] = Curve.Calm((0, -52), (0.35f, -120), (0.7f, -98), (1.1f, -6)),
        [s_farThigh] = Curve.Calm((0, 4), (0.35f, 50), (0.7f, 34), (1.1f, -3)),
        [s_farShin] = Curve.Calm((0, -6), (0.35f, -100), (0.7f, -92), (1.1f, -2)),
        [s_arm] = Curve.Calm((0, 150), (0.35f, 30), (1.1f, -4)),
        [s_farArm] = Curve.Calm((0, 40), (0.35f, -40), (1.1f, 6)),
    };

    /// <summary>
    /// Has curves for the near arm only, so that the legs can go on walking below it.
    /// </summary>
    private static readonly Clip s_wave = new("wave", 0.6f, loops: true)
    {
        [s_arm] = Curve.Constant(150),
        [s_forearm] = new Curve((0, -6), (0.3f, 52), (0.6f, -6)).Looped(),
    };

    /// <summary>
    /// Played by an additive layer, so the values are offsets and begin and end at 0: a trunk
    /// leaning -13 in a run goes to -10.5 at the peak.
    /// </summary>
    private static readonly Clip s_breathe = new("breathe", 2.8f, loops: true)
    {
        [s_trunk] = new Curve((0, 0), (1.2f, 2.5f), (2.8f, 0)).Looped(),
        [s_head] = new Curve((0, 0), (1.5f, -5), (2.8f, 0)).Looped(),
    };

    /// <summary>
    /// The text of a transition is all that tells its source and target, so it must match the names
    /// of the states. A kick starts only from Stand or Move, a fall from anywhere. Transitions
    /// without a condition lead on from kick, fall and rise, which are not marked as looping. At a
    /// speed of exactly 0.05 neither Stand nor Move is left.
    /// </summary>
    public static readonly StateMachine Machine = new()
    {
        Properties = s_parts,
        Layers =
        [
            new("Body")
            {
                Blend = 0.2f,
                States =
                [
                    new("Stand", s_stand), new("Move", new BlendLine("move", Speed, (0, s_walk), (1, s_run))),
                    new("Kick", s_kick), new("Fall", s_fall), new("Rise", s_rise),
                ],
                Transitions =
                [
                    new("AnyState -> Fall", Fall) { Blend = 0.08f },
                    new("Stand -> Kick", Kick) { Blend = 0.1f },
                    new("Move -> Kick", Kick) { Blend = 0.1f },
                    new("Stand -> Move", Speed > 0.05f),
                    new("Move -> Stand", Speed < 0.05f),
                    new("Kick -> Stand"),
                    new("Fall -> Rise"),
                    new("Rise -> Stand"),
                ],
            },
            new("Arm")
            {
                Blend = 0.25f,
                States = [new("None"), new("Wave", s_wave)],
                Transitions = [new("None -> Wave", Waving), new("Wave -> None", !Waving)],
            },
            new("Breath") { Additive = true, States = [new("Breathe", s_breathe)] },
        ],
    };

    /// <summary>
    /// Makes one cycle of two steps from a few sizes, with angles in degrees and the length in
    /// seconds.
    /// </summary>
    private static Clip Gait(string name, float length, float stride, float knee, float swing, float elbow, float lean, float bounce)
    {
        // The leg lands in front, moves back straight and comes forward bent. The other leg is half a cycle later.
        Curve Leg(bool far) => Round(far, (0, stride), (0.25f, 0), (0.5f, -stride), (0.75f, stride * 0.45f));
        // Bends most at three quarters, while the thigh comes forward: for a knee of 48 the angles
        // are -6, -12, -21.6 and -48.
        Curve Knee(bool far) => Round(far, (0, -6), (0.25f, -12), (0.5f, -knee * 0.45f), (0.75f, -knee));
        // Opposite to the leg on the same side: the arm is back at -swing when the leg is in front
        // at stride.
        Curve Arm(bool far) => Round(far, (0, -swing), (0.25f, 0), (0.5f, swing), (0.75f, 0));
        Curve Round(bool far, params (float At, float Value)[] keys)
        {
            // The far side reads two quarters ahead, and the modulo lets the fifth key repeat the
            // first, which closes the loop. With a stride of 24 the near leg gets 24, 0, -24,
            // 10.8, 24 and the far one -24, 10.8, 24, 0, -24.
            float ValueAt(int quarter) => keys[(far ? quarter + 2 : quarter) % 4].Value;
            return new Curve([.. Enumerable.Range(0, 5).Select(q => (q * length / 4, ValueAt(q)))]).Looped();
        }
        // The hips are lowest at the even quarters, when the legs are spread: 282, 290, 282, 290,
        // 282 for a bounce of 8. Each step covers 2 * LegLength * sin(stride), so the cycle covers
        // twice that, about 423 in 0.95 seconds for the walk, which keeps the feet from sliding on
        // the pitch. Step is called as each leg lands, at 0 the near and at half the length the
        // far one.
        return new(name, length, loops: true)
        {
            [s_thigh] = Leg(false),
            [s_farThigh] = Leg(true),
            [s_shin] = Knee(false),
            [s_farShin] = Knee(true),
            [s_arm] = Arm(false),
            [s_farArm] = Arm(true),
            [s_forearm] = Curve.Constant(elbow),
            [s_farForearm] = Curve.Constant(elbow),
            [s_trunk] = Curve.Constant(lean),
            [s_hipHeight] = new Curve([.. Enumerable.Range(0, 5).Select(q => (q * length / 4, HipHeight - (q % 2 == 0 ? bounce : 0)))]).Looped(),
            Way = new() { Z = Curve.Line(0, 4 * BoxMan.LegLength * MathF.Sin(stride * MathF.PI / 180), length) },
            Calls = [new(nameof(BoxMan.Step), 0), new(nameof(BoxMan.Step), length / 2)],
        };
    }
}
