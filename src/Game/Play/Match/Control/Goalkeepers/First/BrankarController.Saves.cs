using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// Shots: he is told where and when a shot will pass him, and catches it, dives for it, or goes the wrong way.
internal sealed partial class BrankarController
{
    private const int PenaltyHitChance = 25, MatchHitChance = 40, MaxMatchHitChance = 75;
    private const float ClosestShot = 225, FarthestShot = 10_000;
    private const float WaistHeight = 4, SideStep = 8, Hurried = 1.35f, LowInputDive = 5, ShortInputDive = 3, LongInputDive = 6;

    private SaveMove? _save;
    private Routine? _waitingSave;
    private float _proceduralDistance = 1;
    private bool _hasFocusPoint;

    /// <summary>Maps the distance of a shot, 0 to 1, to how much it improves his chance.</summary>
    public Curve HitChanceCurve { get; init; } = Curve.Line(0, 1, 1);

    public void SetFocusPointRaw(Vector3 f, float timeToGoal, bool isGoal, bool cezBranu) { }

    public void SetFocusPoint(Vector3 f, float timeToGoal, bool isGoal, bool cezBranu, bool canMiss)
    {
        if (CompleteBlock || IsLocked || (!isGoal && Scene.Moment != Moment.Penalty) || Player.ParentTeam is not { Branka: { } goal } team) return;
        if (cezBranu) RemoveTarget();
        float beside = MathF.Abs(f.Z - Object.WorldPosition.Z);
        // He never dives away from a shot that comes straight at him.
        bool misses = DrawMiss() && (beside > SaveMove.AtHisBody || Scene.Moment == Moment.Penalty),
            mirrored = (f.Z > Object.WorldPosition.Z) == (team.FieldSide == FieldSide.Left);
        if (!isGoal && !misses)
        {
            Values[Mirrored] = mirrored;
            Moves.Begin(LookBack);
            return;
        }
        Scene.SaveStarted(Player);
        var dive = f.Y > goal.Height / 2 ? SaveMove.FullDive : SaveMove.LowDive;
        if (misses)
        {
            Dive(dive, !mirrored, goal.Width / 4);
            Hands.Reaches = false;
            return;
        }
        _hasFocusPoint = true;
        var save = f.Y < PickGroundHeightMax ? SaveMove.PickUp : f.Y < WaistHeight ? SaveMove.Catch : SaveMove.HighCatch;
        if (beside > goal.Width / 4 || beside > SaveMove.AtHisBody + SideStep * Math.Max(0, timeToGoal - save.CatchTime))
        {
            _waitingSave = StartRoutine(SaveLater(timeToGoal - dive.CatchTime, () => Dive(dive, mirrored, beside, dive.CatchTime / timeToGoal)));
            return;
        }
        MovePlayerTo(Object.WorldPosition with { Z = f.Z }, allowSprint: false, isDirection: false);
        _waitingSave = StartRoutine(SaveLater(timeToGoal - save.CatchTime, () => Save(save, mirrored, save.CatchTime / timeToGoal)));
    }

    private bool DrawMiss()
    {
        if (Scene.Moment == Moment.Penalty) return Chance.Range(0, 100) > PenaltyHitChance;
        if (!Scene.KeepersErr) return false;
        float away = GameBall is { } ball ? Math.Clamp(Vector3.DistanceSquared(ball.Position, Object.WorldPosition), ClosestShot, FarthestShot) : FarthestShot;
        float share = HitChanceCurve.At((away - ClosestShot) / (FarthestShot - ClosestShot));
        return Chance.Range(0, 100) > (int)Geometry.Lerp(MatchHitChance, MaxMatchHitChance, share);
    }

    /// <summary>Waits until the save will meet the ball.</summary>
    private static IEnumerator<Wait> SaveLater(float seconds, Action save)
    {
        if (seconds > 0) yield return Wait.Seconds(seconds);
        save();
    }

    /// <summary>A player has the ball, play has stopped, or he has been called off: cancels a save that is still waiting.</summary>
    private void ForgetShot()
    {
        _hasFocusPoint = false;
        _waitingSave?.Stop();
    }

    public override bool StopCharacter(bool stopNav, bool force)
    {
        if (force) ForgetShot();
        return base.StopCharacter(stopNav, force);
    }

    // ---- The save itself -------------------------------------------------------------------------------------------

    /// <param name="distance">How far to the side his hands have to reach.</param>
    /// <param name="hurry">How much faster than the animation he would have to be.</param>
    private void Dive(SaveMove dive, bool mirrored, float distance, float hurry = 1)
    {
        // Along his line, not into the net behind him.
        ResetRotation();
        _proceduralDistance = dive.StretchTo(distance);
        Save(dive, mirrored, hurry);
    }

    private void Save(SaveMove save, bool mirrored, float hurry = 1)
    {
        StopCharacter();
        _save = save;
        (Hands.Reaches, Hands.Flies) = (true, save.FarthestReach > 0 || save == SaveMove.HighCatch);
        Values[Mirrored] = mirrored;
        Values[SaveNumber] = (int)save.Number;
        Values[SaveSpeed] = AnimSpeed * Math.Clamp(hurry, 1, Hurried);
        Values[SaveStart] = 0;
        Moves.Begin(PlayerParameters.Save);
        var collider = save == SaveMove.FullDive ? DiveCollider
            : save == SaveMove.LowDive ? DiveGroundCollider
            : save == SaveMove.HighCatch ? JumpCollider
            : DefaultCollider;
        collider.Object.Position = collider.Object.Position with { X = MathF.Abs(collider.Object.Position.X) * (mirrored ? -1 : 1) };
        SwitchColliders(collider);
    }

    protected override void ToggleColliders(bool on)
    {
        _save = null;
        Hands.Reaches = Hands.Flies = false;
        ForgetShot();
        SwitchColliders(on ? DefaultCollider : null);
    }

    private void SwitchColliders(Collider? only)
    {
        foreach (var collider in (ReadOnlySpan<Collider>)[DefaultCollider, DiveCollider, DiveGroundCollider, JumpCollider]) collider.Enabled = collider == only;
    }

    public override void OnRootMotion(Vector3 move, float turn)
    {
        if (_save is { FarthestReach: > 0 } && IsCarried)
        {
            Object.WorldPosition += move with { X = IsPenaltyMode ? 0 : move.X, Z = move.Z * _proceduralDistance };
        }
        else
        {
            base.OnRootMotion(move, turn);
        }
    }

    /// <summary>The ball has reached his hands before he reacted.</summary>
    public void GrabBall(float height) =>
        Save(height < PickGroundHeightMax ? SaveMove.PickUp : height < WaistHeight ? SaveMove.Catch : SaveMove.HighCatch, mirrored: false);

    // ---- Controlled by the user ------------------------------------------------------------------------------------

    public void JumpLeft() => HandleJumpByInput(mirror: false);
    public void JumpRight() => HandleJumpByInput(mirror: true);

    /// <summary>The faster he is stepping sideways, the higher and farther he dives.</summary>
    private void HandleJumpByInput(bool mirror)
    {
        if (BlocksInput || Player.HasBall) return;
        float strafe = MathF.Abs(Values[ZDot]);
        if (strafe > 0.5f) Dive(SaveMove.FullDive, mirror, Geometry.Lerp(ShortInputDive, LongInputDive, (strafe - 0.5f) * 2));
        else Dive(SaveMove.LowDive, mirror, LowInputDive);
    }
}
