using System.Numerics;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale.Tests;

public class BodyClipTests
{
    private const float Step = 1 / 120f;

    public static TheoryData<string> AllClips => [.. BodyClips.All.Values.Where(clip => !clip.IsPart).Select(clip => clip.Name)];
    public static TheoryData<string> Touches => [.. BodyClips.All.Values.Where(clip => clip.Touch != null).Select(clip => clip.Name)];

    private static bool IsByHand(string clip) => clip == "throw" || clip.StartsWith("gk_", StringComparison.Ordinal) && clip != "gk_punt";

    /// <summary>Joints as they stand on the ground where the clip starts.</summary>
    private static void Solve(BodyClip clip, float time, float extra, float[] channels, Quaternion[] turns, Vector3[] places)
    {
        var pose = new BodyPose(channels);
        clip.Sample(time, pose, extra);
        var (x, z, yaw) = clip.WayAt(time);
        pose.Leave(x, z + extra * (clip.Stride?.Body.At(time) ?? 0), yaw);
        Rig.Solve(pose, turns, places);
    }

    [Theory, MemberData(nameof(AllClips))]
    public void FeetOnTheGroundStand(string name)
    {
        var clip = BodyClips.Get(name);
        foreach (float extra in clip.Stride == null ? [0f] : new[] { -0.3f, 0, 0.6f })
        {
            float slid = Slide(clip, extra);
            Assert.True(slid <= 0.15f, $"{name} slides at {slid * 100:0} cm/s when it gets {extra} m further.");
        }
    }

    private static float Slide(BodyClip clip, float extra)
    {
        float[] channels = new float[BodyPose.Length];
        var turns = new Quaternion[Rig.Bones];
        var places = new Vector3[Rig.Bones];
        float slid = 0, stood = 0;
        foreach (var (first, foot) in new[] { (LeftFootX, Bone.LeftFoot), (RightFootX, Bone.RightFoot) })
        {
            Vector2? toes = null, heel = null;
            for (float time = 0; time < clip.Seconds; time += Step)
            {
                Solve(clip, time, extra, channels, turns, places);
                bool stands = channels[(int)first + 1] < 0.003f && channels[(int)first + 5] < 0.3f;
                // A foot rolls over its heel or its ball: the one that rests is the one to watch.
                Vector2 toesNow = Flat(places[(int)foot + 1]), heelNow = Flat(places[(int)foot] + Vector3.Transform(new(0, -0.08f, -0.04f), turns[(int)foot]));
                if (stands && toes is { } before && heel is { } heelBefore)
                {
                    slid += MathF.Min(Vector2.Distance(toesNow, before), Vector2.Distance(heelNow, heelBefore));
                    stood += Step;
                }
                toes = stands ? toesNow : null;
                heel = stands ? heelNow : null;
            }
        }
        return stood > 0 ? slid / stood : 0;

        static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
    }

    [Theory, MemberData(nameof(Touches))]
    public void TheBallIsStruckWhereTheBootOrTheHandIs(string name)
    {
        bool byHand = IsByHand(name);
        var clip = BodyClips.Get(name);
        var touch = clip.Touch!.Value;
        Assert.Contains(clip.Events, call => call.Time == touch.Time);
        float[] channels = new float[BodyPose.Length];
        var turns = new Quaternion[Rig.Bones];
        var places = new Vector3[Rig.Bones];
        foreach (float extra in clip.Stride == null || name == "tackle" ? [0f] : new[] { -0.3f, 0, 0.6f })
        {
            Solve(clip, touch.Time, extra, channels, turns, places);
            var ball = extra == 0 ? touch.Place : new Vector3(channels[(int)BallX], channels[(int)BallY], channels[(int)BallZ]);
            float gap = byHand
                ? MathF.Min(Hand(Bone.LeftHand, -1), Hand(Bone.RightHand, 1))
                : MathF.Min(Boot(Bone.LeftFoot, -1), Boot(Bone.RightFoot, 1));
            Assert.True(MathF.Abs(gap) <= 0.08f, $"{name}: {gap * 100:0} cm from the ball when it gets {extra} m further.");

            float Hand(Bone hand, float side) => Distance(At(hand, Rig.Rest(hand) + 0.085f * (Rig.ArmDirection with { X = side * Rig.ArmDirection.X })));
            float Boot(Bone foot, float side)
            {
                Vector3 heel = At(foot, new(side * 0.105f, 0.045f, -0.06f)), ballOfFoot = At(foot, new(side * 0.11f, 0.045f, 0.12f)), tip = At(foot + 1, new(side * 0.112f, 0.035f, 0.19f));
                return MathF.Min(Distance(heel, ballOfFoot), Distance(ballOfFoot, tip)) - 0.045f;
            }
            Vector3 At(Bone bone, Vector3 rest) => places[(int)bone] + Vector3.Transform(rest - Rig.Rest(bone), turns[(int)bone]);
            float Distance(Vector3 from, Vector3? to = null)
            {
                var way = (to ?? from) - from;
                float share = way == default ? 0 : Math.Clamp(Vector3.Dot(ball - from, way) / way.LengthSquared(), 0, 1);
                return Vector3.Distance(from + way * share, ball) - BodyPose.BallRadius;
            }
        }
    }
}
