namespace Vantrel.Kickvale;

/// <summary>Values over time, joined smoothly and without ever overshooting: a foot that stands keeps standing.</summary>
public sealed class MotionCurve
{
    private readonly float[] _times, _values, _slopes;
    private readonly float _period;

    /// <param name="period">The length of a curve that starts again from its end; 0 for one that ends.</param>
    public MotionCurve(SortedList<float, float> keys, float period = 0)
    {
        int count = keys.Count;
        if (period > 0 && count > 1 && keys.Keys[0] == 0 && keys.Keys[^1] >= period) count--;
        _period = count > 1 ? period : 0;
        // A round curve brings two neighbours from beyond each end along.
        int beyond = _period > 0 ? 2 : 0;
        _times = new float[count + 2 * beyond];
        _values = new float[_times.Length];
        _slopes = new float[_times.Length];
        for (int i = 0; i < _times.Length; i++)
        {
            int key = i - beyond, round = (key + 2 * count) / count - 2;
            _times[i] = keys.Keys[key - round * count] + round * _period;
            _values[i] = keys.Values[key - round * count];
        }
        for (int i = 1; i < _slopes.Length - 1; i++) _slopes[i] = Mean(Rise(i - 1), Rise(i));
    }

    public float At(float time)
    {
        if (_period > 0) time -= MathF.Floor(time / _period) * _period;
        int next = 0;
        while (next < _times.Length && _times[next] <= time) next++;
        if (next == 0) return _values[0];
        if (next == _times.Length) return _values[^1];
        int from = next - 1;
        float span = _times[next] - _times[from], t = (time - _times[from]) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * _values[from] + (t3 - 2 * t2 + t) * span * _slopes[from]
            + (3 * t2 - 2 * t3) * _values[next] + (t3 - t2) * span * _slopes[next];
    }

    private float Rise(int i) => (_values[i + 1] - _values[i]) / (_times[i + 1] - _times[i]);

    /// <summary>The harmonic mean is flat at every peak.</summary>
    private static float Mean(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);
}
