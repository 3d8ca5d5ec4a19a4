/*
 * Turns the text of a family of clips into finished BodyClip objects, line by line. Read hands
 * each line to ReadLine, which opens a ClipDraft, adds an event or passes the groups of a key line
 * to ReadGroup; the next clip line or the end of the text sends the draft through Finish. The open
 * draft lives in a field, so one text has to be enumerated to its end before another is begun.
 * Finished clips stay in the reader, so later texts can build on them.
 */
using System.Globalization;
using System.Numerics;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>Reads hand-written clips; content/Motion/README.md explains the format.</summary>
internal sealed class BodyClipReader
{
    /// <summary>
    /// The order of the channels is the order of the numbers after a group's name: "armL 20 10 45"
    /// sets swing, raise and elbow and adds no keys for twist and wrist.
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
        ["root"] = [BodyKeys.RootX, BodyKeys.RootZ, BodyKeys.RootYaw],
    };

    /// <summary>
    /// Both forms are needed: joining takes the draft's keys as written, while a pose is sampled
    /// from the finished clip.
    /// </summary>
    private readonly Dictionary<string, (ClipDraft Draft, BodyClip Clip)> _written = [];
    private string _family = "";
    private ClipDraft? _clip;

    /// <summary>Returns every clip in a text, in order.</summary>
    public IEnumerable<BodyClip> Read(string family, string text)
    {
        _family = family;
        int number = 0;
        foreach (string raw in text.Split('\n'))
        {
            number++;
            string line = raw.Split('#')[0].Trim();
            if (line.Length == 0) continue;
            // The previous clip has to be finished before ReadLine replaces the draft, and outside
            // the try block, as C# allows no yield return inside one with a catch.
            if (line.StartsWith("clip ", StringComparison.Ordinal) && _clip != null) yield return Finish(_clip);
            try
            {
                ReadLine(line.Split(' ', StringSplitOptions.RemoveEmptyEntries), line);
            }
            catch (Exception fault) when (fault is FormatException or KeyNotFoundException or IndexOutOfRangeException)
            {
                throw new FormatException($"Line {number} of the clips \"{_family}\" can't be read: \"{line}\".", fault);
            }
        }
        if (_clip != null) yield return Finish(_clip);
    }

    private BodyClip Finish(ClipDraft clip)
    {
        _clip = null;
        var finished = new ClipFinisher(clip).Finish();
        _written[clip.Name] = (clip, finished);
        return finished;
    }

    private void ReadLine(string[] words, string line)
    {
        if (words[0] == "clip")
        {
            _clip = new(_family, words[1], Number(words[2]), words[3..]);
            return;
        }
        var clip = _clip ?? throw new FormatException("A clip begins with its name.");
        if (words[0] == "event")
        {
            // "kick(0.5)" splits into "kick", "0.5" and an empty string; without brackets there is
            // only one piece, and the argument is null.
            string[] call = words[1].Split('(', ')');
            clip.Calls.Add(new(call[0], Number(words[2]), call.Length > 1 ? Number(call[1]) : null));
            if (words.Length > 3) clip.Touch = (Number(words[2]), Place(words, 3));
            return;
        }
        float time = Number(words[0]);
        // Groups take effect from left to right, and a later one overwrites keys at the same time.
        // A pose reads the root's keys, so "root" has to stand before "pose" on a shared line.
        foreach (string group in line[words[0].Length..].Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            ReadGroup(clip, time, group.Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    private void ReadGroup(ClipDraft clip, float time, string[] words)
    {
        switch (words[0])
        {
            case "arms":
                Key(clip, "armL", time, words);
                Key(clip, "armR", time, words);
                break;
            case "feet":
                Key(clip, "footR", time, words);
                // The left foot mirrors the right one: X and yaw change sign, so "feet 0.1 0 0 0
                // 8" gives it -0.1 and -8. The numbers become text again because Key parses words.
                Key(clip, "footL", time,
                    [.. words.Select((word, i) => i is 1 or 5 && word is not ("-" or "=") ? (-Number(word)).ToString(CultureInfo.InvariantCulture) : word)]);
                break;
            case "hands" or "handL" or "handR" or "reach" or "reachL" or "reachR":
                // The last letter picks one hand, otherwise both are meant; a first letter h means
                // that the ball is in them. Without a given distance, the palms are a ball's
                // diameter apart.
                clip.Grips.Add(new(time, words[0][^1] is 'L' or 'R' ? words[0][^1] : ' ', words[0][0] == 'h',
                    Place(words, 1), Given(words, 4, 2 * BodyPose.BallRadius), Given(words, 5)));
                break;
            case "pose":
                clip.TakePose(time, PoseOf(words));
                break;
            case "clip":
                clip.Join(time, _written[words[1]].Draft, new(Given(words, 2), Given(words, 3)), Given(words, 4));
                break;
            case "run":
                clip.Run(time, Number(words[1]), Number(words[2]), Number(words[3]), onlyLegs: words.Length > 4);
                break;
            default:
                Key(clip, words[0], time, words);
                break;
        }
    }

    private static void Key(ClipDraft clip, string group, float time, string[] words)
    {
        for (int i = 1; i < words.Length; i++)
        {
            var channel = Groups[group][i - 1];
            // A dash adds no key, and "=" repeats the last value before this time, or 0 if there
            // is none.
            if (words[i] != "-") clip.Keys.Set(channel, time, words[i] == "=" ? clip.Keys.Before(channel, time) : Number(words[i]));
        }
    }

    private float[] PoseOf(string[] words)
    {
        float[] channels = new float[BodyPose.Length];
        var pose = new BodyPose(channels);
        if (words[1] == "stand") pose.Stand();
        else if (words[1] == "gait") Gait.Sample(new(Number(words[2])), Number(words[3]), pose);
        else _written[words[1]].Clip.Sample(Given(words, 2), pose);
        return channels;
    }

    private static Vector3 Place(string[] words, int first) => new(Number(words[first]), Number(words[first + 1]), Number(words[first + 2]));

    private static float Given(string[] words, int index, float otherwise = 0) => words.Length > index ? Number(words[index]) : otherwise;

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
