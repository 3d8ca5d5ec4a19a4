namespace Vantrel.Kickvale;

/// <summary>How fast he has really been in the last half second.</summary>
internal sealed class PaceMeter
{
    private const int Length = 30;

    private readonly float[] _history = new float[Length];
    private int _measured;
    private float _sum;

    public float Average => _measured == 0 ? 0 : _sum / Math.Min(_measured, Length);

    public void Add(float speed)
    {
        int place = _measured++ % Length;
        _sum += speed - _history[place];
        _history[place] = speed;
        if (place != 0) return;
        // Sums of differences drift; now and then they are made anew.
        _sum = 0;
        foreach (float known in _history) _sum += known;
    }
}
