/*
 * Steers the players of one team that no human controls. `Tick` runs each player every frame, but
 * decides only about every 0.2 seconds: `Carry` handles a team-mate on the ball, `ChooseChasers`
 * sorts the free players into `_near`, and each of them then gets `Chase`, `CoverFor` or
 * `KeepPlace` by his rank there. `_carryTime` and `_presser` last from one decision to the next
 * and hold back hasty passes and changes of chaser. `Setup` has to supply the team before anything
 * else is called.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// A simple AI for the sparring partners: one player goes for the ball, another covers him, the others hold positions between defence and
/// attack. The player on the ball runs at the goal, passes before he is caught and shoots when he is close.
/// </summary>
public sealed class SparringAI : TeamAIBase
{
    private const float ThinkEvery = 0.2f, ShootingRange = 62, Pressure = 9, Patience = 3.5f, KeeperPause = 1.4f, Step = 14, LeastPass = 14, LongestPass = 70, Arrived = 3, WorthARun = 7, InsidePost = 9;
    private const float Cover = 11, Crowd = 17, SeesMate = 0.3f, Daring = 0.3f, Persistence = 4;

    private readonly List<(float Distance, SoccerPlayer Player)> _near = [];
    private Team _team = null!;
    private SoccerPlayer? _presser;
    private float _thinkTimer, _carryTime;

    private static Ball? Ball => Ball.Instance;
    private static Stadium? Stadium => Stadium.Instance;
    private Team? Others => TeamGame.Instance?.OtherTeam(_team);

    public override void Setup(Team team) => _team = team;

    public override void SetupPlayers()
    {
        foreach (var player in _team.Players) player?.Setup();
    }

    public override void Tick(float dt)
    {
        for (int i = 0; i < _team.PlayerCount; i++) _team.GetPlayer(i)?.Tick(dt);
        // Counts for the team, not for one player, and falls to 0 as soon as the ball is loose or
        // with the opponents.
        _carryTime = Ball?.Owner?.ParentTeam == _team ? _carryTime + dt : 0;
        _thinkTimer -= dt;
        if (_thinkTimer > 0 || Ball is not { } ball || Stadium == null) return;
        // Adding instead of resetting carries the overshoot along: at -0.05 the next decision
        // comes after 0.15 seconds.
        _thinkTimer += ThinkEvery;

        if (ball.Owner is SoccerPlayer carrier && carrier.ParentTeam == _team) Carry(carrier);
        // Read after `Carry`, which may pass or shoot, so that the others respond to what it
        // leaves behind.
        bool isOurs = _team.HasBall;
        ChooseChasers(ball);
        for (int i = 0; i < _near.Count; i++)
        {
            var player = _near[i].Player;
            if (i == 0 && (ball.Owner is null || !isOurs)) Chase(player, ball);
            else if (i == 1 && !isOurs) CoverFor(player, ball);
            else KeepPlace(player, ball, isOurs);
        }
    }

    /// <summary>All players free to move, nearest to the ball first.</summary>
    private void ChooseChasers(Ball ball)
    {
        _near.Clear();
        foreach (var player in _team.Players)
        {
            // Whoever is skipped here gets no orders from the loop in `Tick`: keepers, the human's
            // player, locked players and the one on the ball.
            if (player is null or { Type: FieldObjectType.Goalkeeper } or { IsPlayerControlled: true } or { IsLocked: true } or { HasBall: true }) continue;
            // A loose ball on the move is judged by where it is going, so the player best placed
            // to receive it comes first.
            _near.Add((Vector3.DistanceSquared(player.Position, ball.Owner == null && ball.IsMoving ? ball.Target : ball.Position), player));
        }
        _near.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        // A player already chasing the ball keeps chasing it, so that they do not take turns.
        for (int i = 1; i < _near.Count; i++)
        {
            // The distances are squared, so a factor of 4 means twice as far. With the nearest
            // player 10 away (100), the old chaser stays in front at 19 (361) but loses his place
            // at 21 (441).
            if (ReferenceEquals(_near[i].Player, _presser) && _near[i].Distance < _near[0].Distance * Persistence) (_near[0], _near[i]) = (_near[i], _near[0]);
        }
        _presser = _near.Count > 0 ? _near[0].Player : null;
    }

    private static void Chase(SoccerPlayer player, Ball ball)
    {
        if (ball.Owner is SoccerPlayer carrier)
        {
            if (carrier.Type == FieldObjectType.Goalkeeper) player.StopMovement(force: false);
            else if (CanSlideAt(player, ball) && Chance.Value < Daring) player.TacklePlayer(slide: true);
            else player.SetFocusTarget(carrier, indicators: false);
            return;
        }
        player.ClearFocus();
        player.MovePlayerTo(ball.IsBallMovingToTarget() && !ball.CanBeFocused ? ball.Target : ball.Position, allowSprint: true);
    }

    /// <summary>He is running at the ball, and it is within the reach of a slide.</summary>
    private static bool CanSlideAt(SoccerPlayer player, Ball ball)
    {
        var way = (ball.Position - player.Position) with { Y = 0 };
        float distance = way.Length(), reach = player.SlideReach.Distance;
        // The slide needs a distance between 60 and 100 percent of the reach, such as 6 to 10 for
        // a reach of 10, and the ball within about 26 degrees of straight ahead.
        return player.Controller is { IsMoving: true, CanTackle: true } && distance > reach * 0.6f && distance < reach && Vector3.Dot(player.Object.Forward, way) > 0.9f * distance;
    }

    /// <summary>Stands between ball and goal in case the first player is beaten.</summary>
    private void CoverFor(SoccerPlayer player, Ball ball)
    {
        player.ClearFocus();
        var home = (Stadium!.Branka(_team.FieldSide).BrankarSpot - ball.Position) with { Y = 0 };
        // With the goal 44 away the factor is 11 / 44, a quarter of the way, so he stands 11 from
        // the ball. The outer limit of 1 keeps him from going past the goal spot, the inner one
        // avoids a division by zero.
        GoTo(player, ball.Position + home * Math.Min(1, Cover / Math.Max(1, home.Length())), ball);
    }

    private void KeepPlace(SoccerPlayer player, Ball ball, bool isOurs)
    {
        player.ClearFocus();
        // A pass is on its way to him, and a new order would pull him off its path.
        if (player.IsPasee) return;
        // 0 is the defensive formation and 1 the attacking one. A ball on the halfway line gives
        // 0.62 in possession and 0.42 without; halfway into the opponents' half adds 0.3 to
        // either.
        float half = PitchSize.GoalLine, progress = Math.Clamp(0.5f + ball.Position.X / half * Ahead * 0.6f + (isOurs ? 0.12f : -0.08f), 0, 1);
        var place = Vector3.Lerp(player.DefenseFormationPosition, player.OffenseFormationPosition, progress);
        place.Z = Geometry.Lerp(place.Z, ball.Position.Z, isOurs ? 0.12f : 0.3f);
        // Both teams give the player on the ball some room.
        var fromBall = (place - ball.Position) with { Y = 0 };
        float distance = fromBall.Length();
        // Moves the place straight out to 17 from the ball; 0 is left out because it has no
        // direction and would divide by zero.
        if (distance is > 0 and < Crowd) place = ball.Position + fromBall * (Crowd / distance);
        GoTo(player, place, ball);
    }

    private static void GoTo(SoccerPlayer player, Vector3 place, Ball ball)
    {
        if (player.Controller is not { } controller) return;
        // Once he has stopped, he only moves again if it is worth the run.
        float away = Vector3.Distance(player.Position, place);
        // Two thresholds stop him from twitching: at 5 from his place a running player keeps
        // going, while a standing one stays put until he is more than 7 away.
        if (away > (controller.IsMoving ? Arrived : WorthARun)) player.MovePlayerTo(place, allowSprint: false);
        else if (!controller.IsMoving && !Sees(player, ball.Position)) controller.LookAt(ball.Position);
    }

    /// <summary>Only turns his head towards things that are nearly in front of him.</summary>
    private static bool Sees(SoccerPlayer player, Vector3 point)
    {
        var way = (point - player.Position) with { Y = 0 };
        return Vector3.Dot(player.Object.Forward, way) > 0.6f * way.Length();
    }

    /// <summary>1 if the team plays towards positive x.</summary>
    private float Ahead => _team.FieldSide == FieldSide.Left ? 1 : -1;

    // ---- With the ball ---------------------------------------------------------------------------------------------

    private void Carry(SoccerPlayer carrier)
    {
        if (carrier.IsPlayerControlled || carrier.IsLocked || Others is not { } others) return;
        if (carrier.Type == FieldObjectType.Goalkeeper)
        {
            if (_carryTime > KeeperPause) Release(carrier, others);
            return;
        }
        var goal = Stadium!.Branka(others.FieldSide).BrankarSpot;
        var way = (goal - carrier.Position) with { Y = 0 };
        float distance = way.Length();
        // He shoots from less than 62 away, if the goal lies within about 44 degrees of the
        // pitch's long axis and 53 degrees of where he faces.
        if (distance < ShootingRange && MathF.Abs(way.Z) < distance * 0.7f && Vector3.Dot(carrier.Object.Forward, way / distance) > 0.6f)
        {
            carrier.ShootBall(Stadium.Side(others.FieldSide).GoalShootPoint.WorldPosition with { Z = Chance.Range(-InsidePost, InsidePost) }, Chance.Range(0.5f, 0.9f));
            return;
        }
        // The search starts 3 in front of him, which favours opponents in his path, but the
        // pressure is measured from the player himself.
        bool isPressed = others.GetClosestPlayer(carrier.Position + carrier.Object.Forward * 3, null, includeGoalkeeper: false) is { } enemy
            && Vector3.Distance(enemy.Position, carrier.Position) < Pressure;
        // Occasionally he notices too late.
        if ((isPressed ? Chance.Value < SeesMate : _carryTime > Patience) && FindMate(carrier, others) is { } mate)
        {
            _carryTime = 0;
            carrier.PassBall(mate, overridePassPosition: false, default);
            return;
        }
        carrier.MovePlayerTo(carrier.Position + Vector3.Normalize(way) * Step, allowSprint: false);
    }

    private void Release(SoccerPlayer keeper, Team others)
    {
        // `_carryTime` is left alone here, so the keeper tries again at the next decision.
        if (keeper.Controller is not { CanPass: true }) return;
        _carryTime = 0;
        if (FindMate(keeper, others) is { } mate) keeper.PassBall(mate, overridePassPosition: false, default);
        else keeper.ShootBall(new(-20 * Ahead, 0, Chance.Range(-30f, 30)), fromGround: false);
    }

    private SoccerPlayer? FindMate(SoccerPlayer carrier, Team others)
    {
        SoccerPlayer? best = null;
        float most = 0.1f;
        foreach (var mate in _team.Players)
        {
            if (mate is null || mate == carrier || mate.Type == FieldObjectType.Goalkeeper || mate.IsLocked) continue;
            var way = mate.Position - carrier.Position;
            float distance = way.Length();
            if (distance is < LeastPass or > LongestPass) continue;
            float space = others.GetClosestPlayer(mate.Position, null, includeGoalkeeper: false) is { } guard ? Vector3.Distance(guard.Position, mate.Position) : 30;
            // Space counts up to 1 at 20 or more, and ground gained up to 1 at 70. A free mate 35
            // ahead scores 1.5 plus luck, or 0.7 if the path is blocked; a backward pass loses
            // points in the same way. Anything not above 0.1 is refused.
            float worth = Math.Min(space, 20) / 20 + way.X * Ahead / LongestPass + Chance.Range(0, 0.25f) - (IsBlocked(carrier.Position, mate.Position, others) ? 0.8f : 0);
            if (worth > most) (best, most) = (mate, worth);
        }
        return best;
    }

    private static bool IsBlocked(Vector3 from, Vector3 to, Team others)
    {
        var way = to - from;
        float length = way.Length();
        foreach (var player in others.Players)
        {
            if (player is null) continue;
            float along = Vector3.Dot(player.Position - from, way) / length;
            // `along` is how far down the pass the opponent stands. On a pass of 30, one at 10 and
            // 3 to the side blocks it, while one at 28 is too near the receiver to count. The
            // length can't be zero, as `FindMate` drops mates closer than 14.
            if (along > 3 && along < length - 3 && Vector3.Distance(player.Position, from + way * (along / length)) < 4) return true;
        }
        return false;
    }
}
