using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// How a first-generation player acts on the cell that the team AI has chosen for him: one decision per cell.
public partial class SoccerPlayer
{
    private const float ShotPower = 0.7f, ShotScatter = 4, ShotView = 0.15f, ShortPassView = 0.4f, DirectPassView = 0.1f, EnemyView = 0.25f, TackleView = 0.7f;
    // Seconds that a pass takes, minus the time its receiver needs to turn.
    private const float FlightStart = -0.1f, FlightPerUnit = 0.027f, RunningSpeed = 10;
    private const int TackleChance = 50, HeldOffset = -10, HeldClears = 2;

    private readonly Region[] _line = new Region[4];
    private AI.v1.AIController? _ai;
    private Region? _aiNextRegion;
    private bool _gotNextRegion;

    /// <summary>Raised when a player's first-generation AI has scored his cells again.</summary>
    public static Signal<SoccerPlayer> RegionsChanged => s_regionsChanged.Value;
    private static readonly HostLocal<Signal<SoccerPlayer>> s_regionsChanged = new(() => new());

    public AI.v1.AIController? AI => _ai;
    public virtual Region? NextRegion => _aiNextRegion;
    public void WeightsRecalculated() => RegionsChanged.Raise(this);

    public void GiveNextRegion(Region nextRegion)
    {
        if (IsPlayerControlled || IsLocked || _isPasee) return;
        bool isStay = ReferenceEquals(nextRegion, _aiNextRegion) && nextRegion.Equals(RegionByPos) && GameBall is { } ball
            && (ball.Owner != null ? ball.Owner.ParentTeam == ParentTeam : ball.PositionToIndex != nextRegion.Index);
        if (!isStay)
        {
            _aiNextRegion = nextRegion;
            _gotNextRegion = true;
        }
        else if (Controller is { IsMoving: false } && !HasBall)
        {
            Controller.LookAt(GameBall!.Position with { Y = DefaultY });
        }
    }

    private void AIv1()
    {
        if (_isPasee || !_gotNextRegion || _regions == null || _aiNextRegion is not { } next || Scene.GameSettings is not { } allowed) return;
        if (ParentTeam is not { } team || Controller is not { } controller || GameBall is not { } ball) return;
        _gotNextRegion = ShouldBeTackling = false;
        if (HasBall) PlayBall(next, team, allowed, controller);
        else if (!TryTackle(ball, team, allowed)) GoTo(next, ball, allowed, controller);
    }

    private void PlayBall(Region next, Team team, GameSettings allowed, AbstractController controller)
    {
        var here = RegionByPos;
        bool enemyAhead = EnemyStandsIn(here, team);
        if (TryShoot(here, next, team, allowed, enemyAhead, out bool turnsToShoot)) return;
        var target = _regions!.RegionToWorldPos(next) with { Y = DefaultY };
        if (FindShortPass(here, next, team, allowed) is { } mate)
        {
            PassBall(mate, overridePassPosition: false, default);
        }
        else if (allowed.AllowDirectPass && controller.CanPass && !enemyAhead && _regions.CheckFlag(next.Index, RegionFlags.TEAMFOV_FLAG)
            && !IsBlocked(here, next))
        {
            if (Facing(target) < DirectPassView)
            {
                MoveAndChangeState(target, AllowSprint);
            }
            else if (team.GetClosestPlayer(target, this, includeGoalkeeper: false) is { } runner)
            {
                PassBall(runner, overridePassPosition: true, IntoRun(runner, target));
            }
        }
        else if (controller.CanPass && GainsNothing(target, team))
        {
            PlayOn(team);
        }
        else if (allowed.AllowMovement && _regions.CheckFlag(next.Index, RegionFlags.MOVERANGE_FLAG))
        {
            MoveAndChangeState(target, AllowSprint);
        }
        else if (!turnsToShoot)
        {
            Hold(next, controller);
            // He can't wait until his path is clear.
            MoveAndChangeState(target, AllowSprint);
        }
    }

    private void GoTo(Region next, Ball ball, GameSettings allowed, AbstractController controller)
    {
        bool isLooseBallThere = ball.Owner == null && next.Index == ball.PositionToIndex;
        if (!allowed.AllowMovement || !_regions!.CheckFlag(next.Index, RegionFlags.MOVERANGE_FLAG)) Hold(next, controller);
        else MoveAndChangeState((isLooseBallThere ? ball.Position : _regions.RegionToWorldPos(next)) with { Y = DefaultY }, AllowSprint);
    }

    /// <summary>As far ahead of the team-mate as he can run while the ball is on its way.</summary>
    private Vector3 IntoRun(SoccerPlayer mate, Vector3 ahead)
    {
        var way = ahead - mate.Position;
        float reach = (FlightStart + FlightPerUnit * GroundDistance(Position, ahead)) * RunningSpeed;
        return mate.Position + way * Math.Min(1, reach / Math.Max(1, way.Length()));
    }

    /// <summary>Whether moving there brings him no closer to the opponents' goal.</summary>
    private bool GainsNothing(Vector3 target, Team team) => GroundDistance(target, GoalOf(team)) >= GroundDistance(Position, GoalOf(team));

    private static Vector3 GoalOf(Team team) => new(team.FieldSide == FieldSide.Left ? PitchSize.GoalLine : -PitchSize.GoalLine, 0, 0);

    /// <summary>A player who can't gain ground looks for a team-mate who can, and heads for the goal himself if no one is free.</summary>
    private void PlayOn(Team team)
    {
        var free = Scene.OtherTeam(team) is { } others ? KeeperOutlet.ToThrowTo(this, others) : null;
        if (free is not null && Facing(free.Position) >= ShortPassView) PassBall(free, overridePassPosition: true, KeeperOutlet.Lead(free));
        else MoveAndChangeState(free?.Position ?? GoalOf(team) with { Y = DefaultY }, AllowSprint);
    }

    /// <summary>Nothing can be done there, so the cell loses some of its score for a while.</summary>
    private void Hold(Region next, AbstractController controller)
    {
        next.AddOffset(HeldOffset, HeldClears);
        if (!controller.IsMoving) return;
        controller.StopCharacter(stopNav: true, force: false);
        _gotNextRegion = false;
    }

    /// <summary>An opponent in his own cell only counts if he is in the way.</summary>
    private bool EnemyStandsIn(Region here, Team team)
    {
        if (!here.IsValid || !_regions!.CheckFlag(here.Index, RegionFlags.ENEMYON_FLAG)) return false;
        if (Scene.OtherTeam(team) is not { } others) return true;
        foreach (var enemy in others.Players)
        {
            if (enemy is { Type: not FieldObjectType.Goalkeeper } && here.Equals(_regions.WorldPosToRegion(enemy.Position)))
            {
                return Facing(enemy.Position) >= EnemyView;
            }
        }
        return true;
    }

    /// <summary>Whether an opponent is directly in front of him, in the path of the ball.</summary>
    private bool IsBlocked(Region here, Region next) =>
        _regions!.Trajectory(here, next, _line) > 0 && _regions.CheckFlag(_line[0].Index, RegionFlags.ENEMYON_FLAG);

    /// <param name="turns">Whether he is facing away from the goal and has to turn first; he may still pass in the meantime.</param>
    private bool TryShoot(Region here, Region next, Team team, GameSettings allowed, bool enemyAhead, out bool turns)
    {
        turns = false;
        if (!allowed.AllowShooting || Controller is not { CanShoot: true } || !IsInGoalRange(next, team.FieldSide)) return false;
        if (enemyAhead || !_regions!.IsAwayGoal(team, next)) return false;
        if (IsBlocked(here, next)) return false;
        float beyond = _regions.RegionFactory!.RegionWidth * (team.FieldSide == FieldSide.Left ? 1 : -1);
        var target = _regions.RegionToWorldPos(next) with { Y = DefaultY } + new Vector3(beyond, 0, 0);
        turns = Facing(target) < ShotView;
        if (turns)
        {
            MoveAndChangeState(target, AllowSprint);
            return false;
        }
        ShootAt(target + new Vector3(0, 0, Chance.Range(-ShotScatter, ShotScatter)), ShotPower);
        return true;
    }

    private SoccerPlayer? FindShortPass(Region here, Region next, Team team, GameSettings allowed)
    {
        if (!allowed.AllowShortPass || Controller is not { CanPass: true } || !_regions!.CheckFlag(next.Index, RegionFlags.TEAMON_FLAG)) return null;
        if (allowed.UseShortPassMaxRange && !(IsShort(next.X - here.X) && IsShort(next.Y - here.Y))) return null;
        if (Facing(_regions.RegionToWorldPos(next) with { Y = DefaultY }) < ShortPassView) return null;
        foreach (var mate in team.Players)
        {
            if (mate is { Type: not FieldObjectType.Goalkeeper, Controller.IsMoving: false } && !ReferenceEquals(mate, this)
                && next.Equals(_regions.WorldPosToRegion(mate.Position))) return mate;
        }
        return null;

        bool IsShort(int cells) => Math.Abs(cells) > allowed.ShortPassMinRange && Math.Abs(cells) < allowed.ShortPassMaxRange;
    }

    /// <summary>From time to time, a player who is close enough goes for the ball, whatever his target cell is.</summary>
    private bool TryTackle(Ball ball, Team team, GameSettings allowed)
    {
        if (!allowed.AllowTackle || Controller is not { CanTackle: true }) return false;
        if (ball.Owner is not SoccerPlayer owner || HoldsInHands(owner) || owner.ParentTeam == team || !owner.CanBeTackled) return false;
        if (Chance.Range(0, 100) <= TackleChance || GroundDistance(Position, ball.Position) >= Scene.RegionFactory!.TackleSafeDistance) return false;
        // Where the ball will be when the tackle makes contact.
        var meeting = (ball.Position + owner.RunsOn(_tackleAnimTime)) with { Y = DefaultY };
        if (Facing(meeting) < TackleView)
        {
            MoveAndChangeState(meeting, AllowSprint);
            return true;
        }
        Controller.LookAt(meeting);
        ShouldBeTackling = true;
        _tackleTarget = owner;
        TacklePlayer(slide: false);
        return true;
    }
}
