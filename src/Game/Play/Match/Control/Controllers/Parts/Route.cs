using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Where he is running: a series of points, and what to do at each arrival.</summary>
internal sealed class Route
{
    private readonly Queue<Vector3> _points = [];
    private Action? _finished, _arrived;

    /// <summary>The point he is running to now.</summary>
    public Vector3 Target { get; private set; }
    public bool HasTarget { get; set; }
    /// <summary>He has just arrived and is coming to rest.</summary>
    public bool HadTarget { get; set; }
    /// <summary>Whether he has been told to move since he was last stopped.</summary>
    public bool IsWalked { get; set; }

    /// <param name="arrived">Called on arrival. If null, the callback for the previous point is called instead.</param>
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

    /// <param name="goOn">Called on arrival at every point except the last one.</param>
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

    /// <summary>Stops him without calling the callback.</summary>
    public void BreakOff()
    {
        _arrived = null;
        IsWalked = HasTarget = false;
    }
}
