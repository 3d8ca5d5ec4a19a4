using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// How a full-back defends his wing.
public sealed partial class AiTestPlayer
{
    /// <summary>How far from the middle an opponent has to be for the full-back to watch him. Closer to it, the centre backs do.</summary>
    private const float OutWide = 22;
    /// <summary>How much closer to the middle than his winger he stands while the ball is near, or half as much if that one gets one pass after another.</summary>
    private const float Inside = 8;
    /// <summary>The shares of the passes at which he leaves a winger less room, and hardly any, and how far he leaves the back line to do so.</summary>
    private const float Many = 0.2f, TooMany = 0.4f, LeavesLine = 10;

    /// <summary>How far in front of the back line an opponent may be for the full-back to watch him.</summary>
    private const float InReach = 30;
    /// <summary>How far from the winger the ball has to be for the full-back to leave him some room, and to cover only the middle.</summary>
    private const float ShortPass = 30, LongPass = 110;
    /// <summary>With more of that room than this, he also marks others.</summary>
    private const float LeavesHim = 0.7f;

    /// <summary>The opponent with whom a full-back stays while the ball isn't far away. Null for all other players.</summary>
    internal AiTestPlayer? Winger { get; private set; }

    /// <summary>How close he has to be to an opponent on the ball to go for him all the same.</summary>
    private const float AtHim = 8;

    /// <summary>
    /// Whether he leaves the ball to others because his winger waits ahead of it. If he went for the passer, the next ball would find that winger alone in front of open
    /// grass. One who is still on his way back from an attack has no time for anyone else, either.
    /// </summary>
    internal bool KeepsToWinger(Vector3 ball) => _aiParentTeam.Skill.FullBacksStay && !_aiParentTeam.CanScoreFrom(ball)
        && Winger is { IsPasee: false } winger && Up(winger.Position) < Up(ball) - GoalSide
        && (GroundDistance(ball, Position) > AtHim || Up(Position) > Up(winger.Position) + GoalSide);

    /// <summary>How far behind the place where his winger gets a pass he waits, so that he can still turn and run with him, and how far inside.</summary>
    private const float BehindWinger = 6, InsideWinger = 2;
    /// <summary>After how many long balls to that winger right after kick-offs he expects the next one, and how far in front of him he stands then.</summary>
    private const int LearnsFrom = 2;
    private const float BeforeWinger = 3;

    /// <summary>Whether his winger is likely to get a long ball, so that he tries to cut it out.</summary>
    internal bool ForeseesPass => _aiParentTeam.HasJustBegun && Winger is { HasBall: false, LongOpenings: >= LearnsFrom };

    /// <summary>
    /// Whether a pass to his winger is on its way right after a kick-off. He only goes for it if he is sure to be first: if he ran past it, that one would have nothing but open grass ahead.
    /// </summary>
    internal bool MeetsWinger => _aiParentTeam.HasJustBegun && !_aiParentTeam.IsBypassed(this) && GameBall is { HasOwner: false }
        && Winger is { IsPasee: true } winger && !_aiParentTeam.IsInFrontOfGoal(winger);

    /// <summary>
    /// His place on the goal side of the winger. The farther away the ball is, the longer a pass takes, and the more he covers the middle instead, so that only a good switch of
    /// play finds the winger free. The more passes that one gets, the less room he leaves him.
    /// </summary>
    private Vector3 MindWinger(Vector3 place)
    {
        Winger = null;
        if (!IsFullBack || _aiParentTeam.IsAttacking || GameBall is not { } ball || WingerAt(place) is not { } winger) return place;
        float ahead = _aiParentTeam.IsLeft ? 1 : -1, minds = Geometry.InverseLerp(Many, TooMany, winger.ShareOfPasses);
        float room = (1 - minds) * Geometry.InverseLerp(ShortPass, LongPass, GroundDistance(_aiParentTeam.PlayAt(ball), winger.Position));
        if (room < LeavesHim) Winger = winger;
        var (foresees, meets) = (ForeseesPass, MeetsWinger);
        if (foresees || meets)
        {
            _returns = true;
            var there = meets ? winger.ParentTeam!.PlaceToTake(ball) ?? winger.Position : SoonAt(winger);
            var beside = foresees
                ? (ball.Position - there) * (BeforeWinger / Math.Max(BeforeWinger, GroundDistance(ball.Position, there)))
                : new(-BehindWinger * ahead, 0, -MathF.CopySign(InsideWinger, there.Z));
            return (there + beside) with { Y = place.Y };
        }
        float behind = Math.Max(Up(winger.Position) - GoalSide, Up(DefenseFormationPosition));
        _returns |= Up(Position) > behind;
        return place with
        {
            X = Math.Min(behind, Up(place) + LeavesLine * minds) * ahead,
            Z = Geometry.Lerp(winger.Position.Z - MathF.CopySign(Inside * (1 - minds / 2), winger.Position.Z), place.Z, room),
        };
    }

    /// <summary>
    /// The opponent on his wing who is closest to the corner. One farther inside doesn't count even if he is a little farther up: a long ball would find the winger alone.
    /// Null if nobody is there.
    /// </summary>
    private AiTestPlayer? WingerAt(Vector3 place)
    {
        AiTestPlayer? winger = null;
        float least = float.PositiveInfinity, side = MathF.Sign(DefaultFormationPosition.Z);
        foreach (var mind in _aiParentTeam.Others!.Players)
        {
            var enemy = mind.ParentPlayerAi;
            float wide = enemy.Position.Z * side, left = Up(enemy.Position) - wide;
            if (enemy.Type != FieldObjectType.FieldPlayer || wide <= OutWide || Up(enemy.Position) >= Up(place) + InReach) continue;
            if (left < least) (winger, least) = (enemy, left);
        }
        return winger;
    }
}
