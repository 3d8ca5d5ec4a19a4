using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>The keys of each number of a pose, and of the player's own place.</summary>
internal sealed class BodyKeys
{
    /// <summary>Where the player himself is: keyed like the numbers of his pose.</summary>
    public const BodyChannel RootX = (BodyChannel)BodyPose.Length, RootZ = RootX + 1, RootYaw = RootX + 2;

    private readonly SortedList<float, float>?[] _keys = new SortedList<float, float>?[(int)RootYaw + 1];

    public BodyKeys() { }

    public BodyKeys(BodyKeys other) => _keys = [.. other._keys.Select(keys => keys is null ? null : new SortedList<float, float>(keys))];

    public SortedList<float, float>? this[BodyChannel channel] { get => _keys[(int)channel]; set => _keys[(int)channel] = value; }

    public void Set(BodyChannel channel, float time, float value) => (_keys[(int)channel] ??= [])[time] = value;

    public void CutAfter(float time)
    {
        foreach (var keys in _keys)
            while (keys is { Count: > 1 } && keys.Keys[^1] > time) keys.RemoveAt(keys.Count - 1);
    }

    /// <summary>The number that was written last before a time.</summary>
    public float Before(BodyChannel channel, float time) => this[channel]?.LastOrDefault(key => key.Key < time).Value ?? 0;

    public float At(BodyChannel channel, float time) => this[channel] is null ? 0 : Through(channel).At(time);

    /// <summary>The curve through a number's keys.</summary>
    /// <param name="period">After which it starts again; 0 when it ends.</param>
    public Curve Through(BodyChannel channel, float period = 0, float scale = 1)
    {
        (float Time, float Value)[] keys = [.. this[channel]!.Where(key => period == 0 || key.Key < period).Select(key => (key.Key, key.Value * scale))];
        return period == 0 || keys.Length == 1
            ? Curve.Calm(keys)
            : Curve.Calm([.. keys.Select(key => (key.Time - period, key.Value)), .. keys, .. keys.Select(key => (key.Time + period, key.Value))]);
    }
}
