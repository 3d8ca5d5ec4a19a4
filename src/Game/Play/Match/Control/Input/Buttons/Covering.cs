using System.Numerics;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

internal static class Covering
{
    /// <summary>In how many seconds the ball may be there: fading takes a moment.</summary>
    private const float Soon = 0.2f;

    /// <summary>Whether a part of the screen is in front of something on the pitch, or closer to it than this.</summary>
    public static bool Covers(this RectTransform part, FieldObject? thing, float around) =>
        thing is { IsDestroyed: false } && part.Covers(thing.Position, around);

    /// <summary>Whether it is in front of the ball, now or soon, or of the place where a kick will land or be met.</summary>
    public static bool CoversBall(this RectTransform part, float around) => Ball.Instance is { IsDestroyed: false } ball
        && (part.Covers(ball.Position, around) || part.Covers(ball.Position + ball.Velocity * Soon, around)
            || (ball.BallTargetMarker is { Active: true } ring && part.Covers(ring.WorldPosition, around))
            || (ball is { HasOwner: false, IsPassed: true } && part.Covers(ball.Target, around)));

    public static bool Covers(this RectTransform part, Team? team, float around)
    {
        for (int i = 0; i < team?.PlayerCount; i++)
        {
            if (part.Covers(team.GetPlayer(i), around)) return true;
        }
        return false;
    }

    public static bool Covers(this RectTransform part, Vector3 place, float around)
    {
        if (Camera.Main is not { } camera || part.Canvas is not { } canvas) return false;
        var seen = camera.WorldToScreen(place);
        var at = canvas.FromScreen(new(seen.X, seen.Y), part) + part.Size * part.Pivot;
        return at.X > -around && at.Y > -around && at.X < part.Size.X + around && at.Y < part.Size.Y + around;
    }
}
