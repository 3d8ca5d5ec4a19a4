using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Crosses: he comes out for a high ball that drops close to his goal and catches it above the other players' heads.
public sealed partial class NewBrankarController
{
    // The heights at which he catches it, and how far from his line.
    private const float HighestCatch = 7, LowestCatch = 5, FarthestCatch = 15;
    // He only comes if he can be there in time: how fast he gets there, and how many seconds he needs to set off and jump.
    private const float ComesAt = 10, SetsOffIn = 0.55f, FastestLeap = 9;
    /// <summary>How fast he gets there if he sets off as the user kicks the ball, and how often he dares to. Otherwise, corners would be the user's best chances.</summary>
    private const float ComesAtOnce = 15, Dares = 0.6f;

    /// <summary>How fast a jump at a run carries him on.</summary>
    private Vector3 _leap;

    /// <summary>The height at which he can first catch an opponent's cross. Null if he should stay.</summary>
    private float? FindCatch(Ball ball)
    {
        if (ball.HasOwner || ball.PreviousOwner?.ParentTeam == Player.ParentTeam) return null;
        if (FindCatch(ball, ComesAt) is { } height) return height;
        bool isJustKicked = ball is { FlightTime: > 0, PreviousOwner.ParentTeam.IsPlayerControlled: true } && ball.FlightTime < 1.5f * Time.Delta;
        return isJustKicked && FindCatch(ball, ComesAtOnce) is { } reached && Chance.Value < Dares ? reached : null;
    }

    private float? FindCatch(Ball ball, float pace)
    {
        for (float height = HighestCatch; height >= LowestCatch; height--)
        {
            if (PlaceToCatch(ball, height) is not { } at || at.Place.X * Position.X < 0) continue;
            bool isNear = PitchSize.GoalLine - MathF.Abs(at.Place.X) is > 0 and < FarthestCatch;
            if (isNear && (at.Place - Position).Length() < pace * (at.Seconds - SetsOffIn)) return height;
        }
        return null;
    }

    /// <summary>Whether an opponent can head a high ball. If he ran to where it lands after that, he would leave his goal empty.</summary>
    private bool IsHeadedBefore(Ball ball)
    {
        if (!ball.IsHigh || ball.DropsTo(Ball.Crown) is not { } drop || Scene.OtherTeam(Player.ParentTeam!) is not { } others) return false;
        foreach (var opponent in others.Players)
        {
            if (opponent is { Controller.IsDown: false } && ((opponent.Position - drop.Place) with { Y = 0 }).Length() < Ball.Pace * drop.Seconds) return true;
        }
        return false;
    }

    /// <summary>Where he has to stand, with his hands in front of him.</summary>
    private static (Vector3 Place, float Seconds)? PlaceToCatch(Ball ball, float height) =>
        ball.DropsTo(height) is { } drop
            ? ((drop.Place + Vector3.Normalize(ball.Velocity with { Y = 0 }) * SaveMove.HighCatch.HandsAtCatch.Z) with { Y = 0 }, drop.Seconds)
            : null;

    private IEnumerator<Wait> Claim(Ball ball, float height)
    {
        var save = SaveMove.HighCatch;
        _isJumping = _hasFocusPoint = true;
        while (_hasFocusPoint && PlaceToCatch(ball, height) is { } at)
        {
            if (at.Seconds <= save.CatchTime)
            {
                var way = (at.Place - Position) with { Y = 0 };
                _leap = way / Math.Max(at.Seconds, way.Length() / FastestLeap);
                (_shotSave, _sinceSave, _shotPace, _isBeaten, _cannotHold) = (save, 0, 1, false, false);
                StopCharacter();
                JumpAnimation(save, mirrored: false, turnToFocus: false);
                break;
            }
            _stepTo = at.Place;
            yield return Wait.Frame;
        }
        if (_shotSave == null) _hasFocusPoint = false;
        _stepTo = null;
        _isJumping = false;
    }
}
