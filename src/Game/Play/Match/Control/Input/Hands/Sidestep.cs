using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Nobody can steer exactly past an opponent: keys only know eight directions, and a thumb on a stick is off by a few degrees. The player on the ball finds the
/// gap next to that direction himself.
/// </summary>
internal static class Sidestep
{
    /// <summary>By how many degrees he may turn aside, with keys and with a stick.</summary>
    private const int Widest = 10, WidestByStick = 15, Step = 5;
    /// <summary>How far ahead he looks for opponents, and how much space he wants next to them.</summary>
    private const float Sight = 16, Room = 5;
    /// <summary>What a degree off the direction costs, compared with a unit too close to an opponent.</summary>
    private const float Detour = 0.02f;

    /// <summary>The direction closest to this one that leads past the opponents.</summary>
    public static Vector3 Past(Team opponents, Vector3 from, Vector3 way, bool isCoarse)
    {
        int widest = isCoarse ? Widest : WidestByStick;
        var best = way;
        float least = float.PositiveInfinity;
        for (int degrees = -widest; degrees <= widest; degrees += Step)
        {
            var tried = Vector3.Transform(way, Geometry.Yaw(degrees));
            float cost = Math.Abs(degrees) * Detour;
            foreach (var opponent in opponents.Players)
            {
                if (opponent is null) continue;
                var there = (opponent.Position - from) with { Y = 0 };
                float along = Vector3.Dot(there, tried);
                if (along is > 0 and < Sight) cost += Math.Max(0, Room - (there - tried * along).Length()) * (1 - along / Sight);
            }
            if (cost < least) (best, least) = (tried, cost);
        }
        return best;
    }
}
