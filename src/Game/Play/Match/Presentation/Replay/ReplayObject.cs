using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>The recent history of one player or the ball: position, and the animation being played.</summary>
public sealed class ReplayObject : Component
{
    private record struct Going(float XDot, float ZDot, float Speed, float Angle);
    private record struct Sample(Vector3 Position, Quaternion Rotation, Going Going, StateInfo Next, TransitionInfo Transition);

    private Sample[] _samples = [];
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
        sample.Going = new(values[PlayerParameters.XDot], values[PlayerParameters.ZDot], values[PlayerParameters.Speed], values[PlayerParameters.Angle]);
        (sample.Next, sample.Transition) = (animator.NextState(), animator.Transition());
        for (int layer = 0; layer < _layers; layer++)
        {
            // Only the legs are shown changing from one state to the next. An action that has just begun has to go on after the replay.
            _states[at * _layers + layer] = layer > 0 && animator.NextState(layer) is { Hash: not 0 } next ? next : animator.State(layer);
        }
    }

    /// <summary>Restores the state of a recorded frame.</summary>
    /// <param name="frame">From 0 for the oldest recorded frame.</param>
    public void SetFrame(int frame)
    {
        int at = (Math.Max(0, _written - _samples.Length) + frame) % _samples.Length;
        ref var sample = ref _samples[at];
        (Object.WorldPosition, Object.WorldRotation) = (sample.Position, sample.Rotation);
        if (_animator is not { } animator) return;
        var values = animator.Parameters;
        (values[PlayerParameters.XDot], values[PlayerParameters.ZDot], values[PlayerParameters.Speed], values[PlayerParameters.Angle]) =
            (sample.Going.XDot, sample.Going.ZDot, sample.Going.Speed, sample.Going.Angle);
        for (int layer = 0; layer < _layers; layer++)
        {
            var state = _states[at * _layers + layer];
            if (state.Hash != 0) animator.Play(state.Hash, state.Time, layer);
        }
        if (sample is { Transition: { Hash: not 0 } change, Next: { Hash: not 0 } next })
        {
            animator.CrossFade(next.Hash, change.Seconds, next.Time, change.Progress, layer: 0);
        }
    }

    /// <summary>Detaches the ball from its owner, so that only its recording moves it, and reattaches it afterwards.</summary>
    public void ToggleReplayMode(bool replayActive)
    {
        if (_animator != null) return;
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
