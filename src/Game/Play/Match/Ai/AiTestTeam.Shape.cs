using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// How far up the pitch the team is, and where its lines are.
public sealed partial class AiTestTeam
{
    private const float EndOfNowhere = 200, FreeAcross = 80;
    // While the other goalkeeper takes a goal kick, the team is three quarters of the way up the pitch.
    private const float AtGoalKick = 0.75f;
    /// <summary>How much farther up it defends in the last minute if it must score, so that it wins the ball sooner and has more players in front of the goal then.</summary>
    private const float HurriesUp = 40;

    private float _formationMinX, _formationMaxX, _minAllowedX, _lastEnemyDefenderX;

    /// <summary>0 at the end of the formation with the smaller x, 1 at the other end.</summary>
    public float GetLerpPosition { get; private set; }
    /// <summary>The same for the defenders, who don't move up as far to press the user.</summary>
    internal float BackLineLerp { get; private set; }
    /// <summary>
    /// The opponents' last line. No player runs beyond it while the ball is behind it. A defender who has dropped back to cover a forward
    /// doesn't count: otherwise, each would push the other towards the goal.
    /// </summary>
    public float LastEnemyDefenderX => _lastEnemyDefenderX;

    private void ResetFormationX()
    {
        _minAllowedX = Stadium.Instance?.Branka(_team.FieldSide).BrankarSpot.X ?? (IsLeft ? -95 : 95);
        (_formationMinX, _formationMaxX) = (float.MaxValue, float.MinValue);
        foreach (var mind in _players)
        {
            mind.ParentPlayerAi.AttackSpot = mind.ParentPlayer.OffenseFormationPosition;
            if (mind.Type == FieldObjectType.Goalkeeper) continue;
            float defends = mind.ParentPlayer.DefenseFormationPosition.X, attacks = mind.ParentPlayer.OffenseFormationPosition.X;
            _formationMinX = Math.Min(_formationMinX, IsLeft ? defends : attacks);
            _formationMaxX = Math.Max(_formationMaxX, IsLeft ? attacks : defends);
        }
        GetLerpPosition = IsLeft ? 0 : 1;
    }

    private void UpdateLerpPosition()
    {
        if (Ball is not { } ball) return;
        float x = PlayAt(ball).X, inside = Math.Clamp(x, _formationMinX, _formationMaxX);
        var (isKickIn, wasKickIn) = (Scene.IsKickIn, Scene.WasGK_KickIn);
        if (ball.Owner is { Type: FieldObjectType.Goalkeeper } keeper && (keeper.BallInHands || isKickIn || wasKickIn))
        {
            bool isTheirKick = (isKickIn || wasKickIn) && keeper.ParentTeam != _team;
            GetLerpPosition = !isTheirKick ? 0.5f : IsLeft ? AtGoalKick : 1 - AtGoalKick;
        }
        else if (wasKickIn && ball is { HasOwner: false, PreviousOwner.Type: FieldObjectType.Goalkeeper, CanBeFocused: false })
        {
            GetLerpPosition = Geometry.InverseLerp(_formationMinX, _formationMaxX, Math.Clamp(ball.Target.X, _formationMinX, _formationMaxX));
        }
        else if (HasBall)
        {
            GetLerpPosition = AttackingLerp(ball, inside);
        }
        else
        {
            GetLerpPosition = Defending(DefendsFrom(ball, isBackLine: false));
            BackLineLerp = Defending(DefendsFrom(ball, isBackLine: true));
            return;
        }
        BackLineLerp = GetLerpPosition;

        float Defending(float from) => from < 0 ? Geometry.InverseLerp(_formationMinX, 0, from) : Geometry.InverseLerp(0, _formationMaxX, from);
    }

    /// <summary>Where the ball is, or where the opponents' pass will land, so that the defence drops while it is in the air.</summary>
    internal Vector3 PlayAt(Ball ball) => !HasBall && ball is { HasOwner: false, IsPassed: true, CanBeFocused: false } ? ball.Target : ball.Position;

    /// <summary>For which place of the ball the team is in position while the opponents have it.</summary>
    internal float DefendsFrom(Ball ball, bool isBackLine)
    {
        float x = PlayAt(ball).X, ahead = IsLeft ? 1 : -1;
        return x + ahead * (HurriesUp * Urgency + PressesBy(x * ahead) * (isBackLine ? LineFollows : 1));
    }

    /// <summary>How much of that the defenders follow. If they came all the way, the user's forwards would wait behind them.</summary>
    private const float LineFollows = 0.35f;
    /// <summary>How far in its own half the ball has to be for the team to defend as deep as usual.</summary>
    private const float PressesUntil = 40;

    /// <summary>
    /// How much farther up than usual midfielders and attackers defend. Against the user, they do so until they are ahead, but not right after a kick-off. In their own half,
    /// they still get behind the ball.
    /// </summary>
    private float PressesBy(float ball)
    {
        if (Others!._team is not { IsPlayerControlled: true } user || Scene.IsBehind(user) || HasJustBegun) return 0;
        float most = Scene.Rules.OpponentsPressBy * Geometry.InverseLerp(-PressesUntil, 0, ball);
        return ball < 0 ? Math.Min(most, -ball - 1) : most;
    }

    /// <summary>The player on the ball sets how far up the team is, by where he is within his own range.</summary>
    private float AttackingLerp(Ball ball, float inside)
    {
        if (ball.Holder is not AiTestPlayer player) return Geometry.InverseLerp(_formationMinX, _formationMaxX, inside);
        float home = player.DefaultFormationPosition.X, at = player.Position.X;
        bool isBehind = IsLeft ? at < home : at > home;
        float share = isBehind
            ? 0.5f * Geometry.InverseLerp(player.DefenseFormationPosition.X, home, inside)
            : 0.5f + 0.5f * Geometry.InverseLerp(home, player.AttackSpot.X, inside);
        float ahead = Geometry.InverseLerp(_formationMinX, _formationMaxX, inside);
        // A forward who has dropped back for the ball takes the others along when he turns.
        share = Math.Min(1, Math.Max(share, IsLeft ? ahead : 1 - ahead) + (WaitsForUser ? 0 : Skill.RunsAhead));
        return IsLeft ? share : 1 - share;
    }

    /// <summary>
    /// Whether the others only move up with the user, and not ahead of him. Otherwise, he would always find someone free in front of the goal. After a kick-off, when everybody
    /// still stands in his way, they run ahead.
    /// </summary>
    private bool WaitsForUser => _team.IsPlayerControlled && Others is not { HasJustBegun: true };

    private void EnemyPlayersClampX()
    {
        bool isLeft = Others!.IsLeft;
        _lastEnemyDefenderX = isLeft ? EndOfNowhere : -EndOfNowhere;
        foreach (var enemy in Others._players)
        {
            if (enemy.Type == FieldObjectType.Goalkeeper) continue;
            float x = enemy.ParentPlayerAi.LineX;
            _lastEnemyDefenderX = isLeft ? Math.Min(_lastEnemyDefenderX, x) : Math.Max(_lastEnemyDefenderX, x);
        }
        _lastEnemyDefenderX = isLeft
            ? Math.Clamp(_lastEnemyDefenderX, _formationMinX, _minAllowedX)
            : Math.Clamp(_lastEnemyDefenderX, _minAllowedX, _formationMaxX);
    }

    /// <summary>How far ahead of his position a player stands while a team-mate has the ball.</summary>
    public float GetLerpRolePosition(AiTestPlayer me)
    {
        if (!IsAttacking || Ball?.Holder is not SoccerPlayer owner || owner == me) return 0;
        bool isWide = IsWide(me), ownerIsWide = IsWide(owner);
        return (owner.PositionType, me.PositionType) switch
        {
            (TeamPositionType.Defender, TeamPositionType.Defender) => isWide ? DefenderOffsetBase : 0,
            (TeamPositionType.Defender, TeamPositionType.Midfielder) => isWide && ownerIsWide ? MidfielderOffsetBase : 0,
            (TeamPositionType.Defender or TeamPositionType.Midfielder, TeamPositionType.Attacker) => ownerIsWide ? AttackerOffsetBase : 0,
            (TeamPositionType.Midfielder or TeamPositionType.Attacker, TeamPositionType.Midfielder) => isWide ? MidfielderOffsetBase : 0,
            (TeamPositionType.Attacker, TeamPositionType.Attacker) => AttackerOffsetBase,
            _ => 0,
        };
    }

    private static bool IsWide(SoccerPlayer player) => player.SideType is TeamPositionSide.Left or TeamPositionSide.Right;

    /// <summary>How much farther everyone shifts towards a ball that is at the touchline than towards one in the middle.</summary>
    private const float ShiftsToWing = 0.15f;

    /// <summary>How far the players shift towards the ball's side while the opponents have it, as a fraction of the distance. That leaves the winger on the far side free.</summary>
    internal float ShiftTo(Vector3 play) => Skill.ShiftToBall + ShiftsToWing * Math.Min(1, MathF.Abs(play.Z) / PitchSize.TouchLine);

    /// <summary>Defenders close the middle while the opponent on the ball is there.</summary>
    public float GetOffsetZ(float targetPosZ, TeamPositionType playerPosType)
    {
        if (Ball?.Owner is not { } owner || HasBall || playerPosType != TeamPositionType.Defender) return 0;
        if (Vector3.DistanceSquared(owner.Position, BrankaPosition) >= FreeAcross * FreeAcross) return 0;
        float inwards = Geometry.Lerp(MathF.Abs(targetPosZ) / 3, 0, MathF.Abs(owner.Position.Z) / TurtleThreshold);
        return targetPosZ > 0 ? -inwards : inwards;
    }
}
