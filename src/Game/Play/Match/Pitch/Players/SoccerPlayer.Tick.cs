using System.Numerics;

namespace Vantrel.Kickvale;

// The player's update in each frame, called by the team AI.
public partial class SoccerPlayer
{
    private const float FirstTimeShotPower = 0.8f;
    /// <summary>How far away a computer player may be to shoot as soon as he sees the goal.</summary>
    protected const float ShotRange = 38;
    private const int GoalRangeLeft = 8, GoalRangeRight = 34, GoalRangeTop = 3, GoalRangeBottom = 21;

    public virtual void Tick(float dt)
    {
        if (!Scene.PlayRuns) return;
        if (_cannotTackleTime < TackleTimeout) _cannotTackleTime += dt;
        if (_isPasee && GameBall is { IsMoving: false } ball && ball.CanCatch(this)) _isPasee = false;
        if (SlideWay != null) Sweep();
        if (_passMeeting != null) StretchLeg();
        else if (State == PlayerState.Tackling && (_isLevel || Controller is { IsGuided: true })) Poke();
        LookForChance();
        if (_focusTarget != null && Chase(dt)) return;
        if (!IsPlayerControlled)
        {
            LeaveBall();
            if (!ShootFirstTime()) AIv1();
        }
        else if (HasBall)
        {
            Scene.StatUpdatedF(GameStatType.Distance, Vector3.Distance(_lastPosWithBall, Position));
            _lastPosWithBall = Position;
        }
    }

    /// <summary>Shoots a pass first time if it reaches him in the air in front of the goal.</summary>
    private bool ShootFirstTime()
    {
        if (!TakesFromAir || !HasBall || Controller is not { CanShoot: true }) return false;
        bool shoots = ShootIfBeforeGoal();
        TakesFromAir = false;
        return shoots;
    }

    private bool ShootIfBeforeGoal()
    {
        if (!Scene.Rules.TeamsThink || Scene.GameSettings is not { AllowShooting: true } || ParentTeam is not { } team || Stadium is not { } stadium) return false;
        var goal = stadium.Branka(Opposite(team.FieldSide));
        if (!IsBeforeGoal(ShotRange) || Facing(goal.BrankarSpot) <= 0) return false;
        ShootAt(AimAt(goal), FirstTimeShotPower);
        return true;
    }

    /// <summary>Whether the opponents' goal is within this range, and he is not too far to its side.</summary>
    protected bool IsBeforeGoal(float range)
    {
        var way = ParentTeam!.Goal - Position;
        return GroundDistance(way, default) < range && MathF.Abs(way.X) > MathF.Abs(way.Z) - PitchSize.GoalWidth / 2;
    }

    /// <summary>Where he shoots: away from the goalkeeper.</summary>
    protected virtual Vector3 AimAt(Branka goal) => goal.OpenSide(Position) with { Y = DefaultY };

    /// <summary>How directly he faces a point: 1 is straight ahead, -1 behind him.</summary>
    private float Facing(Vector3 target)
    {
        var way = target - Position;
        return way.LengthSquared() > 0 ? Vector3.Dot(Vector3.Normalize(way), Object.Forward) : 0;
    }

    /// <summary>Whether a team that defends this side may shoot from the cell.</summary>
    public static bool IsInGoalRange(Region region, FieldSide side) =>
        (side == FieldSide.Right ? region.X < GoalRangeLeft : region.X > GoalRangeRight) && region.Y is > GoalRangeTop and < GoalRangeBottom;
}
