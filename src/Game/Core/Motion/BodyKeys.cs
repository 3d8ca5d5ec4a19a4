using System.Numerics;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>The keys of a clip while it is being written.</summary>
internal sealed class BodyKeys(string family, string name, float seconds, string[] marks)
{
    /// <summary>Where the player himself is: keyed like the numbers of his pose.</summary>
    public const BodyChannel RootX = (BodyChannel)BodyPose.Length, RootZ = RootX + 1, RootYaw = RootX + 2;

    /// <summary>Hips lower than this bring arms near the ground.</summary>
    private const float Lying = 0.5f;

    /// <summary>Hands on a spot: 'L', 'R' or both; with or without the ball.</summary>
    internal readonly record struct Grip(float Time, char Hand, bool HasBall, Vector3 Spot, float Apart, float Elbows);

    private readonly SortedList<float, float>?[] _keys = new SortedList<float, float>?[BodyPose.Length + 3];

    /// <summary>What was written, before the finishing touches.</summary>
    private SortedList<float, float>?[] _written = [];

    public string Name => name;
    public List<ClipEvent> Calls { get; } = [];
    public List<Grip> Grips { get; } = [];
    public (float Time, Vector3 Place)? Touch { get; set; }

    private bool Loops => marks.Contains("loop");

    public void Key(BodyChannel channel, float time, float value) => (_keys[(int)channel] ??= [])[time] = value;

    /// <summary>The number that was written last before a time.</summary>
    public float Before(BodyChannel channel, float time) => _keys[(int)channel]?.LastOrDefault(key => key.Key < time).Value ?? 0;

    private float Root(BodyChannel channel, float time) => _keys[(int)channel] is { } keys ? Through(keys).At(time) : 0;

    /// <summary>Takes over a whole pose, standing on the root.</summary>
    public void TakePose(float time, float[] channels)
    {
        new BodyPose(channels).Leave(Root(RootX, time), Root(RootZ, time), Root(RootYaw, time));
        for (var channel = HipX; channel < BallX; channel++) Key(channel, time, channels[(int)channel]);
    }

    /// <summary>Runs straight ahead for some seconds, from a phase of the gait.</summary>
    public void Run(float time, float speed, float phase, float length, bool onlyLegs)
    {
        var step = new GaitStep(speed);
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        float x = Root(RootX, time), z = Root(RootZ, time);
        int count = (int)MathF.Ceiling(length / 0.016f);
        for (int i = 0; i <= count; i++)
        {
            float passed = length * i / count;
            Gait.Sample(step, phase + passed / Gait.Cycle(step), pose);
            pose.Leave(x, z + passed * speed, 0);
            for (var channel = HipX; channel < BallX; channel++)
                if (!onlyLegs || channel is < SpinePitch or >= LeftFootX and < LeftFist) Key(channel, time + passed, pose[channel]);
            Key(RootX, time + passed, x);
            Key(RootZ, time + passed, z + passed * speed);
        }
    }

    /// <summary>Goes on as another clip from some moment of it, laid over the ground.</summary>
    public void Join(float time, BodyKeys other, Vector2 place, float from)
    {
        for (var channel = HipX; channel <= RootYaw; channel++)
        {
            if (other._written[(int)channel] is not { } keys) continue;
            float shift = channel switch
            {
                HipX or LeftFootX or RightFootX or BallX or RootX => place.X,
                HipZ or LeftFootZ or RightFootZ or BallZ or RootZ => place.Y,
                _ => 0,
            };
            Key(channel, time, Through(keys).At(from) + shift);
            foreach (var (at, value) in keys)
                if (at > from) Key(channel, time + at - from, value + shift);
        }
        foreach (var grip in other.Grips)
            if (grip.Time >= from) Grips.Add(grip with { Time = time + grip.Time - from, Spot = grip.Spot + new Vector3(place.X, 0, place.Y) });
    }

    public BodyClip Finish()
    {
        _written = [.. _keys.Select(keys => keys is null ? null : new SortedList<float, float>(keys))];
        foreach (var foot in new[] { LeftFootX, RightFootX })
        {
            LiftSteps(foot);
            TurnOnToes(foot);
        }
        RollToTouch();
        if (Grips.Count > 0) Grasp();
        if (_keys[(int)HipY] is { } heights && heights.Values.Min() < Lying) PropArms();
        return Make(marks.Contains("carries") ? Stretch() : null);
    }

    private BodyClip Make(Stride? stride = null) => new(name, seconds, [.. _keys.Take(BodyPose.Length).Select(keys => keys is null ? null : Through(keys, Loops ? seconds : 0))])
    {
        Family = family,
        IsLoop = Loops,
        IsPart = marks.Contains("part"),
        Calls = [.. Calls.OrderBy(call => call.Time)],
        Touch = Touch,
        Stride = stride,
        Way = new() { X = Way(RootX, BodyPose.UnitsPerMetre), Z = Way(RootZ, BodyPose.UnitsPerMetre), Turn = Way(RootYaw, 1) },
    };

    private Curve? Way(BodyChannel channel, float scale) =>
        _keys[(int)channel] is { } keys ? Curve.Calm([.. keys.Select(key => (key.Key, key.Value * scale))]) : null;

    /// <param name="period">After which a curve starts again; 0 for one that ends.</param>
    private static Curve Through(SortedList<float, float> keys, float period = 0)
    {
        (float Time, float Value)[] round = [.. keys.Where(key => period == 0 || key.Key < period).Select(key => (key.Key, key.Value))];
        if (period == 0 || round.Length == 1) return Curve.Calm(round);
        return Curve.Calm([.. round.Select(key => (key.Time - period, key.Value)), .. round, .. round.Select(key => (key.Time + period, key.Value))]);
    }

    /// <summary>A foot written on the ground in two places is lifted on its way, so that nobody has to write every step out.</summary>
    private void LiftSteps(BodyChannel foot)
    {
        if (_keys[(int)foot] is not { } sideways || _keys[(int)foot + 1] is not { } heights || _keys[(int)foot + 2] is not { } ahead) return;
        float[] times = [.. sideways.Keys.Union(ahead.Keys).Order()];
        Curve x = Through(sideways), y = Through(heights), z = Through(ahead);
        for (int i = 1; i < times.Length; i++)
        {
            float from = times[i - 1], to = times[i], way = new Vector2(x.At(to) - x.At(from), z.At(to) - z.At(from)).Length();
            float lift = MathF.Min(0.02f + way * 0.16f, 0.12f), low = MathF.Min(y.At(from), y.At(to)), high = MathF.Max(y.At(from), y.At(to));
            if (way < 0.02f || low > 0.001f || high > lift || heights.Keys.Any(time => time > from && time < to)) continue;
            heights[(from + to) / 2] = lift;
        }
    }

    /// <summary>A foot that turns where it stands, heel up, turns on its toes and not on its ankle.</summary>
    private void TurnOnToes(BodyChannel foot)
    {
        if (_keys[(int)foot] is not { } sideways || _keys[(int)foot + 2] is not { } ahead || _keys[(int)foot + 4] is not { } yaws) return;
        float[] times = [.. sideways.Keys.Union(ahead.Keys).Union(yaws.Keys).Order()];
        Curve x = Through(sideways), y = Through(_keys[(int)foot + 1]!), z = Through(ahead), yaw = Through(yaws), pitch = Through(_keys[(int)foot + 3]!);
        var turned = Vector2.Zero;
        for (int i = 1; i < times.Length; i++)
        {
            float from = times[i - 1], to = times[i];
            bool stays = MathF.Abs(x.At(to) - x.At(from)) < 0.001f && MathF.Abs(z.At(to) - z.At(from)) < 0.001f && MathF.Max(MathF.Max(y.At(from), y.At(to)), y.At((from + to) / 2)) < 0.002f;
            if (!stays) turned = default;
            else if (MathF.Max(pitch.At(from), pitch.At(to)) > 2) turned += Toes(yaw.At(from)) - Toes(yaw.At(to));
            if (turned == default) continue;
            sideways[to] = x.At(to) + turned.X;
            ahead[to] = z.At(to) + turned.Y;
        }

        static Vector2 Toes(float yaw) => 0.125f * new Vector2(MathF.Sin(yaw * MathF.PI / 180), MathF.Cos(yaw * MathF.PI / 180));
    }

    /// <summary>A ball that nobody wrote about rolls from his feet to where he strikes it.</summary>
    private void RollToTouch()
    {
        if (Touch is not { } touch || _keys[(int)BallX] != null || Grips.Count > 0 || touch.Place.Y > 2 * BodyPose.BallRadius) return;
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        pose.Stand();
        for (int i = 0; i < 3; i++)
        {
            Key(BallX + i, 0, pose[BallX + i]);
            Key(BallX + i, touch.Time, touch.Place[i]);
        }
    }

    private void Grasp()
    {
        var clip = Make();
        var pose = new BodyPose(new float[BodyPose.Length]);
        foreach (var grip in Grips)
        {
            pose.Stand();
            clip.Sample(grip.Time, pose);
            var (x, z, yaw) = clip.WayAt(grip.Time);
            pose.Leave(x, z, yaw);
            if (grip.Hand == ' ') Reach.Palms(pose, grip.Spot, grip.Apart, grip.Elbows);
            else Reach.Fingers(pose, grip.Hand == 'R', grip.Spot);
            var first = grip.Hand == 'R' ? RightArmSwing : LeftArmSwing;
            for (var channel = first; channel < first + (grip.Hand == ' ' ? 10 : 5); channel++) Key(channel, grip.Time, pose[channel]);
            for (int i = 0; i < 3 && grip.HasBall; i++) Key(BallX + i, grip.Time, grip.Spot[i]);
        }
    }

    /// <summary>Somebody who lies or gets up has his arms on the grass, not in it.</summary>
    private void PropArms()
    {
        const float step = 0.04f;
        var clip = Make();
        var pose = new BodyPose(new float[BodyPose.Length]);
        foreach (bool right in new[] { false, true })
        {
            var first = right ? RightArmSwing : LeftArmSwing;
            bool changed = false;
            var propped = new List<(float Time, float[] Arm)>();
            for (float time = 0; time < seconds + step; time += step)
            {
                clip.Sample(MathF.Min(time, seconds), pose);
                changed |= Reach.AboveGround(pose, right);
                propped.Add((MathF.Min(time, seconds), pose.Channels.Slice((int)first, 5).ToArray()));
            }
            if (!changed) continue;
            for (int i = 0; i < 5; i++)
            {
                _keys[(int)first + i] = [];
                foreach (var (time, arm) in propped) Key(first + i, time, arm[i]);
            }
        }
    }

    /// <summary>Finds out when each foot stands, so that somebody faster can drift on over it.</summary>
    private Stride Stretch()
    {
        Curve body = Curve.Calm([.. Enumerable.Range(0, 9).Select(i => (seconds * i / 8, Drifted(seconds * i / 8)))]);
        Curve left = Foot(LeftFootX), right = Foot(RightFootX);
        float speed = Root(RootZ, 0.1f) / 0.1f, touched = 0;
        if (Touch is { } touch)
        {
            // The ball lies where the foot that strikes it will be.
            bool isRight = MathF.Abs(At(RightFootZ, touch.Time) - touch.Place.Z) < MathF.Abs(At(LeftFootZ, touch.Time) - touch.Place.Z);
            touched = (isRight ? right : left).At(touch.Time);
        }
        return new(speed, body, left, right, Touch is { } at ? Curve.Calm((0, 0), (at.Time, touched)) : body);

        float Drifted(float time) => (1 - MathF.Exp(-time / Stride.Drift)) / (1 - MathF.Exp(-seconds / Stride.Drift));
        float At(BodyChannel channel, float time) => _keys[(int)channel] is { } keys ? Through(keys).At(time) : 0;

        Curve Foot(BodyChannel x)
        {
            const float step = 1 / 60f;
            var keys = new List<(float, float)>();
            float since = -1;
            for (float time = 0; time <= seconds + step; time += step)
            {
                bool stands = time <= seconds && At(x + 1, time) < 0.003f;
                if (stands && since < 0) since = time;
                if (stands || since < 0) continue;
                // One that stands from the start stays where it is; a later one lands below the middle of what the body drifts over it.
                float share = since == 0 ? 0 : Drifted((since + time) / 2);
                keys.Add((since, share));
                if (time - step > since) keys.Add((time - step, share));
                since = -1;
            }
            return keys.Count == 0 ? body : Curve.Calm([.. keys]);
        }
    }
}
