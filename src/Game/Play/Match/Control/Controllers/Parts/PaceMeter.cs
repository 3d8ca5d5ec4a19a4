namespace Vantrel.Kickvale;

/// <summary>His actual average speed over the last half second.</summary>
internal sealed class PaceMeter
{
    private const int Length = 30;

    private readonly float[] _history = new float[Length];
    private int _measured;
    private float _sum;

    public float Average => _measured == 0 ? 0 : _sum / Math.Min(_measured, Length);

    public void Reset()
    {
        Array.Clear(_history);
        (_measured, _sum) = (0, 0);
    }

    public void Add(float speed)
    {
        int place = _measured++ % Length;
        _sum += speed - _history[place];
        _history[place] = speed;
        if (place != 0) return;
        // A running sum drifts, so it is recalculated from time to time.
        _sum = 0;
        foreach (float known in _history) _sum += known;
    }
}
