/*
 * Collects the keys, events and grips of one clip until ClipFinisher turns them into curves.
 * TakePose, Run and Join all write into the same Keys, where a second value for a channel and time
 * replaces the first, so the order of calls matters. TakePose and Run also read the root's keys to
 * place the body.
 */
using System.Numerics;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;
using static Vantrel.Kickvale.BodyKeys;

namespace Vantrel.Kickvale;

/// <summary>A clip that is being built.</summary>
internal sealed record ClipDraft(string Family, string Name, float Seconds, string[] Marks)
{
    public BodyKeys Keys { get; } = new();
    public List<ClipEvent> Calls { get; } = [];
    public List<Grip> Grips { get; } = [];
    public (float Time, Vector3 Place)? Touch { get; set; }

    /// <summary>Adds keys for a whole pose, relative to the root.</summary>
    public void TakePose(float time, float[] channels)
    {
        new BodyPose(channels).Leave(Keys.At(RootX, time), Keys.At(RootZ, time), Keys.At(RootYaw, time));
        // The ball's channels are left out, so a pose neither moves the ball nor keeps it from
        // getting keys later.
        for (var channel = HipX; channel < BallX; channel++) Keys.Set(channel, time, channels[(int)channel]);
    }

    /// <summary>Adds a run straight ahead for some seconds, starting at a phase of the gait.</summary>
    public void Run(float time, float speed, float phase, float length, bool onlyLegs)
    {
        var step = new GaitStep(speed);
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        // Read before the loop, because the loop itself writes keys to these channels.
        float x = Keys.At(RootX, time), z = Keys.At(RootZ, time);
        // Rounding up keeps the keys at most 1/60 s apart and puts the last one exactly at the
        // end: 0.51 s gives 31 steps.
        int count = (int)MathF.Ceiling(length * 60);
        for (int i = 0; i <= count; i++)
        {
            float passed = length * i / count;
            Gait.Sample(step, phase + passed / Gait.Cycle(step), pose);
            pose.Leave(x, z + passed * speed, 0);
            // Depends on the order of BodyChannel: with onlyLegs, the channels from SpinePitch up
            // to LeftFootX and those from LeftFist on keep their other keys.
            for (var channel = HipX; channel < BallX; channel++)
                if (!onlyLegs || channel is < SpinePitch or >= LeftFootX and < LeftFist) Keys.Set(channel, time + passed, pose[channel]);
            Keys.Set(RootX, time + passed, x);
            Keys.Set(RootZ, time + passed, z + passed * speed);
        }
    }

    /// <summary>Continues with another clip from a given moment, placed on the ground.</summary>
    public void Join(float time, ClipDraft other, Vector2 place, float from)
    {
        Keys.CutAfter(time);
        Grips.RemoveAll(grip => grip.Time > time);
        for (var channel = HipX; channel <= RootYaw; channel++)
        {
            if (other.Keys[channel] is not { } keys) continue;
            float shift = channel switch
            {
                HipX or LeftFootX or RightFootX or BallX or RootX => place.X,
                HipZ or LeftFootZ or RightFootZ or BallZ or RootZ => place.Y,
                _ => 0,
            };
            // The other clip may have no key at this moment, so its curve supplies the first
            // value. Later keys move along: with time 2 and from 0.5, a key at 0.8 lands at 2.3.
            Keys.Set(channel, time, other.Keys.At(channel, from) + shift);
            foreach (var (at, value) in keys)
                if (at > from) Keys.Set(channel, time + at - from, value + shift);
        }
        foreach (var grip in other.Grips)
            if (grip.Time >= from) Grips.Add(grip with { Time = time + grip.Time - from, Spot = grip.Spot + new Vector3(place.X, 0, place.Y) });
    }
}
