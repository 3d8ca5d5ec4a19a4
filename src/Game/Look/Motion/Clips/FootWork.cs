using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Turns the written positions of a foot into steps.</summary>
internal static class FootWork
{
    /// <summary>Below this height, a foot counts as planted.</summary>
    public const float OnGround = 0.003f;

    /// <param name="foot">The foot's first channel.</param>
    public static void Finish(BodyKeys keys, BodyChannel foot)
    {
        for (var channel = foot; channel <= foot + 4; channel++)
            if (keys[channel] == null) return;
        LiftSteps(keys, foot);
        TurnOnToes(keys, foot);
    }

    /// <summary>A foot planted in two places is lifted on the way.</summary>
    private static void LiftSteps(BodyKeys keys, BodyChannel foot)
    {
        var heights = keys[foot + 1]!;
        var (x, y, z) = (keys.Through(foot), keys.Through(foot + 1), keys.Through(foot + 2));
        foreach (var (from, to) in Moments(keys, foot, foot + 2))
        {
            float way = new Vector2(x.At(to) - x.At(from), z.At(to) - z.At(from)).Length(), lift = MathF.Min(0.02f + way * 0.16f, 0.12f);
            float low = MathF.Min(y.At(from), y.At(to)), high = MathF.Max(y.At(from), y.At(to));
            if (way < 0.02f || low > OnGround || high > lift || heights.Keys.Any(time => time > from && time < to)) continue;
            heights[(from + to) / 2] = lift;
        }
    }

    /// <summary>A foot that turns on the spot with its heel up turns on its toes, not on its ankle.</summary>
    private static void TurnOnToes(BodyKeys keys, BodyChannel foot)
    {
        var (x, y, z, pitch, yaw) = (keys.Through(foot), keys.Through(foot + 1), keys.Through(foot + 2), keys.Through(foot + 3), keys.Through(foot + 4));
        var turned = Vector2.Zero;
        foreach (var (from, to) in Moments(keys, foot, foot + 2, foot + 4))
        {
            bool stays = MathF.Abs(x.At(to) - x.At(from)) < 0.001f && MathF.Abs(z.At(to) - z.At(from)) < 0.001f
                && y.At(from) < OnGround && y.At(to) < OnGround && y.At((from + to) / 2) < OnGround;
            if (!stays) turned = default;
            else if (MathF.Max(pitch.At(from), pitch.At(to)) > 2) turned += Toes(yaw.At(from)) - Toes(yaw.At(to));
            if (turned == default) continue;
            keys.Set(foot, to, x.At(to) + turned.X);
            keys.Set(foot + 2, to, z.At(to) + turned.Y);
        }

        static Vector2 Toes(float yaw) => 0.125f * new Vector2(MathF.Sin(yaw * MathF.PI / 180), MathF.Cos(yaw * MathF.PI / 180));
    }

    /// <summary>The time spans between the keys of some channels.</summary>
    private static List<(float From, float To)> Moments(BodyKeys keys, params ReadOnlySpan<BodyChannel> channels)
    {
        var times = new SortedSet<float>();
        foreach (var channel in channels) times.UnionWith(keys[channel]!.Keys);
        return [.. times.Zip(times.Skip(1))];
    }
}
