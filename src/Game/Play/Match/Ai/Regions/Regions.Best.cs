using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The cells to which the player on the ball may play it, best first.
public sealed partial class Regions
{
    private const int NearestReach = 6, FarthestReach = 20, LeastBehind = 2, MostBehind = 4, NarrowestView = 60, WidestView = 180;
    private const int LongestRanked = 63, Unreachable = -2;

    /// <summary>Adds weight to the cells of the team's own players: the closer to the goal being attacked, the more.</summary>
    /// <param name="refX">The column of that goal.</param>
    /// <param name="free">Extra weight for players with a zero-weight cell in front of them.</param>
    public void DistRegionWeights(int refX, float distMult, FieldSide side, int free)
    {
        int ahead = side == FieldSide.Left ? 1 : -1;
        foreach (var region in _regions)
        {
            if ((_flags[region.Index] & (RegionFlags.TEAMON_FLAG | RegionFlags.TEAMNEIGHBOUR_FLAG)) == 0) continue;
            int away = Math.Abs(refX - region.X);
            int bonus = Round(Geometry.Lerp(_columns * distMult, 0, away / (float)_columns));
            if (_columns * 0.25f >= away) bonus *= 2;
            if (PosIsValid(region.X + ahead, region.Y) && this[region.X + ahead, region.Y]!.Weight == 0) bonus += free;
            region.Weight += bonus;
        }
    }

    /// <summary>Searches in a cone towards the goal, which grows wider and longer the longer he has had the ball under control.</summary>
    /// <param name="ballHandling">0 when he has just got the ball, 100 when he fully controls it.</param>
    public bool GetBestRegions(int count, int refX, int refY, FieldSide side, Region here, float ballHandling, Region?[] best)
    {
        if (count < 1) return false;
        Array.Clear(best, 0, count);
        float handling = ballHandling / 100;
        int reach = Round(Geometry.Lerp(NearestReach, FarthestReach, handling)), behind = Round(Geometry.Lerp(LeastBehind, MostBehind, handling));
        int view = Round(Geometry.Lerp(NarrowestView, WidestView, handling));
        var from = RegionToWorldPos(here);
        var ahead = RegionFactory!.RegionToWorldPos(refX, refY) - from;
        foreach (var region in _regions)
        {
            if (region.Weight <= 0 || (_flags[region.Index] & Playable) == 0) continue;
            int away = Math.Abs(region.X - here.X) + Math.Abs(region.Y - here.Y);
            if (away > behind)
            {
                float angle = Angle(ahead, RegionToWorldPos(region) - from);
                if (angle > view) continue;
                if (reach - Geometry.InverseLerp(NarrowestView, WidestView, angle) * (reach - NearestReach) < away) continue;
            }
            Rank(region, count, refX, refY, side, best);
        }
        return best[0] != null;
    }

    /// <summary>The cells to which a first-generation player may go or, with the ball, pass.</summary>
    public bool GetBestRegions(int refX, int refY, bool hasBall, bool isAttacking, FieldSide side, Region?[] best)
    {
        Array.Clear(best);
        var open = RegionFlags.MOVERANGE_FLAG | (isAttacking && hasBall ? RegionFlags.TEAMON_FLAG | RegionFlags.TEAMFOV_FLAG : RegionFlags.None);
        // Defending players prefer to go back.
        var ahead = isAttacking == (side == FieldSide.Left) ? FieldSide.Left : FieldSide.Right;
        foreach (var region in _regions)
        {
            if (region.Weight != 0 && (_flags[region.Index] & open) != 0) Rank(region, best.Length, refX, refY, ahead, best);
        }
        return best[0] != null;
    }

    private const RegionFlags Playable = RegionFlags.GOAL_FLAG | RegionFlags.TEAMON_FLAG | RegionFlags.TEAMNEIGHBOUR_FLAG | RegionFlags.TEAMONOFFENSEPOSITION;

    private static void Rank(Region region, int count, int refX, int refY, FieldSide side, Region?[] best)
    {
        for (int i = 0; i < count; i++)
        {
            if (best[i] is { } other && !RanksBefore(region, other, refX, refY, side)) continue;
            for (int j = count - 1; j > i; j--) best[j] = best[j - 1];
            best[i] = region;
            return;
        }
    }

    /// <summary>Orders by weight, then by distance to the goal, then by direction towards it.</summary>
    private static bool RanksBefore(Region a, Region b, int refX, int refY, FieldSide side)
    {
        int first = Key(a), second = Key(b);
        return first != second ? first > second : side == FieldSide.Left ? a.X > b.X : a.X < b.X;

        int Key(Region r)
        {
            int away = Math.Abs(r.X - refX) + Math.Abs(r.Y - refY);
            return away > LongestRanked ? Unreachable : (r.Weight << 7) | (126 - 2 * away);
        }
    }

    private static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = a.Length() * b.Length();
        return lengths == 0 ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) / Geometry.Radians;
    }

    internal static int Round(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);
}
