/*
 * Turns hand-written lines of text into BodyClips. A clip line opens a clip, the lines after it
 * gather keys, contacts and reaches in the fields, and Finish builds the clip once the next one
 * opens or the text ends. These fields belong to the one open clip, except for _written, which
 * keeps the keys of finished clips so that later ones can join them. Order matters: poses and runs
 * stand on the root as keyed so far, while hands are solved only in Finish.
 */
using System.Globalization;
using System.Numerics;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>Reads clips as they are written by hand; content/Motion/README.md explains the lines.</summary>
public sealed class BodyClipReader(Func<string, BodyClip> find)
{
    /// <summary>
    /// The order of the channels is the order of the numbers on a line, so moving one changes what
    /// written clips mean.
    /// </summary>
    private static readonly Dictionary<string, BodyChannel[]> Groups = new()
    {
        ["hips"] = [HipX, HipY, HipZ],
        ["turn"] = [HipPitch, HipYaw, HipRoll],
        ["spine"] = [SpinePitch, SpineYaw, SpineRoll],
        ["chest"] = [ChestPitch, ChestYaw, ChestRoll],
        ["head"] = [HeadPitch, HeadYaw, HeadRoll],
        ["armL"] = [LeftArmSwing, LeftArmRaise, LeftElbow, LeftArmTwist, LeftWrist],
        ["armR"] = [RightArmSwing, RightArmRaise, RightElbow, RightArmTwist, RightWrist],
        ["footL"] = [LeftFootX, LeftFootY, LeftFootZ, LeftFootPitch, LeftFootYaw, LeftFootFree, LeftKnee],
        ["footR"] = [RightFootX, RightFootY, RightFootZ, RightFootPitch, RightFootYaw, RightFootFree, RightKnee],
        ["fists"] = [LeftFist, RightFist],
        ["face"] = [Eyes, Mouth, Smile, Brows],
        ["ball"] = [BallX, BallY, BallZ],
    };

    /// <summary>
    /// The root is keyed in three places behind the numbers of the pose, so that Key and Join treat
    /// it like any other channel.
    /// </summary>
    private const int RootX = BodyPose.Length, RootZ = RootX + 1, RootYaw = RootX + 2;

    private SortedList<float, float>?[] _keys = new SortedList<float, float>?[BodyPose.Length + 3];
    private readonly Dictionary<string, SortedList<float, float>?[]> _written = [];
    private readonly List<ClipContact> _contacts = [];
    private readonly List<(float Time, string Hands, Vector3 Ball, float Apart, float Elbows)> _reaches = [];
    /// <summary>
    /// Empty while no clip is open.
    /// </summary>
    private string _name = "";
    private float _seconds;
    private bool _loops;

    /// <summary>Hands out every clip of a text, in its order.</summary>
    public IEnumerable<BodyClip> Read(string text)
    {
        // Runs only as the caller enumerates, so a faulty line shows when its clip is asked for,
        // not at the call.
        int number = 0;
        foreach (string raw in text.Split('\n'))
        {
            // Counts blank and comment lines too, so that the number in the message fits the text.
            number++;
            string line = raw.Split('#')[0].Trim();
            if (line.Length == 0) continue;
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // Stands outside the try because C# allows no yield return in a try with a catch; a
            // fault in Finish therefore carries no line number.
            if (words[0] == "clip" && _name.Length > 0) yield return Finish();
            try
            {
                ReadLine(line, words);
            }
            catch (Exception fault) when (fault is FormatException or KeyNotFoundException or IndexOutOfRangeException)
            {
                throw new FormatException($"Line {number} of a clip can't be read: \"{line}\".", fault);
            }
        }
        if (_name.Length > 0) yield return Finish();
    }

    private void ReadLine(string line, string[] words)
    {
        switch (words[0])
        {
            case "clip":
                (_name, _seconds, _loops) = (words[1], Number(words[2]), words.Length > 3 && words[3] == "loop");
                break;
            case "event":
                _contacts.Add(new(words[1], Number(words[2]), words.Length > 5 ? new(Number(words[3]), Number(words[4]), Number(words[5])) : null));
                break;
            default:
                float time = Number(words[0]);
                // "0.4 hips 0 0.9 0; root 0 1" gives two groups that share the time 0.4.
                foreach (string group in line[words[0].Length..].Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
                    ReadGroup(time, group.Split(' ', StringSplitOptions.RemoveEmptyEntries));
                break;
        }
    }

    private void ReadGroup(float time, string[] words)
    {
        switch (words[0])
        {
            case "root":
                for (int i = 1; i < words.Length; i++) Key(RootX + i - 1, time, words[i]);
                break;
            case "arms":
                Key("armL", time, words);
                Key("armR", time, words);
                break;
            case "feet":
                Key("footR", time, words);
                // The left foot mirrors the right: words 1 and 5, its X and yaw, change sign.
                // "feet 0.12 0 0.3 0 8" puts the left foot at -0.12 with yaw -8.
                Key("footL", time, [.. words.Select((word, i) => i is 1 or 5 && word != "-" ? $"{-Number(word)}" : word)]);
                break;
            case "hands" or "handL" or "handR":
                // Only noted here, since the arms depend on where the body is at that time, and
                // later lines can still change that.
                _reaches.Add((time, words[0], new(Number(words[1]), Number(words[2]), Number(words[3])), words.Length > 4 ? Number(words[4]) : 2 * BodyPose.BallRadius, words.Length > 5 ? Number(words[5]) : 0));
                break;
            case "pose":
                KeyPose(time, words);
                break;
            case "clip":
                Join(time, _written[words[1]], words.Length > 3 ? new(Number(words[2]), Number(words[3])) : default, words.Length > 4 ? Number(words[4]) : 0);
                break;
            case "run":
                Run(time, Number(words[1]), Number(words[2]), Number(words[3]), words.Length > 4);
                break;
            default:
                Key(words[0], time, words);
                break;
        }
    }

    private void Key(string group, float time, string[] words)
    {
        // An unknown group or too many numbers throws, which Read reports with the line; channels
        // without a number get no key.
        var channels = Groups[group];
        for (int i = 1; i < words.Length; i++) Key((int)channels[i - 1], time, words[i]);
    }

    private void Key(int channel, float time, string value)
    {
        // A dash sets no key, so the curve runs on between its neighbours.
        if (value != "-") Key(channel, time, Number(value));
    }

    /// <summary>
    /// A second value for the same time replaces the first. A channel never keyed stays null, and
    /// the clip leaves it as in Stand.
    /// </summary>
    private void Key(int channel, float time, float value) => (_keys[channel] ??= [])[time] = value;

    /// <summary>Takes over a whole pose: one of the gait ("pose gait 3.6 0.25": metres a second and phase) or of another clip ("pose ready 0"), standing on the root.</summary>
    private void KeyPose(float time, string[] words)
    {
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        if (words[1] == "stand") pose.Stand();
        else if (words[1] == "gait") Gait.Sample(new(Number(words[2])), Number(words[3]), pose);
        else find(words[1]).Sample(words.Length > 2 ? Number(words[2]) : 0, pose);
        // Keys stand on the ground, but the pose comes out around the player. Only root keys read
        // so far count: in "0.5 root 0 1; pose stand" the root has to come first.
        pose.Leave(Root(RootX, time), Root(RootZ, time), Root(RootYaw, time));
        for (int i = 0; i < BodyPose.Length; i++)
            if (i < (int)BallX) Key(i, time, pose.Channels[i]);
    }

    /// <summary>Runs straight ahead for some seconds, from a phase of the gait.</summary>
    private void Run(float time, float speed, float phase, float seconds, bool onlyLegs)
    {
        var step = new GaitStep(speed);
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        float x = Root(RootX, time), z = Root(RootZ, time);
        // Rounded up, so that steps are at most 0.03 s and the last key falls on the end: 0.5 s
        // gives 17 steps and 18 keys.
        int count = (int)MathF.Ceiling(seconds / 0.03f);
        for (int i = 0; i <= count; i++)
        {
            float passed = seconds * i / count;
            Gait.Sample(step, phase + passed / Gait.Cycle(step), pose);
            pose.Leave(x, z + passed * speed, 0);
            // With onlyLegs, hips and feet are keyed and the upper body is left to other groups.
            for (int c = 0; c < (int)BallX; c++)
                if (!onlyLegs || c is < (int)SpinePitch or >= (int)LeftFootX and < (int)LeftFist) Key(c, time + passed, pose.Channels[c]);
            Key(RootX, time + passed, x);
            Key(RootZ, time + passed, z + passed * speed);
        }
    }

    /// <summary>Goes on as another clip from some moment of it, laid over the ground.</summary>
    private void Join(float time, SortedList<float, float>?[] other, Vector2 place, float from)
    {
        for (int i = 0; i < other.Length; i++)
        {
            // Only places on the ground move; heights and angles stay as they are.
            float shift = (BodyChannel)i is HipX or LeftFootX or RightFootX or BallX || i == RootX ? place.X
                : (BodyChannel)i is HipZ or LeftFootZ or RightFootZ or BallZ || i == RootZ ? place.Y : 0;
            if (other[i] is not { } keys) continue;
            // The value at the cut becomes the first key, even between two keys. Joined at 1 from
            // 0.2, a key at 0.5 lands at 1.3.
            Key(i, time, new MotionCurve(keys).At(from) + shift);
            foreach (var (at, value) in keys)
                if (at > from) Key(i, time + at - from, value + shift);
        }
    }

    private float Root(int channel, float time) => _keys[channel] is { } keys ? new MotionCurve(keys).At(time) : 0;

    private BodyClip Finish()
    {
        // The root curves get no loop length, unlike those of the body.
        BodyClip Make() => new(_name, _seconds, _loops, [.. _contacts],
            [.. _keys.Take(BodyPose.Length).Select(keys => keys is null ? null : new MotionCurve(keys, _loops ? _seconds : 0))],
            RootCurve(RootX), RootCurve(RootZ), RootCurve(RootYaw));
        MotionCurve? RootCurve(int channel) => _keys[channel] is { } keys ? new(keys) : null;

        // Has to come before Make, which builds the curves from the keys.
        LiftSteps(LeftFootX);
        LiftSteps(RightFootX);
        var clip = Make();
        if (_reaches.Count > 0)
        {
            var pose = new BodyPose(new float[BodyPose.Length]);
            foreach (var (time, hands, ball, apart, elbows) in _reaches)
            {
                // Sample fills the whole pose anew, so one buffer serves all reaches; Leave then
                // puts it on the ground, where the spots are written.
                clip.Sample(time, pose);
                var (x, z, yaw) = clip.RootAt(time);
                pose.Leave(x, z, yaw);
                if (hands == "hands") Reach.Palms(pose, ball, apart, elbows);
                else Reach.Fingers(pose, hands == "handR", ball);
                (pose[BallX], pose[BallY], pose[BallZ]) = (ball.X, ball.Y, ball.Z);
                var first = hands == "handR" ? RightArmSwing : LeftArmSwing;
                // Both arms are ten channels in a row, which needs the right arm to follow the
                // left directly in BodyChannel.
                for (var channel = first; channel < first + (hands == "hands" ? 10 : 5); channel++) Key((int)channel, time, pose[channel]);
                for (var channel = BallX; channel <= BallZ; channel++) Key((int)channel, time, pose[channel]);
            }
            // Built again, because the first clip lacks curves for channels that only the reaches
            // have keyed.
            clip = Make();
        }
        _written[_name] = _keys;
        // A new array, not a cleared one: _written holds the old.
        _keys = new SortedList<float, float>?[_keys.Length];
        _name = "";
        _contacts.Clear();
        _reaches.Clear();
        return clip;
    }

    /// <summary>A foot written on the ground in two places is lifted on its way, so that nobody has to write every step out.</summary>
    private void LiftSteps(BodyChannel foot)
    {
        int x = (int)foot, y = x + 1, z = x + 2;
        if (_keys[x] is not { } sideways || _keys[z] is not { } ahead || _keys[y] is not { } heights) return;
        float[] times = [.. sideways.Keys.Union(ahead.Keys).Order()];
        MotionCurve atX = new(sideways), atY = new(heights), atZ = new(ahead);
        for (int i = 1; i < times.Length; i++)
        {
            float from = times[i - 1], to = times[i], way = new Vector2(atX.At(to) - atX.At(from), atZ.At(to) - atZ.At(from)).Length();
            // A way of 0.5 m lifts the foot 0.1 m; from 0.625 m on it stays at 0.12 m.
            float lift = MathF.Min(0.02f + way * 0.16f, 0.12f), low = MathF.Min(atY.At(from), atY.At(to)), high = MathF.Max(atY.At(from), atY.At(to));
            // Left alone are tiny shifts, feet in the air at both ends, feet already higher than
            // the lift, and steps with a height written in between.
            if (way < 0.02f || low > 0.001f || high > lift || heights.Keys.Any(time => time > from && time < to)) continue;
            heights[(from + to) / 2] = lift;
        }
    }

    /// <summary>
    /// The decimal sign is a point whatever the system's language.
    /// </summary>
    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
