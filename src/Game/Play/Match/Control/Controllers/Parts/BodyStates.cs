/*
 * Copies the state and transition hashes of three animator layers once, on construction, so that
 * all answers describe the same moment even if the animator moves on. The properties only compare
 * these copies with the sets in PlayerStates; newer states need a new value.
 */
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>The state of a footballer's legs and of his actions with and without the ball, at the start of a frame.</summary>
internal readonly struct BodyStates(Animator animator)
{
    private readonly int _legs = animator.State(0).Hash, _legsChange = animator.Transition(0).Hash;
    private readonly int _ballAction = animator.State(1).Hash, _ballActionChange = animator.Transition(1).Hash;
    private readonly int _noBallAction = animator.State(2).Hash, _noBallActionChange = animator.Transition(2).Hash;

    /// <summary>
    /// Zero counts as no action, so a default value, which has read no animator, is free.
    /// </summary>
    public static bool IsNone(int action) => action == 0 || PlayerStates.None.Has(action);

    /// <summary>
    /// A run-up's transition overrules the state: he no longer stands, even if his legs still read
    /// as idle.
    /// </summary>
    public bool Stands => (_legs == 0 || PlayerStates.Idle.Has(_legs)) && !PlayerStates.RunUpStarts.Has(_legsChange);
    public bool Runs => PlayerStates.Locomotion.Has(_legs);
    public bool Defends => PlayerStates.Defending.Has(_legs);
    public bool Pivots => PlayerStates.Pivots.Has(_legs) || PlayerStates.PivotChanges.Has(_legsChange);
    public bool Stops => PlayerStates.Stopping.Has(_legs) || PlayerStates.StoppingChanges.Has(_legsChange);

    /// <summary>Whether he is doing nothing but standing or running.</summary>
    public bool IsFree => IsNone(_ballAction) && IsNone(_noBallAction);
    /// <summary>
    /// A change on either action layer is enough; one of the legs doesn't count.
    /// </summary>
    public bool ChangesAction => _ballActionChange != 0 || _noBallActionChange != 0;
    public bool Tricks => PlayerStates.Tricks.Has(_ballAction) || PlayerStates.TrickChanges.Has(_ballActionChange);
    /// <summary>
    /// Unlike a slide or a fall, a tackle isn't recognised by its transition alone.
    /// </summary>
    public bool Tackles => PlayerStates.Tackles.Has(_noBallAction);
    public bool Slides => PlayerStates.Slides.Has(_noBallAction) || PlayerStates.SlideStart.Has(_noBallActionChange);
    public bool Falls => PlayerStates.Falls.Has(_noBallAction) || PlayerStates.FallChanges.Has(_noBallActionChange);
}
