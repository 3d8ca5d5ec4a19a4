/*
 * Answers questions about the current set piece and moves it along as a kick proceeds.
 * RunUpStarted comes with the run-up; KickTaken then picks a virtual method by the kind of kick,
 * so a derived game can override a single restart. Most restarts end in EndSetPiece, whereas a
 * penalty only loses its permission to kick.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// What players, ball and input need to know about restarts.
public partial class TeamGame
{
    /// <summary>
    /// Used in any shoot-out, since DrawPenaltyMiss tests only IsPenaltyShootout.
    /// </summary>
    private const int PratciseShootoutHitChance = 65;

    public bool CanShootPenalty => IsPenalty && MayKick;
    public virtual bool IsPenaltyShootout => false;
    public virtual bool IsPratciseShootoutTutorialAttack => false;
    public virtual bool IsPratciseShootoutTutorialDefend => false;
    public virtual void SetPratciseShootoutTutorialHand(bool active, bool isAttacking = false) { }

    /// <summary>The goal at which the current set piece is taken.</summary>
    public FieldSide StandardSide => SetPiece?.Side ?? FieldSide.Right;
    public bool IsStandardTaker(SoccerPlayer player) => SetPiece?.Taker == player;

    public virtual void PenaltyShotStart(bool attacking)
    {
        // The piece itself stays, so State still reports a penalty while the ball is on its way.
        SetPiece = SetPiece is { } piece ? piece with { MayKick = false } : null;
        PenaltyArrow?.Hide();
    }

    public virtual void CornerKickStart() => EndSetPiece();
    public virtual void ThrowStart() => EndSetPiece();
    public virtual void BrankarKickinFinish() => EndSetPiece();

    public override bool PlayRuns => IsPlaying;
    public override PlayRules Rules => PlayRules.Match;
    public override bool KeepersErr => State == GameState.Match;
    /// <summary>
    /// The tutorial is tested first, so its 100 wins over the 65 of a shoot-out.
    /// </summary>
    public override int KeeperErrsAtPenalties => IsPratciseShootoutTutorialAttack ? 100 : IsPenaltyShootout ? 65 : base.KeeperErrsAtPenalties;
    /// <summary>
    /// A roll above the hit chance is a miss.
    /// </summary>
    public override bool DrawPenaltyMiss() =>
        !IsPratciseShootoutTutorialDefend && Chance.Range(0, 100) > (IsPenaltyShootout ? PratciseShootoutHitChance : BaseHitChance);

    public override void SaveStarted(SoccerPlayer keeper)
    {
        if (IsPratciseShootoutTutorialDefend) SetPratciseShootoutTutorialHand(false);
    }

    public override void RunUpStarted(SoccerPlayer taker)
    {
        IsKickIn = false;
        if (taker.Type == FieldObjectType.Goalkeeper) WasGK_KickIn = true;
        if (IsPratciseShootoutTutorialAttack) SetPratciseShootoutTutorialHand(false);
    }

    /// <summary>
    /// Other kicks, such as free kicks or a goal kick by a field player, match no case and leave
    /// the set piece as it is.
    /// </summary>
    public override void KickTaken(SoccerPlayer kicker, Moment moment)
    {
        switch (moment)
        {
            case Moment.Penalty or Moment.Save:
                PenaltyShotStart(attacking: moment == Moment.Penalty);
                if (IsPratciseShootoutTutorialDefend) SetPratciseShootoutTutorialHand(true);
                break;
            case Moment.Corner: CornerKickStart(); break;
            case Moment.GoalKick when kicker.Type == FieldObjectType.Goalkeeper: BrankarKickinFinish(); break;
            case Moment.ThrowIn: ThrowStart(); break;
        }
    }

    /// <summary>
    /// Setting State to Match also clears SetPiece, and with it the side and the taker.
    /// </summary>
    private void EndSetPiece()
    {
        IsKickIn = false;
        State = GameState.Match;
    }
}
