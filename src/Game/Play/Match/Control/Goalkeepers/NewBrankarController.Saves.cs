using System.Numerics;
using Vantrel.Engine;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// Saves: his goal tells him where and when a shot will pass him. He chooses a dive, sometimes the wrong one, and waits for the moment when
// it will meet the ball. Whether he stops it depends on the collision between hands and ball.
public sealed partial class NewBrankarController
{
    private const float TooClose = 2, FastStrafe = 0.5f, BesidePost = 2, StraightAtHim = 2.5f, SoftPenalty = 0.35f, HardlyWide = 2;
    /// <summary>How far in front of the line the middle of a caught ball stays, at least.</summary>
    private const float BallWithin = 0.5f;

    private Vector3 _focusPoint, _divesAlong = Vector3.UnitZ;
    private float _proceduralDistance = 1;
    private bool _mirrored, _hasFocusPoint, _isJumping;

    /// <summary>Where the last shot was going to pass him.</summary>
    public Vector3 FocusPointRaw { get; private set; }
    /// <summary>Whether he knows where to go.</summary>
    public bool HasFocusPoint => _hasFocusPoint;

    public void SetFocusPointRaw(Vector3 f, float timeToGoal, bool isGoal, bool cezBranu)
    {
        FocusPointRaw = f;
        // The penalty has been taken.
        _awaitedDive?.Invoke();
        _awaitedDive = null;
    }

    public void GrabBall(float height) { }

    public void SetFocusPoint(Vector3 f, float timeToGoal, bool isGoal, bool cezBranu, bool canMiss)
    {
        if (CompleteBlock || (!isGoal && !cezBranu)) return;
        if (canMiss && GameBall is { HasOwner: true }) return;
        if (!IsWithinPenalty(Position) || (!canMiss && GameBall is { } ball && Vector3.DistanceSquared(ball.Position, Position) < TooClose * TooClose)) return;
        if (cezBranu) RemoveTarget();
        // In open play, he gets up for a second shot.
        bool mayBeDown = canMiss && !IsPenaltyMode;
        if (_isJumping || (!mayBeDown && (IsInJumpFull || IsInVybehFull))) return;
        if (!canMiss) ResetRotation();
        _hasFocusPoint = cezBranu;
        if (HasTarget) (HasTarget, HadTarget) = (false, true);
        _focusPoint = f with { Y = DefaultY };
        FocusPointRaw = f;
        bool mirrored = Player.ParentTeam is { FieldSide: FieldSide.Left } ? Position.Z < f.Z : f.Z < Position.Z;
        HandleJumpAnimation(isGoal, MathF.Abs(f.Z - Position.Z), f.Y, timeToGoal, mirrored, canMiss);
        Scene.SaveStarted(Player);
    }

    private void HandleJumpAnimation(bool isGoal, float distance, float height, float timeToImpact, bool mirrored, bool canMiss)
    {
        if (Player.ParentTeam?.Branka is not { } goal) return;
        if (!isGoal && IsFarOff(goal, FocusPointRaw))
        {
            if (!IsPenaltyMode) return;
            SetMirrored(mirrored);
            Begin(LookBack);
            return;
        }
        if (canMiss && !IsPenaltyMode)
        {
            StartRoutine(Meet(FocusPointRaw, timeToImpact));
            return;
        }
        var (misses, isBlind) = canMiss && !IsEasyPenalty(distance, timeToImpact) ? DrawMiss() : (false, false);
        var save = SaveMove.For(distance, height, goal.Width, goal.Height, misses, isBlind);
        _proceduralDistance = save.Stretch(distance, isBlind && !misses);
        float wait = timeToImpact - save.CatchTime / MathF.Max(0.1f, AnimSpeed);
        if (!IsPenaltyMode && wait > 0) StartRoutine(JumpLater(wait, save, mirrored != isBlind));
        else JumpAnimation(save, mirrored != isBlind, turnToFocus: true);
    }

    /// <summary>Whether even he can see that a ball passing him there will miss his goal. From the wing, it may pass him well outside the post.</summary>
    private bool IsFarOff(Branka goal, Vector3 point) =>
        MathF.Abs(point.Z - Position.Z) > goal.Width || point.Y > 1.5f * goal.Height
            || (!IsPenaltyMode && GameBall is { IsMoving: true } ball && !goal.IsAhead(ball.Position, ball.Velocity, HardlyWide));

    /// <summary>A soft kick straight at the goalkeeper, who only lets it in during a lesson. Where aiming is taught, he also holds a hard one.</summary>
    private bool IsEasyPenalty(float distance, float timeToImpact) =>
        IsPenaltyMode && distance < StraightAtHim && (timeToImpact > SoftPenalty || Scene.Rules.TeachesAiming) && Scene.KeeperErrsAtPenalties < 100;

    private (bool Misses, bool IsBlind) DrawMiss()
    {
        int chance = Scene.KeeperErrsAtPenalties;
        return (Chance.Range(0, 100) < chance, Chance.Range(0, 100) < chance);
    }

    /// <summary>If another player gets the ball first, he stays where he is.</summary>
    private IEnumerator<Wait> JumpLater(float seconds, SaveMove save, bool mirrored)
    {
        _isJumping = true;
        for (float waited = 0; _hasFocusPoint && waited < seconds; waited += Time.Delta) yield return Wait.Frame;
        if (_hasFocusPoint) JumpAnimation(save, mirrored, turnToFocus: true);
        _isJumping = false;
    }

    private void JumpAnimation(SaveMove save, bool mirrored, bool turnToFocus, float pace = 1, float startAt = 0)
    {
        if (turnToFocus) StopCharacter();
        SetMirrored(mirrored);
        if (turnToFocus) TurnSideways();
        Values[SaveNumber] = (int)save.Number;
        Values[SaveSpeed] = AnimSpeed * pace;
        Values[SaveStart] = startAt;
        Begin(PlayerParameters.Save);
    }

    /// <summary>Makes him dive sideways, along the line on which the shot will pass him.</summary>
    private void TurnSideways()
    {
        Watched.IsFocused = false;
        var way = (_focusPoint - Position) with { Y = 0 };
        _divesAlong = way.LengthSquared() > 0 ? Vector3.Normalize(way) : Vector3.UnitZ;
        if (!IsPenaltyMode && way.LengthSquared() > 1) TurnTowards(Vector3.Cross(way, Vector3.UnitY) * (_mirrored ? -1 : 1));
    }

    private void SetMirrored(bool mirrored) => Values[Mirrored] = _mirrored = mirrored;

    // ---- Controlled by the user ------------------------------------------------------------------------------------

    /// <summary>A dive at a penalty that the user has ordered before the kick. If it began at once, it would end before the ball arrives.</summary>
    private Action? _awaitedDive;

    private bool AwaitsKick => IsPenaltyMode && GameBall is { HasOwner: true };

    public void JumpLeft() => HandleJumpByInput(mirror: false);
    public void JumpRight() => HandleJumpByInput(mirror: true);

    /// <summary>Whether he is neither on the ground nor holding the ball.</summary>
    public bool CanDive => (IsInIdleFull || Values[Strafing]) && !IsInJumpFull && !Player.HasBall;

    /// <param name="point">Where he reaches for the ball.</param>
    public void DiveTo(Vector3 point)
    {
        if (AwaitsKick) _awaitedDive = () => ReachFor(point);
        else ReachFor(point);
    }

    private void ReachFor(Vector3 point) => SetFocusPoint(point, 0, isGoal: true, cezBranu: true, canMiss: false);

    private void HandleJumpByInput(bool mirror)
    {
        if (!CanDive) return;
        if (AwaitsKick)
        {
            _awaitedDive = () => DiveBlindly(mirror);
            return;
        }
        // If the user waits for the kick and picks the right side, he goes for the ball itself. While the game is waiting for his dive,
        // either side is right.
        if (IsPenaltyMode && GameBall is { IsMoving: true } && (Time.IsHeld || Vector3.Dot(FocusPointRaw - Position, Object.Right) * (mirror ? -1 : 1) > 0))
        {
            ReachFor(FocusPointRaw);
            return;
        }
        DiveBlindly(mirror);
    }

    private void DiveBlindly(bool mirror)
    {
        float strafe = MathF.Abs(Watched.Steps.Aside);
        var save = strafe > FastStrafe ? SaveMove.FullDive : SaveMove.LowDive;
        _proceduralDistance = save.Stretch(save.FarthestReach, isBlind: true) * Math.Max(strafe, 1);
        StopCharacter();
        JumpAnimation(save, mirror, turnToFocus: false);
    }

    // ---- In the air ------------------------------------------------------------------------------------------------

    /// <summary>Even a dive at full stretch to the wrong side ends inside the goal.</summary>
    private float WithinPosts(float aside)
    {
        if (Player.ParentTeam?.Branka is not { } goal) return aside;
        float middle = goal.BrankarSpot.Z, far = goal.Width / 2 - BesidePost, from = Position.Z;
        return Math.Clamp(from + aside, MathF.Min(from, middle - far), MathF.Max(from, middle + far)) - from;
    }

    /// <summary>If he dives towards his goal for a shot from the wing, keeps the ball in his hands in front of the line.</summary>
    private Vector3 FromLine()
    {
        if (!Player.BallInHands || GameBall is not { } ball) return default;
        float behind = MathF.Abs(ball.Position.X) + BallWithin - PitchSize.GoalLine;
        return behind > 0 ? new(-MathF.CopySign(behind, ball.Position.X), 0, 0) : default;
    }

    public override void OnRootMotion(Vector3 move, float turn)
    {
        if (IsInJumpFull)
        {
            // His body is still turning, but he already jumps in the right direction.
            move = Vector3.Transform(move, Geometry.Yaw(LeftToTurn));
            TurnOn();
            var aside = IsPenaltyMode || _shotSave == null ? Vector3.UnitZ : _divesAlong;
            move += aside * (Vector3.Dot(move, aside) * (_proceduralDistance - 1));
            if (_sinceSave < SaveMove.HighCatch.CatchTime) move += _leap * Time.Delta;
            Object.WorldPosition += IsPenaltyMode ? move with { X = 0, Z = WithinPosts(move.Z) } : move + FromLine();
            return;
        }
        if (IsInVybehFull)
        {
            // The same goes for a dive at an opponent's feet.
            move = Vector3.Transform(move * _rushShare, Geometry.Yaw(LeftToTurn));
            TurnOn();
            Go(move);
            return;
        }
        // He returns to his spot with his back to the goal.
        if (_turnBack && !Watched.IsFocused) TurnAlong(Position - _basePosition);
        _turnBack = false;
        base.OnRootMotion(move, turn);
    }
}
