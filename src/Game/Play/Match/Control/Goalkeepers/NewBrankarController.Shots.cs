using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

// Shots in open play. He sees the ball, moves his feet, dives to where it will pass him, and holds it, parries it or comes too late.
public sealed partial class NewBrankarController
{
    // Seconds until he reacts, and the additional delay if a player blocks his view.
    private const float QuickestStart = 0.2f, SlowestStart = 0.3f, Unsighted = 0.1f, InView = 1.4f;
    private const float FastestSave = 1.35f, SlowestSave = 0.9f, HeavyLegs = 0.62f;
    // By how much he is beaten: seconds for shots near him, units for those farther away.
    private const float LeastLate = 0.22f, MostLate = 0.29f, HardlyLate = 0.04f, LeastShort = 1.6f, MostShort = 2.6f, NearHim = 5.5f;
    // Shots that he has seen coming for this long only beat him at the edges of his goal, and those from the halfway line not at all.
    private const float LongSeen = 0.85f, Awaited = 1.5f, EdgeBeside = 8.5f, EdgeAbove = 6.5f;
    // Shots from close range: how soon they are there, how far he reaches, and how much of a dive he leaves out, in seconds.
    private const float ShortNotice = 0.26f, ReflexReach = 5, MostSkipped = 0.3f;
    private const float LowBall = 1.5f, Overhead = 5;
    // No goalkeeper holds everything: he parries hard shots and those at the limit of his reach.
    private const float SafeSpeed = 35, SureSpeed = 85, SafeReach = 4, SureReach = 11;
    private const float NearPost = 6.5f, UnderBar = 5.5f, Clear = 1.5f;

    private SaveMove? _shotSave;
    private bool _isBeaten, _cannotHold;
    private float _sinceSave, _shotPace = 1;
    private Vector3? _stepTo;

    /// <summary>Whether the last shot was too good for him.</summary>
    internal bool IsBeaten => _isBeaten;

    /// <summary>Waits for the moment when his save will meet the ball, taking a step towards it in the meantime.</summary>
    private IEnumerator<Wait> Meet(Vector3 point, float time, bool misses)
    {
        // A lob is still above the bar when it reaches him.
        bool isLob = point.Y > Player.ParentTeam!.Branka!.Height;
        _isJumping = true;
        float late = 0, start = Chance.Range(QuickestStart, SlowestStart) + (IsUnsighted() ? Unsighted : 0);
        float beside = MathF.Abs(point.Z - Position.Z);
        // He always gets something in the way of shots that come straight at him or from far away.
        bool isEasy = beside < SaveMove.AtHisBody || time > Awaited || (time > LongSeen && beside < EdgeBeside && (isLob || point.Y < EdgeAbove));
        _isBeaten = misses && !isEasy;
        // From close range he expects the shot, and only throws his arms out.
        bool isReflex = !_isBeaten && time < ShortNotice && beside < ReflexReach;
        if (isReflex) start = 0;
        bool isSlow = _isBeaten && beside < NearHim;
        if (_isBeaten) late = isSlow ? Chance.Range(LeastLate, MostLate) : HardlyLate;
        float slowest = isSlow ? HeavyLegs : 1;

        SaveMove save;
        for (float waited = 0; ; waited += Time.Delta)
        {
            save = SaveMove.Fitting(MathF.Abs(point.Z - Position.Z), point.Y);
            if (!_hasFocusPoint || (waited >= start && time * slowest <= save.CatchTime - late)) break;
            if (waited >= start && !_isBeaten) _stepTo = point;
            yield return Wait.Frame;
            time -= Time.Delta;
            Watch(ref point, ref time, save);
        }
        _stepTo = null;
        _isJumping = false;
        if (!_hasFocusPoint) yield break;

        _focusPoint = Position with { Z = point.Z };
        beside = MathF.Abs(point.Z - Position.Z);
        _cannotHold = !_isBeaten && (misses || Chance.Value < ChanceToPush(beside));
        float skipped = isReflex ? Math.Clamp(save.CatchTime - time * FastestSave, 0, MostSkipped) : 0;
        _proceduralDistance = save.StretchTo(_isBeaten && beside >= NearHim ? beside - Chance.Range(LeastShort, MostShort) : beside, skipped);
        (_shotSave, _sinceSave) = (save, skipped);
        _shotPace = Math.Clamp((save.CatchTime - skipped - late) / Math.Max(0.05f, time), isSlow ? HeavyLegs : SlowestSave, FastestSave);
        bool isLeft = Player.ParentTeam is { FieldSide: FieldSide.Left };
        StopCharacter();
        JumpAnimation(save, isLeft ? Position.Z < point.Z : point.Z < Position.Z, turnToFocus: save.FarthestReach > 0,
            _shotPace, skipped / save.CatchTime * save.TouchShare);
    }

    /// <summary>He has moved, and so have his hands. Updates where and when the ball will pass them.</summary>
    private void Watch(ref Vector3 point, ref float time, SaveMove save)
    {
        if (GameBall is not { HasOwner: false } ball || Player.ParentTeam?.Branka is not { } goal) return;
        goal.PredictTrajectory(ball.Position, ball.Velocity, out var hit, out float left, out bool reachesLine);
        if (!reachesLine || left <= 0) return;
        float ahead = save.HandsAtCatch.Z / Math.Max(10, MathF.Abs(ball.Velocity.X));
        (point, time) = (hit - ball.Velocity * ahead, left - ahead);
    }

    /// <summary>Whether a player is between him and the ball.</summary>
    private bool IsUnsighted()
    {
        if (GameBall is not { } ball) return false;
        var way = (ball.Position - Position) with { Y = 0 };
        float length = way.Length();
        way /= Math.Max(length, 1);
        foreach (var player in Scene.AllPlayers)
        {
            if (player == Player) continue;
            var to = (player.Position - Position) with { Y = 0 };
            float along = Vector3.Dot(to, way);
            if (along > 3 && along < length - 3 && (to - way * along).Length() < InView) return true;
        }
        return false;
    }

    private static float ChanceToPush(float beside) =>
        0.1f + 0.35f * Geometry.InverseLerp(SafeSpeed, SureSpeed, GameBall?.Speed ?? 0) + 0.45f * Geometry.InverseLerp(SafeReach, SureReach, beside);

    // ---- During the save -------------------------------------------------------------------------------------------

    private void ReachForShot()
    {
        SwitchSaveColliders(null);
        DefaultCollider.Enabled = false;
        Hands.Collider.Enabled = !_isBeaten;
        Hands.Pushes = _cannotHold;
        Hands.Flies = _shotSave is { FarthestReach: > 0 } or { Number: KeeperSave.HighCatch };
    }

    private void EndShot()
    {
        Hands.Flies = false;
        _shotSave = null;
        ToggleColliders(true);
    }

    /// <summary>A ball that slips through his hands while he is standing still hits his body.</summary>
    private void BackUpHands()
    {
        Hands.Lunges = s_rushes.Has(_action);
        Hands.Reaches = _shotSave != null ? !_isBeaten : Hands.Lunges || (IsInIdleGk && GameBall is { HasOwner: false, IsInAir: true });
        if (_shotSave is not { } save) return;
        float before = _sinceSave, past = save.CatchTime + 0.05f;
        _sinceSave += Time.Delta * _shotPace;
        if (before < past && _sinceSave >= past && save.FarthestReach == 0 && !_isBeaten) DefaultCollider.Enabled = true;
        // Something else has happened in the meantime.
        if (_sinceSave > past && IsInIdleGk && _actionChange == 0) EndShot();
    }

    public Vector3? PushAway(Ball ball)
    {
        if (_shotSave is not { } save || !_cannotHold || IsPenaltyMode || Player.ParentTeam?.Branka is not { } goal) return null;
        _cannotHold = false;
        var (place, outwards) = (ball.Position, goal.Forward.X);
        float speed = Math.Clamp(ball.Speed, 20, 70), toLine = Math.Max(1, MathF.Abs(PitchSize.GoalLine - MathF.Abs(place.X)));
        float side = place.Z == Position.Z ? 1 : MathF.Sign(place.Z - Position.Z);
        if (save.FarthestReach == 0) return new(outwards * speed * 0.22f, 4, side * speed * Chance.Range(0.05f, 0.2f));
        float toPost = goal.Width / 2 + Clear - MathF.Abs(place.Z);
        if (MathF.Abs(place.Z) > NearPost && side * place.Z > 0)
        {
            float aside = speed * 0.5f;
            return new(-outwards * Math.Min(speed * 0.4f, aside * toLine / Math.Max(0.5f, toPost)), 2, side * aside);
        }
        if (place.Y > UnderBar)
        {
            float back = speed * 0.4f, time = toLine / back;
            return new(-outwards * back, (goal.Height + Clear - place.Y) / time - PhysicsWorld.Gravity.Y * time / 2, side * speed * 0.15f);
        }
        return new(outwards * speed * Chance.Range(0.08f, 0.2f), 3, side * speed * Chance.Range(0.35f, 0.5f));
    }

    /// <summary>Picks up a loose ball that he has run to, or takes it to his chest.</summary>
    private void Gather(float height)
    {
        if (!IsInIdleGk || _actionChange != 0 || IsPenaltyMode || Player.IsPlayerControlled || height > Overhead) return;
        var save = height < LowBall ? SaveMove.PickUp : SaveMove.Catch;
        StopCharacter();
        JumpAnimation(save, mirrored: false, turnToFocus: false, startAt: save.TouchShare);
    }
}
