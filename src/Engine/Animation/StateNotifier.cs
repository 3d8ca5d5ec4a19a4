/*
 * Brings the states whose behaviours were told of an entry into line with the layer's leaving and
 * playing states. NotifyOne makes one change per call and must be repeated until it returns false
 * to catch up. LeaveAll empties both slots, Update reaches the states still held, and all of them
 * call the behaviours through Notify.
 */
namespace Vantrel.Engine.Animation;

/// <summary>Notifies the behaviours of a layer's states when states are entered and exited. Every entry is followed by exactly one exit.</summary>
internal sealed class StateNotifier(Animator animator, AnimatorState[] states)
{
    private readonly StateBehaviour[]?[] _behaviours =
        [.. states.Select(s => s.Behaviours.Count == 0 ? null : s.Behaviours.Select(make => make()).ToArray())];

    // States entered but not yet exited: one, or two during a transition.
    private int _first = -1, _second = -1;

    private delegate void Notification(StateBehaviour behaviour, Animator animator, StateInfo state);

    /// <summary>Reports one exit or entry that is still pending.</summary>
    /// <returns>Whether there was one.</returns>
    public bool NotifyOne(int leaving, int playing, Func<int, StateInfo> describe)
    {
        // Exits come before entries, which frees a slot for the newcomer. In a transition from 0
        // to 1, state 1 is entered while 0 is still held, and 0 exits once it is no longer passed
        // as leaving.
        if (_first >= 0 && _first != playing && _first != leaving) Leave(_first, describe);
        else if (_second >= 0 && _second != playing && _second != leaving) Leave(_second, describe);
        else if (!Holds(leaving)) Enter(leaving, describe);
        else if (!Holds(playing)) Enter(playing, describe);
        else return false;
        return true;
    }

    public void Leave(int state, Func<int, StateInfo> describe)
    {
        if (!Holds(state)) return;
        // The slot is freed before the callbacks run, so a nested Leave for the same state finds
        // nothing to exit.
        if (_first == state) _first = -1;
        else _second = -1;
        Notify(state, describe, static (behaviour, animator, info) => behaviour.OnExit(animator, info));
    }

    public void LeaveAll(Func<int, StateInfo> describe)
    {
        if (_first >= 0) Leave(_first, describe);
        if (_second >= 0) Leave(_second, describe);
    }

    public void Update(Func<int, StateInfo> describe)
    {
        Update(_first, describe);
        Update(_second, describe);
    }

    /// <summary>
    /// For -1 this is true while a slot is empty, so NotifyOne doesn't enter a leaving state of -1.
    /// </summary>
    private bool Holds(int state) => _first == state || _second == state;

    private void Enter(int state, Func<int, StateInfo> describe)
    {
        if (_first < 0) _first = state;
        else _second = state;
        Notify(state, describe, static (behaviour, animator, info) => behaviour.OnEnter(animator, info));
    }

    private void Update(int state, Func<int, StateInfo> describe)
    {
        if (state >= 0) Notify(state, describe, static (behaviour, animator, info) => behaviour.OnUpdate(animator, info));
    }

    private void Notify(int state, Func<int, StateInfo> describe, Notification telling)
    {
        if (_behaviours[state] is not { } behaviours) return;
        var info = describe(state);
        foreach (var behaviour in behaviours)
        {
            // An exception from one behaviour is reported, and the remaining ones are still
            // notified.
            try { telling(behaviour, animator, info); }
            catch (Exception fault) { Host.Current.Report(animator, telling, fault); }
        }
    }
}
