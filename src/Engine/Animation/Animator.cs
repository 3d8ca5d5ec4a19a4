using System.Numerics;

namespace Vantrel.Engine.Animation;

/// <summary>
/// Plays a state machine. Clip events call methods of the object and its components; the pose is only computed on request. Disabling the
/// animator exits all its states and enabling it starts again from the beginning. When it is destroyed, no exits are reported.
/// </summary>
public sealed class Animator : Component
{
    private readonly LayerPlayer[] _layers = [];
    private Dictionary<ClipEvent, Action> _calls = [];
    private BoundProperties? _properties;
    private IRootMotion? _mover;

    public required StateMachine Machine
    {
        get;
        init
        {
            field = value;
            _layers = [.. value.Plans.Select((plan, index) => new LayerPlayer(this, plan, index))];
            foreach (var (parameter, start) in value.Start) Parameters.Write(parameter, start);
        }
    }

    public AnimatorParameters Parameters { get; } = new();

    /// <summary>At 0 the animator shows what it is told to play, but time stands still and no events fire.</summary>
    public float Speed { get; set => field = Math.Max(0, value); } = 1;
    /// <summary>Keeps running while the game is paused or slowed down.</summary>
    public bool Unscaled { get; set; }
    /// <summary>Whether the motions move the object itself.</summary>
    public bool AppliesRootMotion { get; set; } = true;
    /// <summary>For a character that only shows its motions, with no component to handle their events.</summary>
    public bool IgnoresEvents { get; init; }

    public int LayerCount => Machine.Layers.Count;

    // ---- State -----------------------------------------------------------------------------------------------------

    /// <summary>The current state; during a transition, the one being left.</summary>
    public StateInfo State(int layer = 0) => _layers[layer].State;
    /// <summary>During a transition, the state being entered.</summary>
    public StateInfo NextState(int layer = 0) => _layers[layer].Next;
    public TransitionInfo Transition(int layer = 0) => _layers[layer].Transition;
    /// <summary>The name of the state that a layer is playing or changing to.</summary>
    public string Doing(int layer = 0)
    {
        int hash = NextState(layer) is { Hash: not 0 } next ? next.Hash : State(layer).Hash;
        foreach (var state in Machine.Layers[layer].States)
        {
            if (state.Hash == hash) return state.Name;
        }
        return "";
    }

    // ---- Control ---------------------------------------------------------------------------------------------------

    /// <summary>Plays a state immediately, from a fraction of its length, on the given layer or the first one that has it.</summary>
    public void Play(int state, float at = 0, int layer = -1) => Holding(state, layer).Play(state, at);
    public void Play(string state, float at = 0, int layer = -1) => Play(NameHash.Of(state), at, layer);

    /// <summary>Shows a state exactly as it was recorded, whatever the parameters are now.</summary>
    public void Show(StateInfo state, int layer = -1) => Holding(state.Hash, layer).Show(state);

    /// <summary>Shows a recorded transition from what is playing into another state.</summary>
    public void Show(TransitionInfo change, StateInfo next, int layer = -1) => Holding(next.Hash, layer).Show(change, next);

    /// <summary>Remembers what is playing, so that it can go on after something else has been shown.</summary>
    public void Keep()
    {
        foreach (var layer in _layers) layer.Keep();
    }

    /// <summary>Goes on with what was playing when it was last kept, including the events still to come.</summary>
    public void Restore()
    {
        foreach (var layer in _layers) layer.Restore();
    }

    private LayerPlayer Holding(int state, int layer)
    {
        foreach (var candidate in layer < 0 ? _layers : _layers.AsSpan(layer, 1))
        {
            if (candidate.Has(state)) return candidate;
        }
        throw new ArgumentException($"{this} has no such state.");
    }

    // ---- Pose ------------------------------------------------------------------------------------------------------

    public void SamplePose(Span<float> pose)
    {
        Span<float> rest = stackalloc float[pose.Length];
        if (_properties != null) _properties.Rest.CopyTo(rest);
        else Machine.Rest(rest);
        rest.CopyTo(pose);
        foreach (var layer in _layers) layer.Pose(pose, rest);
    }

    // ---- Lifecycle -------------------------------------------------------------------------------------------------

    protected internal override void OnCreated()
    {
        _mover = Get<IRootMotion>();
        _properties = Machine.Properties?.Bind(Object);
        if (!IgnoresEvents) _calls = ClipCalls.Bind(Machine, Object);
    }

    protected internal override void OnEnabled()
    {
        foreach (var layer in _layers)
        {
            if (!layer.IsPlaying) layer.Start();
        }
        ShowProperties();
    }

    protected internal override void OnDisabled()
    {
        if (IsGoing) return;
        foreach (var layer in _layers) layer.Stop();
        Parameters.ResetAll(Machine.Triggers);
        _properties?.Forget();
    }

    private bool IsGoing
    {
        get
        {
            if (IsLeaving) return true;
            for (var at = Object; at != null; at = at.Parent)
            {
                if (at.IsLeaving) return true;
            }
            return false;
        }
    }

    protected internal override void OnAnimate()
    {
        float passed = Unscaled ? Time.UnscaledDelta : Time.Delta;
        if (passed > 0)
        {
            if (Speed > 0) Advance(passed * Speed);
            if (IsLive) MoveAlong(Speed > 0 && AppliesRootMotion);
        }
        if (IsLive) ShowProperties();
    }

    private void Advance(double seconds)
    {
        foreach (var layer in _layers)
        {
            layer.Advance(seconds);
            if (!IsLive) return;
        }
        Parameters.EndTaken(Machine.Triggers);
    }

    private void MoveAlong(bool moves)
    {
        var way = default(RootStep);
        foreach (var layer in moves ? _layers : [])
        {
            way = way * (1 - layer.Weight * layer.RootShare) + layer.Root * layer.Weight;
        }
        var move = Vector3.Transform(way.Move, Object.WorldRotation);
        if (_mover != null)
        {
            if (_mover is not Component { IsLive: false }) Call(_mover, move, way.Turn);
        }
        else if (way != default)
        {
            Object.WorldPosition += move;
            Object.Rotation *= Geometry.Yaw(way.Turn);
        }
    }

    private void ShowProperties()
    {
        if (_properties == null) return;
        bool moved = false;
        foreach (var layer in _layers)
        {
            moved |= layer.HasMoved;
            layer.HasMoved = false;
        }
        if (!moved) return;
        Span<float> pose = stackalloc float[_properties.Rest.Length];
        SamplePose(pose);
        _properties.Show(pose);
    }

    internal void Call(ClipEvent call)
    {
        if (!_calls.TryGetValue(call, out var action)) return;
        try { action(); }
        catch (Exception fault) { Host.Current.Report(this, action, fault); }
    }

    private void Call(IRootMotion mover, Vector3 move, float turn)
    {
        try { mover.OnRootMotion(move, turn); }
        catch (Exception fault) { Host.Current.Report(mover as Component ?? this, mover.OnRootMotion, fault); }
    }
}
