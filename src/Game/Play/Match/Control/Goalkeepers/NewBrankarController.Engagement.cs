using System.Numerics;
using Vantrel.Engine;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// Between shots: staying on his spot, closing down attackers, and diving at their feet.
public sealed partial class NewBrankarController
{
    private const float FarAway = 5, FacingBall = 0.6f, NearSpot = 4, TakesBall = 4,
        FacesOut = -0.9f, ShortestRush = 0.2f, SetsOff = 8, DivesFrom = 14, Foresight = 0.4f, TurnsBack = 0.8f, ComesEarlier = 0.2f;

    // How many seconds after an opponent he may reach a ball that hardly moves in front of his goal: the opponent still has to take it and shoot.
    private const float Challenges = 0.5f;
    /// <summary>How close to him a ball that he couldn't hold has to be for the same to apply farther out.</summary>
    private const float Spilt = 7;

    // How far his arms reach to a ball that would roll past him, and in which steps he looks ahead.
    private const float Stretches = 3, Step = 0.1f;

    // How far from his goal line he fetches a loose ball.
    private const float FarthestLoose = 35;

    /// <summary>
    /// How far from the middle of the goal a dribbler at the side of it may be when he dives at his feet. It differs each time: a dive covers the far corner, and
    /// waiting leaves it open.
    /// </summary>
    private const float LeastAside = DivesFrom, MostAside = 21;

    private bool _hasFocus, _turnBack;
    private float? _divesFromAside;
    /// <summary>How far and for how long a dive at a dribbler's feet usually carries him.</summary>
    private (float Distance, float Time)? _rush;
    /// <summary>How much of its usual way a dive at a dribbler's feet carries him.</summary>
    private float _rushShare = 1;

    /// <summary>Whether the user is steering him. In a match, he looks after his goal automatically until then, even if the user has clicked on him.</summary>
    private bool IsSteered => Player.IsPlayerControlled && (HasInput || !Scene.Rules.ControlFollowsBall);

    public void AddTarget()
    {
        if (CompleteBlock || _hasFocus || _hasFocusPoint || !Scene.CanAcceptBall || Player.HasBall
            || GameBall?.Owner?.ParentTeam is { } owners && owners == Player.ParentTeam)
        {
            return;
        }
        if (GameBall is { HasOwner: false } ball && !IsHis(ball)) return;
        HadTarget = false;
        _hasFocus = true;
        _divesFromAside = null;
    }

    public void RemoveTarget()
    {
        if (!_hasFocus || Scene.Moment == Moment.Penalty) return;
        _hasFocus = false;
        if (Player.HasBall)
        {
            StopCharacter();
            HadTarget = true;
        }
        else if (!Player.IsPlayerControlled && !CheckBasePosition())
        {
            HadTarget = true;
        }
    }

    protected override void OnFrame()
    {
        CountDown();
        LookAtActions();
        FollowKick();
        if (!BlocksInput && _hasFocus && (!Scene.CanAcceptBall || _hasFocusPoint || Player.HasBall || IsBallTaken()))
        {
            RemoveTarget();
            return;
        }
        if (_hasFocusPoint && (!Scene.PlayRuns && !IsPenaltyMode || GameBall is { HasOwner: true } || HasLeftBall)) _hasFocusPoint = false;
        base.OnFrame();
    }

    /// <summary>
    /// He let a ball pass that was going wide, but it has been deflected towards his goal, or he gets there before it is out. Or it is only a pass: he has to be ready
    /// for the shot that may follow.
    /// </summary>
    private bool HasLeftBall =>
        !IsPenaltyMode && !_isJumping && _shotSave == null && IsInIdleGk && GameBall is { } ball
            && (ball.IsPassed || (ball.WasReflected && IsBoundForGoal(ball)) || (IsWithinPenalty(ball.Position) && IsFirstAt(ball)));

    protected override void BeginStep()
    {
        if (!MaySprint)
        {
            if (IsSprinting) UpdateSprint(false);
        }
        else if (!IsSteered && !Player.HasBall)
        {
            if (HasTarget) UpdateSprint(true);
            else if (HadTarget && IsSprinting) UpdateSprint(false);
        }
        if (BlocksInput || _hasFocus || _hasFocusPoint || _isKickinFromGround || Player.HasBall || IsSteered || !IsInIdleGk || IsPenaltyMode)
        {
            return;
        }
        if (_shuffles) HasTarget = false;
        if (GameBall is { } cross && KeepsAngle && FindCatch(cross) is { } height) StartRoutine(Claim(cross, height));
        // An opponent may have got the ball while he was still busy with a shot.
        else if (GameBall is { } ball && Scene.CanAcceptBall && (IsWithinPenalty(ball.Position) || IsHisBehindDefence(ball) || IsHisInFrontOfArea(ball) || Player.ComesForPassBack)
            && (ball.Owner is not { } owner || owner.ParentTeam != Player.ParentTeam))
        {
            AddTarget();
        }
        else if (Scene.CanAcceptBall && !KeepsAngle) CheckBasePosition();
    }

    /// <summary>
    /// Whether he sent the ball away himself. He doesn't run after his own throws and kicks, unless one comes to rest where none of his team-mates gets it before him.
    /// </summary>
    private bool HasSentAway(Ball ball) => ball.PreviousOwner == Player && !ball.WasParried && Vector3.Dot(ball.Velocity, ball.Position - Position) > 0
        && (ball.Speed > Slow || AheadOfMates(ball) < 0);

    /// <summary>How many seconds before any team-mate he gets to a loose ball; negative if one is there first.</summary>
    private float AheadOfMates(Ball ball) =>
        Player.ParentTeam?.FirstAt(ball, null) is { } mate ? Team.SecondsTo(ball, mate) - ball.Meeting(Position).Seconds : float.PositiveInfinity;

    /// <summary>Whether a loose ball is up to him.</summary>
    private bool IsHis(Ball ball) => !HasSentAway(ball) && (IsFirstAt(ball) || IsBoundForGoal(ball) || Player.ComesForPassBack);

    /// <summary>In a match, he goes for such a ball even if the user still holds the key with which he steered another player.</summary>
    public override bool InputMovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null)
    {
        bool goesForBall = Scene.Rules.ControlFollowsBall && GameBall is { HasOwner: false } ball && IsWithinPenalty(ball.Position) && IsHis(ball);
        return !goesForBall && base.InputMovePlayerTo(dest, allowSprint, isDirection, callback);
    }

    // ---- Engaged ---------------------------------------------------------------------------------------------------

    protected override void Guard()
    {
        Watched.Begin();
        SetMaxSpeed(1);
        BackUpHands();
        if (IsPenaltyMode)
        {
            float side = Vector3.Dot(Object.Right, DesiredDirection);
            Watched.Steps = (0, side == 0 ? 0 : MathF.CopySign(Speed, side));
            return;
        }
        Watched.Steps = default;
        if (Player.HasBall || GameBall is not { } ball) return;
        BallOwner? carrier = IsSteered ? NearCarrier() : ball.Owner;
        if (IsSteered ? carrier == null : !_hasFocus)
        {
            // He returns to his spot backwards, with his eyes on the game.
            if (!KeepAngle(ball) && ComesHome) Strafe();
            return;
        }
        Watched.IsFocused = true;
        Watched.Target = carrier ?? (FieldObject)ball;
        if (!IsInVybehFull && !IsInJumpFull)
        {
            if (carrier == null) RunTo(Player.ComesForPassBack && ball.IsBallMovingToTarget() ? ball.Target : MeetingWith(ball).Place);
            else Meet(carrier, ball);
        }
        Strafe();
    }

    /// <summary>Whether a team-mate has the ball, or an opponent will get it first.</summary>
    private bool IsBallTaken() =>
        GameBall is { } ball && (ball.Owner is { } owner ? owner.ParentTeam == Player.ParentTeam : !IsFirstAt(ball) && !IsBoundForGoal(ball) && !Player.ComesForPassBack);

    /// <summary>He can't leave such a ball to anyone, however close an opponent is.</summary>
    private bool IsBoundForGoal(Ball ball) => Player.ParentTeam?.Branka is { } goal && ball.IsBoundFor(goal);

    /// <summary>Whether he gets to a loose ball while it is in play, and no opponent does clearly before him.</summary>
    private bool IsFirstAt(Ball ball)
    {
        var (place, seconds) = MeetingWith(ball);
        if (MathF.Abs(place.X) > PitchSize.GoalLine || IsHeadedBefore(ball)) return false;
        if (Player.ParentTeam is not { } team || Scene.OtherTeam(team) is not { } others) return true;
        bool isSpilt = ball.WasParried && ball.PreviousOwner == Player && WayTo(place).Length() < Spilt;
        bool isInFrontOfGoal = PitchSize.GoalLine - MathF.Abs(place.X) < DivesFrom && MathF.Abs(place.Z) < PitchSize.GoalAreaWidth / 2;
        if (ball.Speed < Slow && (isSpilt || isInFrontOfGoal)) seconds -= Challenges;
        foreach (var enemy in others.Players)
        {
            if (enemy is { Controller.IsDown: false } && SecondsOf(enemy, ball) < seconds) return false;
        }
        return true;
    }

    /// <summary>
    /// Where he gets to a loose ball, and in how many seconds. If it would roll out for a corner before he reached it at his usual pace, he sprints and stretches for it.
    /// </summary>
    private (Vector3 Place, float Seconds) MeetingWith(Ball ball)
    {
        var usual = ball.Meeting(Position);
        bool isCorner = MathF.Abs(usual.Place.X) > PitchSize.GoalLine && !ball.HasOwner && (ball.WasParried || ball.PreviousOwner?.ParentTeam == Player.ParentTeam);
        for (float seconds = Step; isCorner && seconds < usual.Seconds; seconds += Step)
        {
            var place = ball.PlaceIn(seconds);
            if (MathF.Abs(place.X) > PitchSize.GoalLine) break;
            if (place.Y < HeadHeight && WayTo(place).Length() < Stretches + Ball.SprintPace * seconds) return (place, seconds);
        }
        return usual;
    }

    /// <summary>
    /// Whether an opponent's pass comes into his area and he has it clearly before any of them, even if they sprint. Then he sets off while it is still
    /// on its way.
    /// </summary>
    private bool IsHisBehindDefence(Ball ball)
    {
        if (ball is not { HasOwner: false, IsPassed: true } || Player.ParentTeam is not { } team || ball.PreviousOwner?.ParentTeam == team) return false;
        if (IsHeadedBefore(ball)) return false;
        var (place, seconds) = ball.Meeting(Position);
        return IsWithinPenalty(place) && MathF.Abs(place.X) < PitchSize.GoalLine && seconds + ComesEarlier < ball.SecondsOf(Scene.OtherTeam(team));
    }

    /// <summary>
    /// Whether a loose ball lies or slowly rolls just outside his area, and he has it before any team-mate and clearly before any opponent. If he waited, that opponent
    /// would have only him ahead.
    /// </summary>
    private bool IsHisInFrontOfArea(Ball ball)
    {
        if (ball is not { HasOwner: false, Speed: < Slow } || Player.ParentTeam is not { } team) return false;
        var (place, seconds) = ball.Meeting(Position);
        return PitchSize.GoalLine - MathF.Abs(place.X) < FarthestLoose && place.X * Position.X > 0 && MathF.Abs(place.Z) < PitchSize.PenaltyAreaWidth / 2
            && seconds + ComesEarlier < ball.SecondsOf(Scene.OtherTeam(team)) && AheadOfMates(ball) > 0;
    }

    /// <summary>When an opponent gets to the ball. If he has run past it, he has to turn back first.</summary>
    private static float SecondsOf(SoccerPlayer enemy, Ball ball)
    {
        var (place, seconds) = ball.Meeting(enemy.Position);
        Vector3 way = (place - enemy.Position) with { Y = 0 }, run = enemy.RunsOn(1);
        float lengths = way.Length() * run.Length();
        return lengths > 0 ? seconds + TurnsBack * Math.Max(0, -Vector3.Dot(way, run) / lengths) : seconds;
    }

    private void RunTo(Vector3 ball)
    {
        var way = ball - Position;
        bool sprints = way.LengthSquared() > FarAway * FarAway && Vector3.Dot(Object.Forward, Vector3.Normalize(way)) > FacingBall;
        MovePlayerTo(ball, sprints, isDirection: false);
    }

    /// <summary>Stays between a dribbler and the goal, and on his feet until a dive takes him to the ball.</summary>
    private void Meet(BallOwner carrier, Ball ball)
    {
        var (reach, time) = _rush ??= Moves.ReachOf(nameof(Zakrok)) ?? default;
        // A dribbler who has just set off will be faster by then.
        float speed = carrier.Controller is { IsMoving: true } legs ? Math.Max(legs.RealAvgSpeed, SetsOff) : 0;
        var run = carrier.Object.Forward * speed;
        var dive = (ball.Position + run * time - Position) with { Y = 0 };
        // Farther from the goal a dribbler may still shoot.
        bool isClose = PitchSize.GoalLine - MathF.Abs(ball.Position.X) < DivesFrom
            && ((carrier.ParentTeam!.Goal - ball.Position) with { Y = 0 }).Length() < (_divesFromAside ??= Chance.Range(LeastAside, MostAside));
        if (isClose && dive.Length() < reach && carrier.CanBeTackled && carrier.Controller is not { IsSpecialMove: true })
        {
            (HadTarget, HasTarget, Watched.IsFocused) = (true, false, false);
            TurnTowards(dive);
            _rushShare = Math.Clamp(dive.Length() / reach, ShortestRush, 1);
            DoVybeh(1);
            return;
        }
        var way = (PlaceFor(Awaited(ball)) - Position) with { Y = 0 };
        // Right in front of him, there is no time to be exact.
        if (way.Length() > (isClose ? Stirs : IsThere)) StepTo(way, 1);
        else (HasTarget, HadTarget) = (false, true);
    }

    private void DoVybeh(int num)
    {
        if (IsInVybehFull || !Scene.PlayRuns) return;
        Values[RushOutNumber] = num;
        Values.Fire(RushOut);
    }

    /// <summary>Dives at an opponent's feet, or on a loose ball.</summary>
    private void Zakrok(int num)
    {
        if (Player.HasBall) return;
        StopCharacter();
        if (!Scene.PlayRuns || GameBall is not { } ball || Vector3.DistanceSquared(ball.Position, Position) >= TakesBall * TakesBall) return;
        if (ball.Owner is { } owner)
        {
            if (owner.ParentTeam == Player.ParentTeam || !owner.CanBeTackled) return;
            owner.GiveBall(null);
            owner.Controller?.Stagger(false);
        }
        Player.GiveBall(ball, toHands: true, changeParent: true);
    }

    // ---- Animation -------------------------------------------------------------------------------------------------

    protected override void Show()
    {
        base.Show();
        Values[Strafing] = IsPenaltyMode;
        if (IsPenaltyMode)
        {
            Values[Defending] = false;
            return;
        }
        if (Watched.IsFocused || Player.HasBall) return;
        bool comesHome = ComesHome;
        Values[Defending] = comesHome;
        var way = (_basePosition - Position) with { Y = 0 };
        _turnBack = comesHome && way.LengthSquared() > NearSpot * NearSpot && Vector3.Dot(Object.Forward, Vector3.Normalize(way)) > FacesOut;
    }

    private bool ComesHome => IsMoving && Scene.CanAcceptBall && IsWithinPenalty(Position) && GameBall is { } ball && !IsWithinPenalty(ball.Position);

    protected override bool TapTurns => false;

    protected override void OnCameToRest()
    {
        if (Vector3.DistanceSquared(Position, _basePosition) < NearSpot * NearSpot) TurnTowards(Vector3.Transform(Vector3.UnitZ, _baseRotation));
    }

    protected override bool MayTurnToTarget => !IsInVybehFull && !IsInJumpFull;
    protected override bool KeepsFacing => base.KeepsFacing || Values[Defending];

    protected override Vector3 Limit(Vector3 move)
    {
        var next = Position + move;
        if (IsPenaltyMode) return new(0, 0, CanChangeSpeed ? Math.Clamp(next.Z, -FarthestAlongLine, FarthestAlongLine) - Position.Z : move.Z);
        if (!Player.BallInHands || Stadium is not { } stadium || Player.ParentTeam is not { } team) return move;
        return stadium.MayHoldBall(next, team.FieldSide, out var inside) ? move : inside - Position;
    }
}
