/*
 * Samples clips at chosen times and checks the poses: planted feet must not slide, a won ball must
 * stay ahead of the feet, and a touched ball must lie at a boot or hand. No host is needed, since
 * a clip writes its channels straight into a pose. Clips with a stride are also tried shorter and
 * longer. The slide test feeds a SlideMeter, while the touch test solves the skeleton once, at the
 * moment of the touch.
 */
using System.Numerics;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale.Tests;

public class BodyClipTests
{
    private const float Step = 1 / 120f;

    public static TheoryData<string> AllClips => [.. BodyClips.All.Values.Where(clip => !clip.IsPart).Select(clip => clip.Name)];
    public static TheoryData<string> Touches => [.. BodyClips.All.Values.Where(clip => clip.Touch != null).Select(clip => clip.Name)];

    /// <summary>
    /// The "and" binds tighter than the "or": "throw" counts, and so does a name starting with
    /// "gk_", except "gk_punt", which is checked against the boots.
    /// </summary>
    private static bool IsByHand(string clip) => clip == "throw" || clip.StartsWith("gk_", StringComparison.Ordinal) && clip != "gk_punt";

    /// <summary>The pose relative to the ground where the clip starts.</summary>
    private static void SampleOnGround(BodyClip clip, float time, float extra, BodyPose pose)
    {
        // Sample fills the pose first; Leave then shifts it by the way covered so far. The extra
        // distance is added in the share that the stride's body curve has reached at this time,
        // and is nothing for a clip without a stride.
        clip.Sample(time, pose, extra);
        var (x, z, yaw) = clip.WayAt(time);
        pose.Leave(x, z + extra * (clip.Stride?.Body.At(time) ?? 0), yaw);
    }

    [Theory, MemberData(nameof(AllClips))]
    public void Feet_on_the_ground_do_not_slide(string name)
    {
        var clip = BodyClips.Get(name);
        // A clip without a stride has nothing to stretch, so it is tried at its own length alone.
        foreach (float extra in clip.Stride == null ? [0f] : new[] { -0.3f, 0, 0.6f })
        {
            float slid = Slide(clip, extra);
            Assert.True(slid <= 0.15f, $"{name} slides at {slid * 100:0} cm/s when it gets {extra} m further.");
        }
    }

    private static float Slide(BodyClip clip, float extra)
    {
        var pose = new BodyPose(new float[BodyPose.Length]);
        var meter = new SlideMeter();
        for (float time = 0; time < clip.Seconds; time += Step)
        {
            SampleOnGround(clip, time, extra, pose);
            meter.Watch(pose, default, Quaternion.Identity, Step);
        }
        return meter.Speed;
    }

    /// <summary>Otherwise, he would sit on it.</summary>
    [Theory]
    [InlineData("tackle")]
    [InlineData("slide")]
    [InlineData("skid")]
    public void A_player_who_wins_the_ball_has_it_in_front_of_his_feet_until_he_is_up(string name)
    {
        var clip = BodyClips.Get(name);
        var pose = new BodyPose(new float[BodyPose.Length]);
        // A clip without a touch is checked from its start.
        for (float time = clip.Touch?.Time ?? 0; time < clip.Seconds; time += Step)
        {
            clip.Sample(time, pose);
            Assert.InRange(pose[BallZ] - MathF.Max(pose[LeftFootZ], pose[RightFootZ]), 0.1f, 0.5f);
        }
    }

    [Theory, MemberData(nameof(Touches))]
    public void The_ball_is_struck_where_the_boot_or_the_hand_is(string name)
    {
        bool byHand = IsByHand(name);
        var clip = BodyClips.Get(name);
        var touch = clip.Touch!.Value;
        Assert.Contains(clip.Events, call => call.Time == touch.Time);
        var pose = new BodyPose(new float[BodyPose.Length]);
        var turns = new Quaternion[Rig.Bones];
        var places = new Vector3[Rig.Bones];
        foreach (float extra in clip.Stride == null || name == "tackle" ? [0f] : new[] { -0.3f, 0, 0.6f })
        {
            SampleOnGround(clip, touch.Time, extra, pose);
            Rig.Solve(pose, turns, places);
            // At its own length the clip must meet the place noted in its touch; stretched, it
            // must meet the ball channels of the pose.
            var ball = extra == 0 ? touch.Place : new Vector3(pose[BallX], pose[BallY], pose[BallZ]);
            float gap = byHand
                ? MathF.Min(Hand(Bone.LeftHand, -1), Hand(Bone.RightHand, 1))
                : MathF.Min(Boot(Bone.LeftFoot, -1), Boot(Bone.RightFoot, 1));
            Assert.True(MathF.Abs(gap) <= 0.08f, $"{name}: {gap * 100:0} cm from the ball when it gets {extra} m further.");

            float Hand(Bone hand, float side) => Distance(At(hand, Rig.Rest(hand) + 0.085f * (Rig.ArmDirection with { X = side * Rig.ArmDirection.X })));
            float Boot(Bone foot, float side)
            {
                Vector3 heel = At(foot, new(side * 0.105f, 0.045f, -0.06f)), ballOfFoot = At(foot, new(side * 0.11f, 0.045f, 0.12f)),
                    tip = At(foot + 1, new(side * 0.112f, 0.035f, 0.19f));
                // The sole is two lines, heel to ball of foot and on to the tip, with a thickness
                // of 4.5 cm around them.
                return MathF.Min(Distance(heel, ballOfFoot), Distance(ballOfFoot, tip)) - 0.045f;
            }
            Vector3 At(Bone bone, Vector3 rest) => places[(int)bone] + Vector3.Transform(rest - Rig.Rest(bone), turns[(int)bone]);
            float Distance(Vector3 from, Vector3? to = null)
            {
                var way = (to ?? from) - from;
                // Without a second point the way is zero, and dividing by its squared length would
                // give NaN.
                float share = way == default ? 0 : Math.Clamp(Vector3.Dot(ball - from, way) / way.LengthSquared(), 0, 1);
                // Negative when the ball overlaps the limb, which is why the test takes the
                // absolute value.
                return Vector3.Distance(from + way * share, ball) - BodyPose.BallRadius;
            }
        }
    }
}
