namespace Vantrel.Kickvale;

// What ball, players and input ask a level.
public partial class PratciseGame
{
    /// <summary>What is being played in the current level.</summary>
    public PratciseGameMode Mode { get; set; }

    public override SetPiece? SetPiece => Mode switch
    {
        PratciseGameMode.PenaltyAttacking => At(Moment.Penalty),
        PratciseGameMode.PenaltyDefending => At(Moment.Save) with { Taker = null },
        PratciseGameMode.Corner => At(Moment.Corner),
        // A free kick by a goalkeeper is a goal kick.
        PratciseGameMode.FreeKick => At(ControlledPlayer is { Type: FieldObjectType.Goalkeeper } ? Moment.GoalKick : Moment.FreeKick),
        _ => null,
    };

    private SetPiece At(Moment kind) =>
        new(kind, CornerSides?.Side ?? FieldSide.Right, CornerSides?.Corner ?? default,
            ControlledPlayer as SoccerPlayer, CanShoot, FollowsArrow: true, IsShort: true);

    /// <summary>Where a corner level takes its corner; null in other levels.</summary>
    public virtual (FieldSide Side, StadiumCornerSide Corner)? CornerSides { get; set; }

    public override bool AcceptsInput => !IsHintShown && IsResultUIHidden() && !WaitForTap;
    public PenaltyArrow? ShootingArrow { get => PenaltyArrow; init => PenaltyArrow = value; }
    public override bool IsAtSetPiece(BallOwner player) => Moment is not (Moment.Open or Moment.Save) && player.Controller is { CanShoot: true };
    public override PlayRules Rules => Data?.Rules ?? PlayRules.Level;

    /// <summary>Whether the level is neither over nor decided.</summary>
    public override bool CanAcceptBall => _phase <= Phase.Playing;
    /// <summary>A goalkeeper who is put back where the last ball has ended up doesn't get the one that waits for the free kick.</summary>
    public override BallSense BallCounts =>
        CanAcceptBall && Mode != PratciseGameMode.FreeKick ? BallSense.All : BallSense.All & ~BallSense.Gloves;
    public override bool KeepersErr => Mode == PratciseGameMode.FreeKick;
    public override bool DrawPenaltyMiss() => Engine.Chance.Range(0, 100) > BaseHitChance;

    // ---- Ball events -----------------------------------------------------------------------------------------------

    public override bool CanReport(BallEvent what) => true;

    public override void OnBallReport(in BallReport report)
    {
        if (report.What == BallEvent.AtRest) return;
        UpdateBallFlags(report.What == BallEvent.Goal, report.What == BallEvent.BehindGoal, report.What == BallEvent.Out);
        Ball.Instance!.StayInPlay();
    }

    /// <summary>Called when the ball has gone into a goal, behind a goal line or over a touchline.</summary>
    public virtual void UpdateBallFlags(bool goal, bool behindGoal, bool aut)
    {
        if (Data is not { IsDecided: false }) return;
        Data.Note(behindGoal, aut);
        Data.CheckFlags(goal, behindGoal, aut);
    }

    public override void RunUpStarted(SoccerPlayer taker)
    {
        if (IsPenalty) NextStage();
    }

    public override void KickTaken(SoccerPlayer kicker, Moment moment)
    {
        if (moment == Moment.FreeKick) PenaltyArrow?.Hide();
        NextStage();
    }

    /// <summary>Called when the level's kick has been taken.</summary>
    public virtual void NextStage()
    {
        Data?.Note(behindGoal: false, aut: false);
        Data?.Next();
    }

    public override bool HasLocalRefDistance(System.Numerics.Vector3 ballPos, out float refDistance) =>
        Data?.HasLocalRefDistance(ballPos, out refDistance) ?? base.HasLocalRefDistance(ballPos, out refDistance);
}
