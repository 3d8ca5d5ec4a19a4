/*
 * Works through 8 elevations with 10 powers each, 80 shots in all, and writes them to File.
 * OnPhysicsStep collects the ball's position at each step; once the ball rests, Keep stores the
 * finished shot and Kick starts the next, until Finish saves the data and quits. The number of
 * stored shots is the only counter, and both Elevation and Power are worked out from it.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>Kicks the ball with every elevation and power in the goals' lookup table, and records its path until it stops.</summary>
internal sealed class ShotRecorder : Component, IDescribesState
{
    private const int Elevations = 8, Powers = 10;
    private const float Exact = 0.02f;

    private readonly TrajectorySampleData _data = new();
    private readonly List<Vector3> _way = [];
    private Ball _ball = null!;
    private Vector3 _start;

    public required string File { get; init; }

    /// <summary>
    /// With 23 shots stored, 23 / 10 + 1 = 3 angle steps and 23 % 10 + 1 = 4 power steps. The
    /// values change as soon as a shot is added, so Keep reads them before AddData stores it.
    /// </summary>
    private float Elevation => (_data.Data.Count / Powers + 1) * TrajectorySampleData.AngleDelta;
    private float Power => (_data.Data.Count % Powers + 1) * TrajectorySampleData.ShotDelta;

    protected override void OnStart()
    {
        _ball = Ball.Instance!;
        _ball.Init();
        _start = _ball.Position;
    }

    protected override void OnPhysicsStep()
    {
        // Keeps a step that follows Finish from recording or writing again.
        if (Host.Current.WantsToQuit) return;
        _way.Add(_ball.Position);
        if (_ball.IsMoving) return;
        // A single position means that nothing has been kicked yet: Kick puts the start into the
        // list, and the next step adds a second one.
        if (_way.Count > 1) Keep();
        if (_data.Data.Count < Elevations * Powers) Kick();
        else Finish();
    }

    private void Kick()
    {
        _ball.SetPosition(_start);
        _ball.Parent = null;
        _ball.PenaltyShoot(new(0, Elevation, 0), Power, left: false);
        _way.Clear();
        _way.Add(_start);
    }

    private void Keep() =>
        _data.AddData(new(Elevation, Power, Vector3.Distance(_start, _ball.Position), Trace(p => p.X - _start.X), Trace(p => p.Y)));

    private void Finish()
    {
        System.IO.File.WriteAllText(File, _data.Write());
        Host.Current.Quit();
    }

    /// <summary>Keeps only as many keys as are needed to describe the path.</summary>
    private Curve Trace(Func<Vector3, float> value)
    {
        float step = Time.PhysicsStep;
        // Begins with keys at both ends only. Each pass then adds a key at the sample that is
        // furthest off, until none is off by more than Exact.
        var curve = new Curve((0, value(_way[0])), ((_way.Count - 1) * step, value(_way[^1])));
        while (true)
        {
            // Sample 0 has its own key from the beginning, so 0 can stand for "none found".
            int worst = 0;
            float most = Exact;
            for (int i = 0; i < _way.Count; i++)
            {
                float off = MathF.Abs(curve.At(i * step) - value(_way[i]));
                if (off > most) (worst, most) = (i, off);
            }
            if (worst == 0) return curve;
            curve.Add(worst * step, value(_way[worst]));
        }
    }

    public void Describe(IDictionary<string, object?> state)
    {
        state["shots"] = _data.Data.Count;
        state["keys"] = _data.Data.Sum(s => s.CurveX.Keys.Count + s.CurveY.Keys.Count);
        state["longest"] = _data.Data.Select(s => s.Duration).DefaultIfEmpty().Max();
    }
}
