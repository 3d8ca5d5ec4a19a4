namespace Vantrel.Engine;

/// <summary>A coroutine: a long sequence that advances one step at a time.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator<Wait>> _steps = new(2);
    private readonly Component _owner;
    private Wait _wait;
    private int _frame;
    private double _due;

    internal Routine(Component owner, IEnumerator<Wait> steps, bool isVital)
    {
        (_owner, IsVital) = (owner, isVital);
        _steps.Push(steps);
    }

    public bool IsDone { get; private set; }
    internal bool IsVital { get; }

    /// <summary>A step that is already running still finishes.</summary>
    public void Stop() => IsDone = true;

    internal bool BelongsTo(Component owner) => _owner == owner;

    internal bool IsDue(Clock clock)
    {
        if (clock.Frame <= _frame) return false;
        return _wait.What switch
        {
            Wait.Kind.Seconds => clock.Now >= _due,
            Wait.Kind.RealSeconds => clock.UnscaledNow >= _due,
            Wait.Kind.Until => ((Func<bool>)_wait.Target!)(),
            _ => true,
        };
    }

    /// <summary>Runs to the next wait.</summary>
    internal void Advance(Clock clock)
    {
        while (!IsDone)
        {
            if (!_steps.Peek().MoveNext())
            {
                _steps.Pop().Dispose();
                if (_steps.Count == 0) IsDone = true;
                continue;
            }
            _wait = _steps.Peek().Current;
            _frame = clock.Frame;
            // Slightly less than the frame length, so that sixty frames make one second despite rounding.
            if (_wait.What == Wait.Kind.Seconds) _due = clock.Now + _wait.Length - 1e-5;
            else if (_wait.What == Wait.Kind.RealSeconds) _due = clock.UnscaledNow + _wait.Length - 1e-5;
            else if (_wait.What == Wait.Kind.Nested) { _steps.Push((IEnumerator<Wait>)_wait.Target!); continue; }
            return;
        }
    }

    /// <summary>Disposes whatever the unfinished steps hold.</summary>
    internal void End()
    {
        while (_steps.TryPop(out var steps)) steps.Dispose();
    }

    public override string ToString() => $"routine of {_owner}";
}
