using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Where he runs to: points one after the other, and what is to be done at each arrival.</summary>
internal sealed class Route
{
    private readonly Queue<Vector3> _points = [];
    private Action? _finished, _arrived;

    /// <summary>The point that he runs to now.</summary>
    public Vector3 Target { get; private set; }
    public bool HasTarget { get; set; }
    /// <summary>He has just arrived and comes to rest.</summary>
    public bool HadTarget { get; set; }
    /// <summary>He has been told to move since he was last stopped.</summary>
    public bool IsWalked { get; set; }

    /// <param name="arrived">To be called once there. Without it whoever waited for the last point hears of this one.</param>
    public void RunTo(Vector3 target, Action? arrived)
    {
        Target = target;
        _arrived = arrived ?? _arrived;
        (HadTarget, HasTarget) = (false, true);
    }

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

    public void Arrive()
    {
        (HadTarget, HasTarget) = (true, false);
        var arrived = _arrived;
        _arrived = null;
        arrived?.Invoke();
    }

    public void Forget() => _points.Clear();

    /// <summary>He is stopped, and nobody hears of an arrival.</summary>
    public void BreakOff()
    {
        _arrived = null;
        IsWalked = HasTarget = false;
    }
}
