using System.Numerics;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

internal static class Covering
{
    /// <summary>In how many seconds the ball may be there: fading takes a moment.</summary>
    private const float Soon = 0.2f;
    public const float HeadHeight = 5;
    /// <summary>How far from the ball players matter to what happens next.</summary>
    public const float NearBall = 12 * PitchSize.PerMetre;

    /// <summary>Whether a part of the screen is in front of the ball or a player, from head to foot, or closer to him than this.</summary>
    public static bool Covers(this RectTransform part, FieldObject? thing, float around) => thing is { IsDestroyed: false }
        && (part.Covers(thing.Position, around) || (thing is BallOwner && part.Covers(thing.Position + HeadHeight * Vector3.UnitY, around)));

    /// <summary>Whether it is in front of the ball, now or soon, or of the place where a kick will land or be met.</summary>
    public static bool CoversBall(this RectTransform part, float around) => Ball.Instance is { IsDestroyed: false } ball
        && (part.Covers(ball.Position, around) || part.Covers(ball.Position + ball.Velocity * Soon, around)
            || (ball.BallTargetMarker is { Active: true } ring && part.Covers(ring.WorldPosition, around))
            || (ball is { HasOwner: false, IsPassed: true } && part.Covers(ball.Target, around)));

    public static bool CoversAnyone(this RectTransform part, float around) =>
        part.Covers(GameBase.Current.TeamA, around) || part.Covers(GameBase.Current.TeamB, around);

    /// <summary>Whether it is in front of a player who is close to the ball. Most of the others are only passing by.</summary>
    public static bool CoversAnyoneAtBall(this RectTransform part, float around) => Ball.Instance is { IsDestroyed: false } ball
        && (part.Covers(GameBase.Current.TeamA, around, ball) || part.Covers(GameBase.Current.TeamB, around, ball));

    /// <param name="near">If given, only players who are close to it count.</param>
    public static bool Covers(this RectTransform part, Team? team, float around, Ball? near = null)
    {
        for (int i = 0; i < team?.PlayerCount; i++)
        {
            var player = team.GetPlayer(i);
            if (near != null && player != null && Vector3.Distance(player.Position, near.Position) > NearBall) continue;
            if (part.Covers(player, around)) return true;
        }
        return false;
    }

    public static bool CoversGoal(this RectTransform part, float around) => Stadium.Instance is { } stadium
        && (part.Covers(stadium.Branka(FieldSide.Left), around) || part.Covers(stadium.Branka(FieldSide.Right), around));

    private static bool Covers(this RectTransform part, Branka goal, float around)
    {
        // A button is smaller than the goal, and may be in the middle of it.
        for (int i = 0; i < 4; i++)
        {
            var corner = goal.GetCorner(i);
            if (part.Covers(corner, around) || part.Covers(corner with { Z = 0 }, around)) return true;
        }
        return false;
    }

    /// <summary>Whether it is in front of the marker above a player, which waits at the edge of the screen while he is out of view.</summary>
    public static bool Covers(this RectTransform part, PlayerSelector? selector, float around) =>
        selector is { Marker: { Enabled: true, Canvas: { Enabled: true } canvas } marker }
            && part.CoversPoint(canvas.ToScreen(marker.Size * (new Vector2(0.5f) - marker.Pivot), marker), around);

    public static bool Covers(this RectTransform part, Vector3 place, float around) =>
        Camera.Main?.WorldToScreen(place) is { } seen && part.CoversPoint(new(seen.X, seen.Y), around);

    private static bool CoversPoint(this RectTransform part, Vector2 seen, float around)
    {
        if (part.Canvas is not { } canvas) return false;
        var at = canvas.FromScreen(seen, part) + part.Size * part.Pivot;
        return at.X > -around && at.Y > -around && at.X < part.Size.X + around && at.Y < part.Size.Y + around;
    }
}
