namespace Vantrel.Engine.Animation;

/// <summary>A value over time, interpolated smoothly between its keys. It is constant before the first and after the last key.</summary>
public sealed class Curve
{
    private enum Slopes { Own, Smooth, Calm }

    private readonly List<CurveKey> _keys = [];
    private readonly Slopes _slopes;

    public Curve() => _slopes = Slopes.Smooth;

    /// <summary>Keys in chronological order, with their own slopes.</summary>
    public Curve(params ReadOnlySpan<CurveKey> keys) => _keys.AddRange(keys);

    /// <summary>Smooth through all keys, with a slight overshoot where it turns.</summary>
    public Curve(params ReadOnlySpan<(float Time, float Value)> keys) : this(Slopes.Smooth, keys) { }

    private Curve(Slopes slopes, ReadOnlySpan<(float Time, float Value)> keys)
    {
        _slopes = slopes;
        foreach (var (time, value) in keys) Add(time, value);
    }

    public IReadOnlyList<CurveKey> Keys => _keys;

    /// <summary>The time of the last key.</summary>
    public float End => _keys.Count == 0 ? 0 : _keys[^1].Time;

    public static Curve Constant(float value) => new((0, value));

    public static Curve Line(float from, float to, float seconds)
    {
        float slope = (to - from) / seconds;
        return new(new CurveKey(0, from, slope, slope), new CurveKey(seconds, to, slope, slope));
    }

    /// <summary>Starts and stops gently.</summary>
    public static Curve Ease(float from, float to, float seconds) => Calm((0, from), (seconds, to));

    /// <summary>Turns only at its keys and never overshoots: constant between two equal keys.</summary>
    public static Curve Calm(params ReadOnlySpan<(float Time, float Value)> keys) => new(Slopes.Calm, keys);

    /// <summary>Inserts a key at its time, replacing one at the same time.</summary>
    public void Add(float time, float value)
    {
        int at = _keys.Count;
        while (at > 0 && _keys[at - 1].Time >= time) at--;
        if (at < _keys.Count && _keys[at].Time == time) _keys[at] = new(time, value, 0, 0);
        else _keys.Insert(at, new(time, value, 0, 0));
        if (_slopes == Slopes.Own) return;
        for (int i = Math.Max(0, at - 1); i <= Math.Min(_keys.Count - 1, at + 1); i++)
        {
            float slope = SlopeAt(i);
            _keys[i] = _keys[i] with { SlopeBefore = slope, SlopeAfter = slope };
        }
    }

    public float At(float time)
    {
        int last = _keys.Count - 1;
        if (last < 0) return 0;
        if (time <= _keys[0].Time) return _keys[0].Value;
        if (time >= _keys[last].Time) return _keys[last].Value;

        int low = 0, high = last;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (_keys[middle].Time <= time) low = middle;
            else high = middle;
        }
        return Between(_keys[low], _keys[high], time);
    }

    private static float Between(in CurveKey a, in CurveKey b, float time)
    {
        float span = b.Time - a.Time, t = (time - a.Time) / span, s = 1 - t;
        return s * s * ((1 + 2 * t) * a.Value + t * span * a.SlopeAfter) + t * t * ((1 + 2 * s) * b.Value - s * span * b.SlopeBefore);
    }

    private float SlopeAt(int index)
    {
        int last = _keys.Count - 1;
        if (last == 0) return 0;
        if (index > 0 && index < last) return Mean(Rise(index - 1), Rise(index));
        return _slopes == Slopes.Calm ? 0 : Rise(index == 0 ? 0 : last - 1);
    }

    private float Rise(int index) => (_keys[index + 1].Value - _keys[index].Value) / (_keys[index + 1].Time - _keys[index].Time);

    // The harmonic mean is flat at every peak.
    private float Mean(float before, float after) =>
        _slopes != Slopes.Calm ? (before + after) / 2 : before * after <= 0 ? 0 : 2 * before * after / (before + after);
}
