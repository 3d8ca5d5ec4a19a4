/*
 * Times 36 kicks, one for each mix of three launch kinds, four distances and three powers. OnStart
 * takes the shared ball; from then on OnPhysicsStep launches the kick at the head of the queue,
 * follows the ball until it rests, stores one row of text and only then removes the kick. When the
 * queue is empty the host is asked to quit, and Describe hands the rows over as state.
 */
using System.Globalization;
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>Passes and shots over known distances, timed.</summary>
internal sealed class PaceTable : Component, IDescribesState
{
    private static readonly float[] s_powers = [0.3f, 0.6f, 1], s_metres = [10, 16.5f, 20, 30];

    private readonly Dictionary<string, string> _rows = [];
    private readonly Queue<(LaunchKind Kind, float Metres, float Power)> _kicks = new(
        from kind in (LaunchKind[])[LaunchKind.Pass, LaunchKind.Shot, LaunchKind.Swipe]
        from metres in s_metres
        from power in s_powers
        select (kind, metres, power));
    private Ball _ball = null!;
    private float _age, _arrival, _pace, _height, _start;

    protected override void OnStart()
    {
        _ball = Ball.Instance!;
        _ball.Init();
    }

    protected override void OnPhysicsStep()
    {
        if (_kicks.Count == 0) return;
        var (kind, metres, power) = _kicks.Peek();
        float way = metres * PitchSize.PerMetre;
        // An age of zero means that the current kick has not been launched yet. It is set back to
        // zero when the ball rests, so the next kick starts one step later.
        if (_age == 0)
        {
            new Launch(kind, Vector3.Zero, new(way, 0, 0), power).Kick(_ball);
            _start = _ball.Velocity.Length();
            (_arrival, _pace, _height) = (0, 0, 0);
        }
        _age += Time.Delta;
        // Only the first step at or beyond the distance is noted, because _arrival is above zero
        // afterwards. A ball that stops short keeps the zeros.
        if (_arrival == 0 && _ball.Position.X >= way) (_arrival, _pace, _height) = (_age, _ball.Velocity.Length(), _ball.Position.Y);
        if (_ball.IsMoving) return;
        _rows[string.Create(CultureInfo.InvariantCulture, $"{kind} over {metres} m with {power}")] = string.Create(CultureInfo.InvariantCulture,
            $"from {_start:0} to {_pace:0} units/s after {_arrival:0.00} s at height {_height:0.0}; rests after {_age:0.0} s, {_ball.Position.X / PitchSize.PerMetre:0} m");
        _age = 0;
        _kicks.Dequeue();
        if (_kicks.Count == 0) Host.Current.Quit();
    }

    public void Describe(IDictionary<string, object?> state)
    {
        foreach (var (kick, result) in _rows) state[kick] = result;
    }
}
