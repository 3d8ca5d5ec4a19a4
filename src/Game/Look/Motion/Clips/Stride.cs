using System.Numerics;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>
/// How a clip stretches for a player who arrives faster than it was written for (or shrinks for a slower one): the body drifts on and slows
/// down, planted feet stay in place, and swinging feet make up for it. Each curve goes from 0 to a fraction of the extra distance.
/// </summary>
public sealed record Stride(float Speed, Curve Body, Curve LeftFoot, Curve RightFoot, Curve Ball)
{
    /// <summary>Seconds in which a body's momentum fades.</summary>
    private const float Drift = 0.28f;

    /// <param name="momentum">As a fraction of a normal run.</param>
    /// <returns>The extra distance in metres.</returns>
    public float Extra(float momentum) => Math.Clamp((Gait.SpeedAt(momentum) - Speed) * Drift, -0.35f, 0.75f);

    internal static Stride Find(BodyKeys keys, float seconds, (float Time, Vector3 Place)? touch)
    {
        var body = Curve.Calm([.. Enumerable.Range(0, 9).Select(i => (seconds * i / 8, Drifted(seconds * i / 8, seconds)))]);
        Curve left = FootCurve(keys, LeftFootX, seconds) ?? body, right = FootCurve(keys, RightFootX, seconds) ?? body, ball = body;
        if (touch is var (time, place))
        {
            // The ball is where the foot that kicks it will be.
            bool isRight = MathF.Abs(keys.At(RightFootZ, time) - place.Z) < MathF.Abs(keys.At(LeftFootZ, time) - place.Z);
            ball = Curve.Calm((0, 0), (time, (isRight ? right : left).At(time)));
        }
        return new(keys.At(BodyKeys.RootZ, 0.1f) / 0.1f, body, left, right, ball);
    }

    private static float Drifted(float time, float seconds) => (1 - MathF.Exp(-time / Drift)) / (1 - MathF.Exp(-seconds / Drift));

    /// <summary>A foot planted from the start stays in place; one planted later lands below the middle of the body's drift over it.</summary>
    private static Curve? FootCurve(BodyKeys keys, BodyChannel foot, float seconds)
    {
        const float step = 1 / 60f;
        var height = keys.Through(foot + 1);
        var stands = new List<(float Time, float Share)>();
        float since = -1;
        for (float time = 0; time <= seconds + step; time += step)
        {
            bool down = time <= seconds && height.At(time) < FootWork.OnGround;
            if (down && since < 0) since = time;
            if (down || since < 0) continue;
            float share = since == 0 ? 0 : Drifted((since + time) / 2, seconds);
            stands.Add((since, share));
            if (time - step > since) stands.Add((time - step, share));
            since = -1;
        }
        return stands.Count == 0 ? null : Curve.Calm([.. stands]);
    }
}
