/*
 * Drives the footballer's animator from keys, or from a looping list of scenes until the first key
 * press. Both ways end in Go, for speed and turning, and Act, for single moves. The clips call
 * back through the public methods, two speeds of kick among them, and Strike then lets the ball
 * fly. RollBall runs after either way in each frame and moves the ball until it is given back to
 * him.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Kickvale;
using Values = Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>
/// Controls a footballer by keys, as a controller would, and demonstrates his moves until a key is pressed. Kicks the ball when his clips
/// say so.
/// </summary>
internal sealed class Pilot : Component
{
    /// <summary>
    /// Heading is in degrees; a speed of 1 is the run and 2 the sprint of the keys. The action
    /// fires once, as its scene begins, and the 12 scenes repeat after about 17 s.
    /// </summary>
    private static readonly (float Seconds, float Heading, float Speed, Key Action)[] Show =
    [
        (1.2f, 90, 0, Key.None), (1.6f, 90, 0.35f, Key.None), (1.8f, 90, 1, Key.None), (1.2f, 90, 1, Key.Space), (1.6f, 150, 2, Key.None), (1.4f, 90, 1, Key.K),
        (1.6f, -80, 1, Key.None), (1.4f, -90, 1, Key.T), (1.2f, -90, 1.6f, Key.X), (1.5f, -20, 1, Key.None), (1.2f, 0, 0, Key.None), (1.4f, 180, 1, Key.C),
    ];

    private AnimatorParameters _values = null!;
    private float _speed, _pull, _next, _ballAge;
    /// <summary>
    /// Starts before the first scene, so that the first step of Perform, with _next at 0, moves on
    /// to scene 0.
    /// </summary>
    private int _scene = -1, _trick;
    private bool _isSteered;
    private Vector3 _ballSpeed;

    /// <summary>The ball's position in flight.</summary>
    public Vector3? LooseBall { get; private set; }
    public string Heard { get; private set; } = "";

    protected override void OnCreated() => _values = Object.Need<Animator>().Parameters;

    protected override void OnFrame()
    {
        // Once set it stays set, so the demonstration does not come back when the keys are
        // released.
        _isSteered |= Input.AnyPressed;
        if (_isSteered) Steer();
        else Perform();
        RollBall();
    }

    private void Steer()
    {
        float across = (Input.IsDown(Key.Right) ? 1 : 0) - (Input.IsDown(Key.Left) ? 1 : 0),
            along = (Input.IsDown(Key.Up) ? 1 : 0) - (Input.IsDown(Key.Down) ? 1 : 0);
        bool goes = across != 0 || along != 0;
        // Without an arrow key the heading comes from a zero vector, which does no harm because Go
        // looks at the heading only when the speed is above 0.
        Go(Geometry.YawOf(new(across, 0, along)), goes ? Input.IsDown(Key.Shift) ? 2 : 1 : 0);
        foreach (var key in new[] { Key.Space, Key.K, Key.T, Key.C, Key.X, Key.F })
            if (Input.IsPressed(key)) Act(key);
    }

    private void Perform()
    {
        _next -= Time.Delta;
        if (_next <= 0)
        {
            _scene = (_scene + 1) % Show.Length;
            _next = Show[_scene].Seconds;
            Act(Show[_scene].Action);
        }
        Go(Show[_scene].Heading, Show[_scene].Speed);
    }

    private void Go(float heading, float speed)
    {
        // He gathers speed faster than he loses it; _pull carries the damping from frame to frame
        // and must not be shared.
        _speed = Geometry.SmoothDamp(_speed, speed, ref _pull, speed > 0 ? 0.15f : 0.25f, Time.Delta);
        _values[Values.Speed] = _speed;
        float angle = speed > 0 ? Geometry.AngleBetween(Geometry.YawOf(Object.Forward), heading) : 0;
        // A turn of more than 135 degrees while moving is left to the animator, which gets the
        // angle, and the object is not rotated here. Smaller turns are made in code, more slowly
        // the faster he runs.
        bool pivots = MathF.Abs(angle) > 135 && _speed > 0.1f;
        _values[Values.WaitForTurn] = pivots;
        if (pivots) _values[Values.Angle] = angle;
        else Object.Rotation *= Geometry.Yaw(angle * 4 / MathF.Max(1, _speed) * Time.Delta);
        // Grows with the turn and keeps its sign: 60 degrees give 0.5, -60 give -0.5, and 90 or
        // more give 1.
        _values.Damp(Values.Direction, pivots ? 0 : MathF.CopySign(1 - MathF.Max(0, MathF.Cos(angle * MathF.PI / 180)), angle), 0.1f);
    }

    private void Act(Key key)
    {
        _values.Reset(Values.ForceStop);
        switch (key)
        {
            case Key.Space: _values.Fire(Values.Pass); break;
            case Key.K: _values[Values.KickNumber] = 1; _values.Fire(Values.Strike); break;
            // Goes through the trick numbers 0 to 4 in turn.
            case Key.T: _values[Values.TrickNumber] = _trick++ % 5; _values.Fire(Values.Trick); break;
            case Key.C: _values.Fire(Values.Tackle); break;
            case Key.X: _values.Fire(Values.Slide); break;
            case Key.F: _values.Fire(Values.Fall); break;
        }
    }

    // ---- Called by his clips ---------------------------------------------------------------------------------------

    public void PassingBall() => Strike(32, 0);
    public void ShootingDoneEvent() => Strike(62, 9);
    public void PenaltyDoneEvent() => Strike(62, 9);
    public void SlideTackle() => Note();
    public void TrickDoneEvent() => Note();
    public void StoppingDone() => Note();
    public void RohDone() => Note();
    public void Throw() => Note();
    public void Trick() => Note();
    public void Tackle() => Note();

    /// <summary>
    /// Records the name of the calling method, so each clip callback shows up under its own name.
    /// </summary>
    private void Note([CallerMemberName] string call = "") => Heard = call;

    private void Strike(float speed, float lift, [CallerMemberName] string call = "")
    {
        // The name is passed on, or Note would record "Strike" for every kick.
        Note(call);
        // While a ball is in flight a further kick is only noted.
        if (LooseBall != null) return;
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        Object.Need<Animator>().SamplePose(pose.Channels);
        // The clip's ball channels are metres relative to him. Reading them at this moment lets
        // the flight start where the pose has the ball.
        LooseBall = Object.ToWorld(new Vector3(pose[BodyChannel.BallX], pose[BodyChannel.BallY], pose[BodyChannel.BallZ]) * BodyPose.UnitsPerMetre);
        (_ballSpeed, _ballAge) = (Object.Forward * speed + Vector3.UnitY * lift, 0);
    }

    private void RollBall()
    {
        if (LooseBall is not { } ball) return;
        _ballSpeed.Y -= 29.4f * Time.Delta;
        ball += _ballSpeed * Time.Delta;
        // At the ground the ball is lifted back to 0.25 and keeps half its vertical speed: falling
        // at 8, it rises at 4.
        if (ball.Y < 0.25f) (ball.Y, _ballSpeed.Y) = (0.25f, -_ballSpeed.Y * 0.5f);
        _ballAge += Time.Delta;
        // After 1.3 s null hands the ball back to him and allows the next kick.
        LooseBall = _ballAge > 1.3f ? null : ball;
    }
}
