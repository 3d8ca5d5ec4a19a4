using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>The keys of each channel of a pose, and of the player's own position.</summary>
internal sealed class BodyKeys
{
    /// <summary>The player's own position, keyed like the channels of his pose.</summary>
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

    /// <summary>The last value written before a time.</summary>
    public float Before(BodyChannel channel, float time) => this[channel]?.LastOrDefault(key => key.Key < time).Value ?? 0;

    public float At(BodyChannel channel, float time) => this[channel] is null ? 0 : Through(channel).At(time);

    /// <summary>The curve through a channel's keys.</summary>
    /// <param name="period">The length of a loop; 0 if the curve doesn't repeat.</param>
    public Curve Through(BodyChannel channel, float period = 0, float scale = 1)
    {
        (float Time, float Value)[] keys = [.. this[channel]!.Where(key => period == 0 || key.Key < period).Select(key => (key.Key, key.Value * scale))];
        return period == 0 || keys.Length == 1
            ? Curve.Calm(keys)
            : Curve.Calm([.. keys.Select(key => (key.Time - period, key.Value)), .. keys, .. keys.Select(key => (key.Time + period, key.Value))]);
    }
}
