/*
 * Decides what a finished gesture does: a dive, a throw-in, a corner, a kick-in, or in open play a
 * swipe or a tap. Interpret sends a ray through the point where the finger ended and takes the
 * first case that fits the moment. Touches and MeetsWall turn that ray into a point on the ground
 * or on an upright plane, and YawTo turns the point into an angle for the aiming arrow. _gesture
 * must be finished before, since its start, end and travel are read here. Passes and shots that
 * have to wait go into the same queue fields that the buttons use.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

// What a finished gesture means: that depends on the moment and on who has the ball.
public sealed partial class PlayerInputManager
{
    private const float ThrowMin = 10, ThrowMax = 67, CornerMin = 20, CornerMax = 120, CornerFlattest = 5, ThrowElevation = 25, KickOutMax = 80, KickOutArea = 85;
    private const float NearMate = 5, FullOneTouchPass = 70, HardestOneTouchPass = 0.8f, LongestRay = 1000;
    private const int ExactPassLevel = 5;
    private const float ExactPassPower = 20f / 27;

    private void Interpret(Vector2 at)
    {
        if (View is not { } camera) return;
        var ray = camera.ScreenToRay(at);
        // The order matters: set pieces come first, so that a swipe or tap during one is not read
        // as open play.
        if (IsPenaltyDefend) Dive(ray);
        else if (CanThrowIn) ThrowIn(ray);
        else if (IsCorner) TakeCorner(ray);
        else if (IsKickIn) TakeKickIn(ray);
        else if (_gesture.IsSwipe) Swipe();
        else Tap(ray);
    }

    /// <summary>Where a line of sight meets the ground.</summary>
    private static bool Touches((Vector3 From, Vector3 Direction) ray, out Vector3 point)
    {
        // Only the pitch layer is asked, so players in the line of sight don't stop the ray. When
        // it hits nothing within LongestRay the point must not be used.
        bool hits = PhysicsWorld.Ray(ray.From, ray.Direction, LongestRay, out var hit, Layers.Mask(Layers.Pitch));
        point = hit.Point;
        return hits;
    }

    /// <summary>
    /// Measured from the middle of the pitch at zero; a point exactly on a line is already out.
    /// </summary>
    private static bool IsOnPitch(Vector3 point) => MathF.Abs(point.X) < PitchSize.Length / 2 && MathF.Abs(point.Z) < PitchSize.Width / 2;

    // ---- Set pieces ------------------------------------------------------------------------------------------------

    /// <summary>The keeper dives to where the mouth of his goal is touched.</summary>
    private void Dive((Vector3 From, Vector3 Direction) ray)
    {
        // Both sides must be open, because a touch may send him either way.
        if (!_canJumpLeft || !_canJumpRight || !IsKeeper || CurrentController is not IBrankarController keeper || Player is not { Generation: PlayerGeneration.Second }) return;
        // The wall stands at the keeper's own X, across his goal mouth. A touch that meets it
        // below the ground is raised to height zero.
        if (MeetsWall(ray, Player.Position.X, out var point)) keeper.SetFocusPoint(point with { Y = Math.Max(point.Y, 0) }, 0, isGoal: true, cezBranu: true, canMiss: false);
    }

    /// <summary>Where a line of sight meets an upright wall across the pitch.</summary>
    private static bool MeetsWall((Vector3 From, Vector3 Direction) ray, float x, out Vector3 point)
    {
        // A ray along the wall never meets it, so -1 stands for no hit, like a wall behind the
        // camera. From X 0 with a direction of 0.5, a wall at 50 is met after 100.
        float way = ray.Direction.X == 0 ? -1 : (x - ray.From.X) / ray.Direction.X;
        point = ray.From + ray.Direction * way;
        return way > 0 && way < LongestRay;
    }

    private void ThrowIn((Vector3 From, Vector3 Direction) ray)
    {
        // Throw-ins are tapped; a swipe does nothing.
        if (_gesture.IsSwipe || !CanPressShootButton || !CurrentController!.CanShoot || _ball!.Owner is not SoccerPlayer thrower) return;
        if (!Touches(ray, out var point) || !IsOnPitch(point)) return;
        float distance = Vector3.Distance(point, thrower.Position);
        if (distance < ThrowMin) return;
        var mate = thrower.ParentTeam?.GetClosestPlayer(point, thrower, includeGoalkeeper: false);
        // The throw goes to a team-mate only if he stands within 5 of the touched point and the
        // point is in reach. Otherwise it goes to the point itself.
        if (distance < ThrowMax && mate is not null && Vector3.Distance(mate.Position, point) < NearMate)
        {
            Match!.SetShootingArrow(YawTo(mate.Position, out _), ThrowElevation, noClamp: false);
            thrower.ThrowBall(mate);
            return;
        }
        Match!.SetShootingArrow(YawTo(point, out _), ThrowElevation, noClamp: true);
        // Dividing by the distance leaves a direction of length one, so a touch 80 away is thrown
        // 67 along the same line. ThrowMin has already ruled out zero.
        thrower.ThrowBall(thrower.Position + (point - thrower.Position) / distance * Math.Min(distance, ThrowMax));
    }

    private void TakeCorner((Vector3 From, Vector3 Direction) ray)
    {
        if (_gesture.IsSwipe || !CanPressShootButton || !CurrentController!.CanShoot || _ball!.Owner is not { } kicker) return;
        // A touch off the pitch, too near or too far is ignored, and the corner can be tried
        // again.
        if (!Touches(ray, out var point) || !IsOnPitch(point) || Vector3.Distance(point, kicker.Position) is < CornerMin or > CornerMax) return;
        float away = Vector3.Distance(point, AimFrom), yaw = YawTo(point, out var direction);
        // A first guess from the distance: 30 away gives an elevation of 15 and power 0.6, 60 away
        // gives 30 and full power. The loops below only lower these.
        float elevation = Math.Clamp(away * 0.5f, CornerFlattest, 40), power = Math.Clamp(away / 50, 0.2f, 1);
        // Not beyond whom it is meant for: softer, and where the softest kick still flies too far, flatter.
        while (power > 0 && _ball.Movement.RangeByAngle(elevation, power) > away) power = Math.Max(0, power - 0.05f);
        while (elevation > CornerFlattest && _ball.Movement.RangeByAngle(elevation, power) > away) elevation--;
        // The arrow alone carries the elevation, as the direction given to ShootBall is made
        // level.
        SetShootingArrow(yaw, elevation);
        ShootBall(false, power, true, direction with { Y = 0 }, 0);
    }

    /// <summary>A penalty, or a goalkeeper's kick from the ground.</summary>
    private void TakeKickIn((Vector3 From, Vector3 Direction) ray)
    {
        if (!CanPressShootButton || !CurrentController!.CanShoot || Footballer is not { } kicker) return;
        bool isShortKick = Practice is { Mode: PratciseGameMode.FreeKick } && IsKeeper, isKeeperKick = isShortKick || Match is { State: GameState.BrankarKickIn };
        float power = Math.Clamp(_gesture.Travel, 0, 1);
        if (!_gesture.IsSwipe)
        {
            // Only a goalkeeper's kick can be tapped, to a spot inside KickOutArea; a tap at a
            // penalty does nothing.
            if (isKeeperKick && Touches(ray, out var spot) && MathF.Abs(spot.X) < KickOutArea) KickTo(kicker, spot, power, isShortKick ? 0.65f : 1);
            return;
        }
        // The short kick exists only as a tap, so its swipes end here.
        if (isShortKick || !MeetsWall(ray, AimingWall, out var aim)) return;
        // Distance and a longer swipe both raise the shot. An aim 150 away with power 0.5 gives
        // 1.5 times 1.5, so 2.25.
        float yaw = YawTo(aim, out var way), steeper = Math.Clamp(Vector3.Distance(aim, AimFrom) * 0.01f, 1, 2) * (power + 1);
        // The factor scales only the upward part of the way. With Y 0.2, X 0.9 and a factor of
        // 2.25 the elevation is about 27 degrees instead of about 13.
        SetShootingArrow(yaw, MathF.Atan2(steeper * way.Y, MathF.Abs(way.X)) / Geometry.Radians);
        if (isKeeperKick) KickOut(kicker, power);
        else ShootBall(false, power, true, way with { Y = 0 }, 0);
    }

    private void KickTo(SoccerPlayer keeper, Vector3 spot, float power, float share)
    {
        var way = spot - keeper.Position;
        // The limit comes before the share: a spot 100 away is first cut to 80, and a share of
        // 0.65 then makes it 52.
        if (way.Length() > KickOutMax) way = Vector3.Normalize(way) * KickOutMax;
        keeper.SetShotPower(power);
        keeper.BrankarKickinShootBall(pass: true, (keeper.Position + way * share) with { Y = CurrentController!.DefaultY });
    }

    private GameObject? Arrow => (Match?.PenaltyArrow ?? Practice?.ShootingArrow)?.Object;
    /// <summary>
    /// Without an arrow, aiming starts at the ball.
    /// </summary>
    private Vector3 AimFrom => Arrow?.WorldPosition ?? _ball!.Position;

    /// <summary>What swiped set pieces are aimed at: the goal of a penalty, for a kick out of goal a line far up the pitch.</summary>
    private float AimingWall => MathF.CopySign(PitchSize.GoalLine, Match is { State: GameState.BrankarKickIn } ? -AimFrom.X : AimFrom.X);

    /// <summary>The yaw of the aiming arrow that points there, and the way there as the arrow sees it.</summary>
    private float YawTo(Vector3 point, out Vector3 direction)
    {
        // The point must differ from AimFrom, or there is no direction to normalize.
        direction = Vector3.Normalize(point - AimFrom);
        // The conjugate undoes the arrow's rotation, which turns the way from world axes into the
        // arrow's own.
        if (Arrow is { } arrow) direction = Vector3.Transform(direction, Quaternion.Conjugate(arrow.WorldRotation));
        // Yaw is zero along X and grows towards negative Z, so a way of (0, 0, -1) gives 90.
        return MathF.Atan2(-direction.Z, direction.X) / Geometry.Radians;
    }

    private static void SetShootingArrow(float yaw, float elevation)
    {
        if (Match is { } match) match.SetShootingArrow(yaw, elevation, noClamp: false);
        else Practice?.SetShootingArrow(yaw, elevation);
    }

    // ---- Open play -------------------------------------------------------------------------------------------------

    private void Swipe()
    {
        if (HasBall)
        {
            if (CanPressShootButton) SwipeShootImpl();
            return;
        }
        // Only a ball that last belonged to his own team is shot first time; otherwise the swipe
        // may become a slide.
        if (CanShootFirstTime && CanPressShootButton && _ball!.PreviousOwner?.ParentTeam == Player!.ParentTeam)
        {
            (_oneTouchShotQueued, _oneTouchShotIsSwipe, _oneTouchTimer) = (true, true, Time.Now);
            return;
        }
        if (!_canSwipeSlide || !IsFieldPlayer || CurrentController is not { CanTackle: true } controller || controller.IsSlideFull()) return;
        // Across the screen becomes X and up the screen becomes Z. The sprint is ended and he is
        // turned before the tackle, so that he slides the way of the swipe.
        var way = Vector2.Normalize(_gesture.End - _gesture.Start);
        controller.UpdateSprint(false);
        controller.LookAt(Player!.Position + new Vector3(way.X, 0, way.Y));
        Footballer?.TacklePlayer(slide: true);
    }

    private void Tap((Vector3 From, Vector3 Direction) ray)
    {
        if (!Touches(ray, out var point)) return;
        if (!_ball!.HasOwner && CurrentController!.IsLockedOnBall)
        {
            // The first tap holds until its pass is played; later ones don't move the target.
            if (_oneTouchPassQueued) return;
            (_oneTouchPassQueued, _queuedPassPoint) = (true, point);
            // Power grows with the distance from the ball: 35 away gives 0.5, and from 56 on it
            // stays at 0.8.
            _queuedPassPower = Math.Clamp(Vector3.Distance(point, _ball.Position) / FullOneTouchPass, 0, HardestOneTouchPass);
        }
        else if (HasBall)
        {
            if (!IsOnPitch(point) || !CanPressPassButton) return;
            (_queuedPassPoint, _queuedPassPower) = (point, Practice?.CareerDef is { Id: ExactPassLevel } ? ExactPassPower : 1);
            // Point and power are stored before this, as PlaySwipePass is given neither. If he
            // can't pass yet, the same values wait with the queued pass.
            if (CurrentController!.CanPass) PlaySwipePass();
            else (_passQueued, _queuedPassIsSwipe) = (true, true);
        }
        else if (Player!.ParentTeam?.GetClosestPlayer(point, null, includeGoalkeeper: false) is { } mate && Vector3.Distance(mate.Position, point) < NearMate)
        {
            SwitchTo(mate);
        }
        else
        {
            // No team-mate stands within 5 of the touch, so the choice is left to ChangePlayer, as
            // with the pass button.
            ChangePlayer();
        }
    }
}
