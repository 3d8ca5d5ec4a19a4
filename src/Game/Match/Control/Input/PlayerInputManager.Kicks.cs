/*
 * Plays passes and shots for the controlled player, and sends him after the ball or its owner when
 * he lacks it. PassToBest asks FindReceiver for a team-mate ahead and otherwise leaves the choice
 * to PassWrapper, which plays towards a point. ShootBall passes a swipe on with its direction, or
 * has ShotTarget work out where a shot by button goes. When the controller isn't ready, PassToBest
 * and ShootBall only fill the queue fields and return; once they do play, each clears the other's
 * queue flag, so that an older shot doesn't follow a pass or the reverse.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Passing, shooting and chasing. A kick that can't be played yet waits until it can.
public sealed partial class PlayerInputManager
{
    private const float MinPassDistance = 4, MaxPassDistance = 60, LongPass = 50, LongPassLead = 0.75f, BlindPass = 30, OwnFeet = 5;
    private const float FacingMates = 0.6f, NoGoalDistance = 30;

    // ---- Passing ---------------------------------------------------------------------------------------------------

    /// <summary>Passes to the nearest team-mate ahead, into his run at the goal.</summary>
    private void PassToBest(float power)
    {
        if (CurrentController is not { } controller || Footballer is not { HasBall: true } passer) return;
        // The power is kept with the queued pass, as _chargedPower may be overwritten by another
        // press before it is played.
        if (!controller.CanPass)
        {
            (_passQueued, _queuedPassIsSwipe, _queuedPassPower) = (true, false, power);
            return;
        }
        _shotQueued = false;
        passer.SetShotPower(power);
        Vector3 from = passer.Position, look = controller.LookDirection;
        // Such a keeper skips the search for a receiver and plays to whoever PassWrapper finds
        // near the point ahead.
        bool isKeeper = passer is { Type: FieldObjectType.Goalkeeper, Generation: PlayerGeneration.Second };
        if (!isKeeper && passer.ParentTeam is { } team && FindReceiver(team, passer, look, out var target) is { } mate)
        {
            passer.PassBall(mate, overridePassPosition: true, target);
            return;
        }
        PassWrapper(from + look * BlindPass, isSwipe: false);
    }

    /// <summary>
    /// Compares the distances of the pass points, not of the team-mates themselves. The target
    /// belongs to the returned player and means nothing when the result is null.
    /// </summary>
    private SoccerPlayer? FindReceiver(Team team, SoccerPlayer passer, Vector3 look, out Vector3 target)
    {
        target = default;
        // Without an opposing goal this is null, and FindPassPoint then gives the team-mates' own
        // positions.
        Vector3? goal = OtherTeam(team)?.Branka is { } branka ? branka.BrankarSpot with { Y = CurrentController!.DefaultY } : null;
        SoccerPlayer? best = null;
        float nearest = MaxPassDistance * MaxPassDistance;
        foreach (var mate in team.Players)
        {
            // A dot product of zero or less means level with the passer or behind him.
            if (mate is null || mate == passer || Vector3.Dot(mate.Position - passer.Position, look) <= 0) continue;
            if (!FindPassPoint(mate, passer.Position, look, goal, out var point)) continue;
            float distance = Vector3.DistanceSquared(point, passer.Position);
            // Works with squares to spare the roots. A point 3 away fails (9 against 16); of
            // points 20 and 12 away the second wins, as 144 is below 400. Exactly 4 or 60 is out
            // too.
            if (distance <= MinPassDistance * MinPassDistance || distance >= nearest) continue;
            (best, nearest, target) = (mate, distance, point);
        }
        return best;
    }

    /// <summary>Whoever stands gets the ball where the passer's line crosses his way to the goal.</summary>
    private static bool FindPassPoint(SoccerPlayer mate, Vector3 from, Vector3 look, Vector3? goal, out Vector3 point)
    {
        point = mate.Position;
        // A team-mate on the move, or any when no goal is known, gets the ball where he is now.
        if (goal is not { } spot || mate.Controller is { IsMoving: true }) return true;
        // Where the two lines yield no crossing there is no point to pass to, and the caller skips
        // this team-mate.
        if (!FootballMath.LineLineIntersection(out var crossing, from, look, point, spot - point)) return false;
        var way = crossing - from;
        float distance = way.Length();
        // The longer the pass, the shorter of the crossing it falls: at 4 it goes all the way, at
        // 27 it is cut to 0.875 (about 23.6), at 50 to 0.75 (37.5).
        point = from + way * Geometry.Lerp(1, LongPassLead, Geometry.InverseLerp(MinPassDistance, LongPass, distance));
        return true;
    }

    /// <summary>Passes towards a point: to whoever stands nearest to it, else to the point itself.</summary>
    private void PassWrapper(Vector3 passPoint, bool isSwipe)
    {
        if (CurrentController is not { } controller || Footballer is not { HasBall: true } passer) return;
        bool isKeeper = passer.Type == FieldObjectType.Goalkeeper;
        // A goalkeeper is considered as receiver only when a goalkeeper himself passes by swipe.
        var receiver = passer.ParentTeam?.GetClosestPlayer(passPoint, null, includeGoalkeeper: isSwipe && isKeeper);
        if (receiver is not null && receiver != passer)
        {
            passer.PassBall(receiver, overridePassPosition: true, passPoint);
            return;
        }
        if (isSwipe && Vector3.DistanceSquared(passPoint, passer.Position) < OwnFeet)
        {
            // A swipe that ends at his own feet gives no direction. A field player then uses the
            // way he looks, a keeper the way up the pitch from his side, which is towards negative
            // X from the right.
            var ahead = !isKeeper ? controller.LookDirection : passer.ParentTeam is { FieldSide: FieldSide.Right } ? -Vector3.UnitX : Vector3.UnitX;
            passPoint = (passer.Position + ahead * LongPass) with { Y = controller.DefaultY };
        }
        passer.PassBall(passPoint);
    }

    /// <summary>Passes to the nearest team-mate whom he sees.</summary>
    public void PassToNearest()
    {
        if (CurrentController is not { CanPass: true } || Footballer is not { HasBall: true, ParentTeam: { } team } passer) return;
        SoccerPlayer? nearest = null;
        // Starts at infinity, so unlike FindReceiver this has no longest pass.
        float least = float.PositiveInfinity;
        foreach (var mate in team.Players)
        {
            if (mate is null || mate == passer) continue;
            var way = mate.Position - passer.Position;
            float distance = way.LengthSquared();
            // Zero distance must be ruled out before the division. A cosine of 0.6 lets through
            // team-mates within about 53 degrees of where he faces.
            if (distance >= least || distance == 0 || Vector3.Dot(way / MathF.Sqrt(distance), passer.Object.Forward) < FacingMates) continue;
            (nearest, least) = (mate, distance);
        }
        if (nearest is not null) passer.PassBall(nearest, overridePassPosition: false, default);
    }

    // ---- Shooting --------------------------------------------------------------------------------------------------

    private void ShootBall(bool isOneTouch, float shotPower, bool swipe, Vector3 swipeDir, float refDistanceMag)
    {
        if (CurrentController is not { } controller || _ball == null || Footballer is not { } shooter || !CanPressShootButton || !HasBall) return;
        // All that the shot needs is stored, since the gesture or charge behind it may be gone
        // when it is played.
        if (!controller.CanShoot)
        {
            (_shotQueued, _queuedShotIsSwipe, _queuedShotPower, _queuedSwipeDir, _queuedRefDistanceMag) = (true, swipe, shotPower, swipeDir, refDistanceMag);
            return;
        }
        _passQueued = false;
        if (swipe)
        {
            // A swipe's power is limited here; that of a button shot was already settled in
            // ShootButtonUp.
            shooter.SwipeShootBall(swipeDir, 0, Math.Clamp(shotPower, 0, ShootMaxPower), refDistanceMag);
            return;
        }
        shooter.SetShotPower(shotPower);
        shooter.ShootBall(ShotTarget(shooter, controller.LookDirection, isOneTouch));
    }

    /// <summary>
    /// Aims at the keeper himself in a set piece, otherwise along the look direction, as far as the
    /// goal is away.
    /// </summary>
    private Vector3 ShotTarget(SoccerPlayer shooter, Vector3 look, bool isOneTouch)
    {
        var keeper = KeeperInTheWay(shooter);
        float height = _ball!.Movement.DefaultY;
        bool isSetPiece = Match?.State is GameState.PenaltyAttacking or GameState.Corner or GameState.FreeKick or GameState.BrankarKickIn
            || Practice is { Mode: PratciseGameMode.PenaltyAttacking };
        if (isSetPiece && keeper is not null) return keeper.Position with { Y = height };

        // The keeper's position stands for the goal; without a keeper the goal's own spot does,
        // and without either NoGoalDistance sets the length.
        var goal = keeper?.Position ?? GoalSpot(shooter);
        float distance = _ball.Movement.ClampMultDistance(goal is { } known ? Vector3.Distance(known, shooter.Position) : NoGoalDistance);
        // A ball struck as it comes goes at the goal, as long as he does not have it behind him.
        if (isOneTouch && goal is { } spot)
        {
            var way = Vector3.Normalize(spot with { Y = height } - shooter.Position);
            // Zero or more means the goal is at most 90 degrees off his look; beyond that he
            // shoots where he looks.
            if (Vector3.Dot(way, look) >= 0) look = way;
        }
        return (shooter.Position + look * distance) with { Y = height };
    }

    /// <summary>
    /// Penalty practice is played at the right goal, so the keeper comes from there and not from an
    /// opposing team.
    /// </summary>
    private SoccerPlayer? KeeperInTheWay(SoccerPlayer shooter) =>
        Practice is { Mode: PratciseGameMode.PenaltyAttacking } ? Stadium.Instance?.Branka(FieldSide.Right).Brankar : OtherTeam(shooter.ParentTeam)?.Brankar;

    private Vector3? GoalSpot(SoccerPlayer shooter)
    {
        // The side set by a practice goes before that of the opposing team. With neither there is
        // no goal to aim at.
        if (Stadium.Instance is not { } stadium || (Practice?.CornerSides?.Side ?? OtherTeam(shooter.ParentTeam)?.FieldSide) is not { } side) return null;
        return stadium.Branka(side).BrankarSpot;
    }

    private static void KickOut(SoccerPlayer? keeper, float power)
    {
        // The power has to be set before the kick that uses it. Without a keeper nothing happens.
        keeper?.SetShotPower(power);
        keeper?.BrankarKickinShootBall();
    }

    // ---- Without the ball ------------------------------------------------------------------------------------------

    /// <summary>Runs after the ball, or after the opponent who has it. Says whether there was a reason to.</summary>
    private bool Chase()
    {
        // DragGesture keeps the answer: once true, the touch counts as a chase and its end is no
        // longer read as a tap or swipe.
        if (_ball == null) return false;
        if (_ball.HasOwner)
        {
            if (BallIsSafe || Match?.State == GameState.Corner) return false;
            TacklePlayer();
            return true;
        }
        // A loose ball that can't be focused is left alone only while it rolls; once it lies still
        // he goes for it.
        if (!_ball.CanBeFocused && _ball.IsMoving) return false;
        FocusBall();
        return true;
    }

    private void TacklePlayer()
    {
        // Returns before ForgetQueued, so a tackle that can't be made leaves waiting kicks as they
        // are.
        if (!CanTackle || _ball!.Owner is not { CanBeFocused: true } owner) return;
        ForgetQueued();
        Footballer?.SetFocusTarget(owner, indicators: true);
    }

    private void FocusBall()
    {
        ForgetQueued();
        Footballer?.SetFocusTarget(_ball, indicators: true);
    }
}
