using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Points to run to one after the other, and what is to be done at each arrival.</summary>
internal sealed class Route
{
    private readonly Queue<Vector3> _points = [];
    private Action? _finished;

    /// <summary>To be called once where he runs to now.</summary>
    public Action? Arrived { get; set; }
    /// <summary>He is on his way somewhere.</summary>
    public bool IsWalked { get; set; }

    public Vector3 Begin(ReadOnlySpan<Vector3> points, Action? finished)
    {
        _points.Clear();
        foreach (var point in points) _points.Enqueue(point);
        _finished = finished;
        return _points.Dequeue();
    }

    /// <param name="goOn">What the arrival at a point calls before the last one.</param>
    public bool Next(Action goOn, out Vector3 point, out Action? arrival)
    {
        bool hasNext = _points.TryDequeue(out point);
        arrival = _points.Count > 0 ? goOn : _finished;
        return hasNext;
    }

    public void Forget() => _points.Clear();

    public void Arrive()
    {
        var arrived = Arrived;
        Arrived = null;
        arrived?.Invoke();
    }
}
