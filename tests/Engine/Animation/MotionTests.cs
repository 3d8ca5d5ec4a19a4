/*
 * Checks how curves, clips and layers become a pose and a movement of the object that carries the
 * animator. The tests put an animator into the tree, mostly through Place, then run frames on a
 * Host and read the result with Pose or from the object. One host frame is 1/60 of a second at
 * normal time scale, and the expected distances rest on that. The static parameters are only keys:
 * their values live in each animator, so tests can share them.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Tests.Engine.Animation;

public class MotionTests
{
    private static readonly FloatParameter s_speed = new("speed");
    private static readonly BoolParameter s_mirrored = new("mirrored");

    /// <summary>
    /// The way grows to value * length in length seconds, so the clip moves at value units per
    /// second and poses the same number. One expected value can therefore check both.
    /// </summary>
    private static Clip Still(string name, float value, float length = 1) => new(name, length, loops: true)
    {
        [0] = Curve.Constant(value),
        Way = new() { Z = Curve.Line(0, value * length, length) },
    };

    private static Animator Place(Component? beside, params AnimatorLayer[] layers)
    {
        // Mirroring negates the only slot, so a mirrored pose shows up as a changed sign.
        var animator = new Animator { Machine = new() { Layers = layers, Mirror = static pose => pose[0] = -pose[0] } };
        Tree.Place(new GameObject { Components = beside == null ? [animator] : [animator, beside] });
        return animator;
    }

    private static float Pose(Animator animator)
    {
        Span<float> pose = stackalloc float[1];
        animator.SamplePose(pose);
        return pose[0];
    }

    [Fact]
    public void A_curve_goes_smoothly_through_its_keys_and_stays_at_its_ends()
    {
        var curve = new Curve((0, 0), (2, 8));
        curve.Add(1, 2);
        Assert.Equal((0, 2, 8, 8, 2), (curve.At(-1), curve.At(1), curve.At(2), curve.At(9), curve.End));
        // At the middle key the slope is the mean of both sides, 4; the ends point at their neighbours.
        Assert.Equal((4, 2, 6), (curve.Keys[1].SlopeAfter, curve.Keys[0].SlopeAfter, curve.Keys[2].SlopeBefore));
        // From key 0 to key 1 the slopes are 2 and 4, so the cubic gives 0.25 + 1 - 0.5 = 0.75
        // halfway. A straight line would give 1.
        Assert.Equal(0.75f, curve.At(0.5f), 4);
        // A calm curve doesn't swing past two equal neighbouring keys: it stays at 5 between times
        // 1 and 2.
        var calm = Curve.Calm((0, 0), (1, 5), (2, 5), (3, 0));
        Assert.Equal((5, 5), (calm.At(1.3f), calm.At(1.8f)));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0.5f, 1.5f)]
    [InlineData(2, 4)]
    [InlineData(9, 5)]
    public void Motions_along_a_line_mix_by_the_distance_to_both_neighbours(float speed, float expected)
    {
        using var host = new Host();
        // A speed of 2 lies two thirds of the way from 1 to 2.5, which gives 2 + 3 * 2/3 = 4. A
        // speed of 9 is past the last point and keeps that point's value, 5.
        var animator = Place(null, new AnimatorLayer("Base")
        {
            States = [new("Move", new BlendLine("move", s_speed, (0, Still("walk", 1)), (1, Still("run", 2)), (2.5f, Still("sprint", 5))))],
        });
        animator.Parameters[s_speed] = speed;
        host.Frame();
        Assert.Equal(expected, Pose(animator), 4);
        Assert.Equal(expected / 60, animator.Object.Position.Z, 4);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(45)]
    public void A_turning_run_ends_at_the_same_place_whatever_the_frame_length(float timeScale)
    {
        using var host = new Host();
        // Each round: two units ahead, then a quarter turn to the right on the spot. Four rounds form a square.
        var lap = new Clip("side", 0.5f, loops: true)
        {
            Way = new()
            {
                Z = new Curve(new CurveKey(0, 0, 8, 8), new CurveKey(0.25f, 2, 8, 0)),
                Turn = new Curve(new CurveKey(0.25f, 0, 0, 360), new CurveKey(0.5f, 90, 360, 0)),
            },
        };
        var animator = Place(null, new AnimatorLayer("Base") { States = [new("Run", lap)] });
        var start = Geometry.Yaw(90);
        animator.Object.Rotation = start;
        Time.Scale = timeScale;
        // The limit just below 1.5 keeps rounding from adding a frame. Scale 1 takes 90 frames;
        // scale 45 takes two of 0.75 seconds, each longer than the whole clip. Three rounds lead
        // over (2, 0, 0) and (2, 0, -2) to (0, 0, -2), and three right turns from yaw 90 end at 0.
        for (float t = 0; t < 1.499f; t += timeScale / 60) host.Frame();
        Assert.True(Vector3.Distance(new(0, 0, -2), animator.Object.Position) < 0.001f, $"{animator.Object.Position}");
        Assert.Equal(0, animator.Object.Angles.Y, 1);
    }

    [Fact]
    public void A_mirrored_state_moves_and_poses_to_the_other_side()
    {
        using var host = new Host();
        var dive = new Clip("dive", 1) { [0] = Curve.Constant(3), Way = new() { X = Curve.Line(0, 6, 1), Turn = Curve.Line(0, 60, 1) } };
        var keeper = new Keeper();
        var animator = Place(keeper, new AnimatorLayer("Base") { States = [new("Stand")], }, new AnimatorLayer("Saves")
        {
            States = [new("None"), new("Dive", dive) { MirroredBy = s_mirrored }],
        });
        animator.Object.Rotation = Geometry.Yaw(180);
        animator.Parameters[s_mirrored] = true;
        animator.Play("Dive");
        // In one frame the clip moves 6/60 = 0.1 along X and turns by 1 degree. Mirroring makes
        // this -0.1 and -1, and the object's half turn makes the step +0.1 in world space.
        host.Frame();
        Assert.Equal(-3, Pose(animator));
        Assert.True(Vector3.Distance(new(0.1f, 0, 0), keeper.Move) < 0.0001f, $"{keeper.Move}");
        Assert.Equal(-1, keeper.Turn, 3);
        // A component that implements IRootMotion gets the movement instead of the object, which
        // stays where it is.
        Assert.Equal(Vector3.Zero, animator.Object.Position);
    }

    [Fact]
    public void Layers_take_over_add_and_respect_their_masks()
    {
        using var host = new Host();
        Clip Both(string name, float value) => new(name, 1) { [0] = Curve.Constant(value), [1] = Curve.Constant(value) };
        AnimatorLayer Layer(float value, float weight, bool additive = false, float[]? mask = null) =>
            new("layer") { States = [new("Only", Both("only", value))], Weight = weight, Additive = additive, Mask = mask };
        // Slot 0 is 10, untouched by the masked layer, plus 0.5 * (5 - 1) = 12, because an
        // additive layer adds its difference from the rest pose. Slot 1 is 15 after the masked
        // layer and 17 after the additive one. No clip has slot 2, so it keeps the rest value 1.
        var animator = new Animator
        {
            Machine = new() { Rest = static pose => pose.Fill(1), Layers = [Layer(10, 1), Layer(20, 0.5f, mask: [0, 1, 0]), Layer(5, 0.5f, additive: true)] },
        };
        Tree.Place(new GameObject { Components = [animator] });
        float[] pose = new float[3];
        animator.SamplePose(pose);
        Assert.Equal([12, 17, 1], pose);
    }

    private sealed class Keeper : Component, IRootMotion
    {
        public Vector3 Move { get; private set; }
        public float Turn { get; private set; }
        public void OnRootMotion(Vector3 move, float turn) => (Move, Turn) = (move, turn);
    }
}
