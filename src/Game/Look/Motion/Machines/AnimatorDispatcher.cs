/*
 * Passes each state's start, update and end from the animator to the client on its object.
 */
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>Tells the controller on its object when states are entered and exited.</summary>
public sealed class AnimatorDispatcher : StateBehaviour
{
    private IAnimatorDispatcherClient? _client;

    public override void OnEnter(Animator animator, StateInfo state)
    {
        // Looked up at the first entry and kept; if there is none, nothing is sent and the next
        // entry looks again.
        _client ??= animator.Get<IAnimatorDispatcherClient>();
        _client?.AnimatorStateEntered(state.Hash, this);
        _client?.AnimatorStateUpdate(state.Hash, 0, this);
    }

    public override void OnUpdate(Animator animator, StateInfo state) => _client?.AnimatorStateUpdate(state.Hash, state.Time, this);

    public override void OnExit(Animator animator, StateInfo state) => _client?.AnimatorStateExited(state.Hash, this);
}
