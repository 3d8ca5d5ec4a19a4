/*
 * Adds a waiting phase to the dribbling duel when playing by gestures: the attacker stands still
 * until the defender first focuses, which sets _hasChased. With other controls he runs at once.
 * Restart begins the wait again.
 */
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>The first tackle. In gesture mode, the opponent waits until the user has started to chase him.</summary>
internal sealed class DefenceCareer1 : AgainstDribbler
{
    private const float CloserByGesture = 15;

    private bool _hasChased;

    protected override float Widest => 15;
    /// <summary>
    /// Subtracted from the x of his start, so the waiting attacker stands 15 units nearer.
    /// </summary>
    protected override float Nearer => PratciseGame.ByGestures ? CloserByGesture : 0;
    protected override bool MayRun => _hasChased || !PratciseGame.ByGestures;

    /// <summary>
    /// The argument makes no difference here: both values give the same controls.
    /// </summary>
    protected override void AllowSliding(bool allowed) =>
        Hands.SetupControls(pass: false, shoot: true, special: false, jumpLeft: false, jumpRight: false, move: true, forceSwipeFocus: PratciseGame.ByGestures);

    public override void Adapt() => Restart(first: true);

    public override void Restart(bool first)
    {
        _hasChased = false;
        AllowSliding(false);
        base.Restart(first);
    }

    public override void ShowGesture()
    {
        // The hand is shown only until the first objective is met.
        if (PratciseGame.ByGestures && Pratcise.ActualObjectives == 0) Pratcise.Hand.Setup(HandState.TapAndHold, Attacker.Position, isWorldPos: true);
    }

    protected override void Judge()
    {
        // The flag makes this happen once per attempt, and setting it before base.Judge lets the
        // attacker run in the same call.
        if (!_hasChased && Defender.IsFocusing)
        {
            _hasChased = true;
            Pratcise.Hand.DisableHand();
        }
        base.Judge();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        // The attempt may end before any chase, with the hand still showing.
        Pratcise.Hand.DisableHand();
    }
}
