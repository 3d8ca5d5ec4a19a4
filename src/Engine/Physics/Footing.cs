using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2.Collision;

namespace Vantrel.Engine.Physics;

/// <summary>Keeps people out of walls, posts and props.</summary>
internal static class Footing
{
    /// <summary>People step over anything lower than the first height and duck under anything above the second.</summary>
    private const float AnkleHeight = 0.3f, ChestHeight = 3;
    /// <summary>Getting out of a corner takes more than one push.</summary>
    private const int MaxPushes = 3;

    /// <summary>The closest position on the ground where a walking body touches nothing immovable.</summary>
    public static Vector3 KeepOut(Body body, Vector3 to, List<Collider> solids)
    {
        if (body.Solids.Count == 0) return to;
        var walker = body.Solids[0];
        walker.Follow();
        var start = body.Object.WorldPosition;
        for (int push = 0; push < MaxPushes; push++)
        {
            var before = to;
            foreach (var obstacle in CollectionsMarshal.AsSpan(solids))
            {
                var shift = to - start;
                if (!obstacle.Box.Touches(new(walker.Box.Low + shift, walker.Box.High + shift))) continue;
                float ground = walker.Box.Low.Y + shift.Y;
                if (obstacle.Body is { StandsFast: false } || obstacle.Box.High.Y < ground + AnkleHeight || obstacle.Box.Low.Y > ground + ChestHeight) continue;
                to += WayOut(walker, walker.At + shift, obstacle);
            }
            if (to == before) break;
        }
        return to;
    }

    private static Vector3 WayOut(Collider walker, Vector3 at, Collider obstacle)
    {
        if (!NarrowPhase.MprEpa(obstacle.Shape, walker.Shape, obstacle.Turn, walker.Turn, obstacle.At, at, out _, out _, out var normal, out float depth))
        {
            return default;
        }
        var aside = new Vector3(normal.X, 0, normal.Z);
        float flat = aside.Length();
        // Anything below or above him is not in his way.
        return flat < 0.5f ? default : aside * (depth / (flat * flat));
    }
}
