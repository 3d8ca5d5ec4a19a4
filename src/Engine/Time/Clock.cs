namespace Vantrel.Engine;

/// <summary>The time of one host. It only advances with game frames, regardless of the display.</summary>
public sealed class Clock
{
    public const float FrameLength = 1 / 60f;

    private readonly List<TimeHold> _holds = [];
    private double _owedPhysics;
    private float _physicsStep = 0.0133f;
    private bool _inPhysics;

    public int Frame { get; private set; }
    public double Now { get; private set; }
    public double UnscaledNow { get; private set; }

    /// <summary>Slow motion. To stop the game, take a <see cref="Time.Hold"/>.</summary>
    public float Scale { get; set => field = Math.Max(0, value); } = 1;

    public float PhysicsStep { get => _physicsStep; set => _physicsStep = Math.Max(0.001f, value); }

    /// <summary>The scaled length of the current frame, or of the physics step while physics runs.</summary>
    public float Delta => _inPhysics ? _physicsStep : FrameDelta;
    public float FrameDelta { get; private set; }

    /// <summary>How far the frame is between the last two physics steps, 0 to 1.</summary>
    public float PhysicsBlend { get; private set; }

    public bool IsHeld
    {
        get
        {
            for (int i = _holds.Count - 1; i >= 0; i--)
            {
                if (_holds[i].Owner.IsDestroyed) _holds.RemoveAt(i);
            }
            return _holds.Count > 0;
        }
    }

    internal TimeHold Hold(LiveObject owner)
    {
        var hold = new TimeHold(this, owner);
        _holds.Add(hold);
        return hold;
    }

    internal void Release(TimeHold hold) => _holds.Remove(hold);

    internal void BeginFrame()
    {
        Frame++;
        FrameDelta = IsHeld ? 0 : FrameLength * Scale;
        Now += FrameDelta;
        UnscaledNow += FrameLength;
        _owedPhysics += FrameDelta;
    }

    /// <summary>Begins the next physics step if enough scaled time has passed. Returns whether it did.</summary>
    internal bool NextPhysicsStep()
    {
        _inPhysics = _owedPhysics >= _physicsStep;
        if (_inPhysics) _owedPhysics -= _physicsStep;
        else PhysicsBlend = (float)(_owedPhysics / _physicsStep);
        return _inPhysics;
    }
}
