using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>The recent history of one player or the ball: position, and the animation being played.</summary>
public sealed class ReplayObject : Component
{
    private record struct Sample(Vector3 Position, Quaternion Rotation, StateInfo Next, TransitionInfo Transition);

    /// <summary>How he moves: without these, his legs would go on as they did when the replay began.</summary>
    private static readonly FloatParameter[] s_going =
    [
        PlayerParameters.XDot, PlayerParameters.ZDot, PlayerParameters.Speed, PlayerParameters.Angle, PlayerParameters.Direction,
        PlayerParameters.Pace, PlayerParameters.PaceAhead, PlayerParameters.PaceAside, PlayerParameters.Momentum,
    ];

    private Sample[] _samples = [];
    // One value for each parameter of a sample.
    private float[] _going = [];
    // One state for each layer of a sample.
    private StateInfo[] _states = [];
    private Animator? _animator;
    private int _layers, _written;
    private GameObject? _parent;
    private Vector3 _place;

    /// <param name="frames">Maximum number of recorded frames.</param>
    public ReplayObject Init(int frames)
    {
        _animator = Object.Get<Animator>();
        _layers = _animator?.LayerCount ?? 0;
        _samples = new Sample[frames];
        _states = new StateInfo[frames * _layers];
        _going = new float[_animator == null ? 0 : frames * s_going.Length];
        return this;
    }

    /// <summary>Records the current frame, replacing the oldest one.</summary>
    public void UpdateData()
    {
        int at = _written++ % _samples.Length;
        ref var sample = ref _samples[at];
        (sample.Position, sample.Rotation) = (Object.WorldPosition, Object.WorldRotation);
        if (_animator is not { } animator) return;
        var values = animator.Parameters;
        for (int i = 0; i < s_going.Length; i++) _going[at * s_going.Length + i] = values[s_going[i]];
        (sample.Next, sample.Transition) = (animator.NextState(), animator.Transition());
        for (int layer = 0; layer < _layers; layer++)
        {
            // Only the legs are shown changing from one state to the next. An action that has just begun has to go on after the replay.
            _states[at * _layers + layer] = layer > 0 && animator.NextState(layer) is { Hash: not 0 } next ? next : animator.State(layer);
        }
    }

    private int IndexOf(int frame) => (Math.Max(0, _written - _samples.Length) + frame) % _samples.Length;

    /// <param name="frame">From 0 for the oldest recorded frame.</param>
    public Vector3 PlaceAt(int frame) => _samples[IndexOf(frame)].Position;

    /// <summary>Restores the state of a recorded frame.</summary>
    /// <param name="frame">From 0 for the oldest recorded frame.</param>
    public void SetFrame(int frame)
    {
        int at = IndexOf(frame);
        ref var sample = ref _samples[at];
        (Object.WorldPosition, Object.WorldRotation) = (sample.Position, sample.Rotation);
        if (_animator is not { } animator) return;
        var values = animator.Parameters;
        for (int i = 0; i < s_going.Length; i++) values[s_going[i]] = _going[at * s_going.Length + i];
        for (int layer = 0; layer < _layers; layer++)
        {
            var state = _states[at * _layers + layer];
            if (state.Hash != 0) animator.Show(state, layer);
        }
        if (sample is { Transition: { Hash: not 0 } change, Next: { Hash: not 0 } next }) animator.Show(change, next, layer: 0);
    }

    /// <summary>
    /// Detaches the ball from its owner, so that only its recording moves it, and reattaches it afterwards. A player stops in the middle of what he is
    /// doing and then continues; his controller would take what the replay shows for the end of it.
    /// </summary>
    public void ToggleReplayMode(bool replayActive)
    {
        if (_animator != null)
        {
            if (replayActive) _animator.Keep();
            else _animator.Restore();
            Object.Need<SoccerPlayer>().Controller!.Enabled = !replayActive;
            return;
        }
        if (replayActive)
        {
            (_parent, _place) = (Object.Parent, Object.Position);
            Object.SetParent(null);
            return;
        }
        Object.SetParent(_parent);
        Object.Position = _place;
    }
}
