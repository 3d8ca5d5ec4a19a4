/*
 * Turns a draft into a BodyClip by filling in keys on a private copy and making curves from them.
 * The order in Finish matters: steps and the rolling ball come first, then Grasp bends the arms
 * towards the grips, and PropArms corrects the arms that result. Grasp and PropArms each call Make
 * for an interim clip to sample, and the last Make builds the result.
 */
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;
using static Vantrel.Kickvale.BodyKeys;

namespace Vantrel.Kickvale;

/// <summary>Adds what would be tedious to write by hand: feet lifted between their positions, arms that reach the ball and stay above the ground.</summary>
internal sealed class ClipFinisher(ClipDraft draft)
{
    /// <summary>Below this height of the hips, the arms come close to the ground.</summary>
    private const float Lying = 0.5f;

    /// <summary>
    /// A copy, because later clips can join the draft and need its keys as they were written.
    /// </summary>
    private readonly BodyKeys _keys = new(draft.Keys);

    public BodyClip Finish()
    {
        FootWork.Finish(_keys, LeftFootX);
        FootWork.Finish(_keys, RightFootX);
        RollToTouch();
        if (draft.Grips.Count > 0) Grasp();
        if (_keys[HipY] is { } heights && heights.Values.Min() < Lying) PropArms();
        // Stride.Find reads from the foot heights when a foot is planted, so the lifted steps must
        // already be in the keys.
        return Make(draft.Marks.Contains("carries") ? Stride.Find(_keys, draft.Seconds, draft.Touch) : null);
    }

    private BodyClip Make(Stride? stride = null)
    {
        bool loops = draft.Marks.Contains("loop");
        // A period makes Through drop keys at or after the end and repeat the others on both
        // sides: in a loop of 1.2 s, a key at 0.3 also counts at -0.9 and 1.5.
        return new(draft.Name, draft.Seconds, [.. Enumerable.Range(0, BodyPose.Length).Select(i => CurveOf((BodyChannel)i, loops ? draft.Seconds : 0))])
        {
            Family = draft.Family,
            IsLoop = loops,
            IsPart = draft.Marks.Contains("part"),
            Calls = [.. draft.Calls.OrderBy(call => call.Time)],
            Touch = draft.Touch,
            Stride = stride,
            Way = new() { X = CurveOf(RootX, scale: BodyPose.UnitsPerMetre), Z = CurveOf(RootZ, scale: BodyPose.UnitsPerMetre), Turn = CurveOf(RootYaw) },
        };

        Curve? CurveOf(BodyChannel channel, float period = 0, float scale = 1) => _keys[channel] is null ? null : _keys.Through(channel, period, scale);
    }

    /// <summary>A ball without keys rolls from his feet to where he kicks it.</summary>
    private void RollToTouch()
    {
        // Keys of its own or a grip already decide where the ball is, and one touched more than
        // its diameter above the ground can't have rolled there.
        if (draft.Touch is not { } touch || _keys[BallX] != null || draft.Grips.Count > 0 || touch.Place.Y > 2 * BodyPose.BallRadius) return;
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        pose.Stand();
        for (int i = 0; i < 3; i++)
        {
            _keys.Set(BallX + i, 0, pose[BallX + i]);
            _keys.Set(BallX + i, touch.Time, touch.Place[i]);
        }
    }

    private void Grasp()
    {
        // Made once, so each grip is solved from the motion before any arm was bent here.
        var clip = Make();
        var pose = new BodyPose(new float[BodyPose.Length]);
        foreach (var grip in draft.Grips)
        {
            pose.Stand();
            clip.Sample(grip.Time, pose);
            var (x, z, yaw) = clip.WayAt(grip.Time);
            pose.Leave(x, z, yaw);
            if (grip.Hand == ' ') Reach.Palms(pose, grip.Spot, grip.Apart, grip.Elbows);
            else Reach.Fingers(pose, grip.Hand == 'R', grip.Spot);
            var first = grip.Hand == 'R' ? RightArmSwing : LeftArmSwing;
            // With both hands, ten channels are written, which relies on the right arm's five
            // following the left arm's five in BodyChannel.
            for (var channel = first; channel < first + (grip.Hand == ' ' ? 10 : 5); channel++) _keys.Set(channel, grip.Time, pose[channel]);
            for (int i = 0; i < 3 && grip.HasBall; i++) _keys.Set(BallX + i, grip.Time, grip.Spot[i]);
        }
    }

    /// <summary>When he lies or gets up, his arms rest on the grass, not in it.</summary>
    private void PropArms()
    {
        var clip = Make();
        var pose = new BodyPose(new float[BodyPose.Length]);
        int count = (int)MathF.Ceiling(draft.Seconds * 25);
        foreach (bool right in new[] { false, true })
        {
            var first = right ? RightArmSwing : LeftArmSwing;
            bool changed = false;
            var propped = new BodyKeys();
            for (int i = 0; i <= count; i++)
            {
                float time = draft.Seconds * i / count;
                clip.Sample(time, pose);
                changed |= Reach.AboveGround(pose, right);
                for (var channel = first; channel < first + 5; channel++) propped.Set(channel, time, pose[channel]);
            }
            // If any sample had to be bent, all samples replace the arm's keys, so the correction
            // blends with the motion around it; otherwise the existing keys stay.
            for (var channel = first; changed && channel < first + 5; channel++) _keys[channel] = propped[channel];
        }
    }
}
