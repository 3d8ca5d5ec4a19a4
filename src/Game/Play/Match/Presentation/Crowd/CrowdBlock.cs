/*
 * Reduces a group of seats to a box and a few outline points once, so that CrowdBlockRenderer can
 * test distance and visibility without visiting every spectator.
 */
using System.Numerics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Spectators who sit together and are drawn together.</summary>
internal sealed class CrowdBlock
{
    private const float TallestJump = 8;
    private static readonly Vector3[] s_ways = [.. from x in (int[])[-1, 0, 1]
        from y in (int[])[-1, 1]
        from z in (int[])[-1, 0, 1]
        select new Vector3(x, y, z)];

    private readonly Vector3 _min, _max;
    /// <summary>The outermost spectators in each direction.</summary>
    private readonly Vector3[] _outline;

    public CrowdBlock(int first, IReadOnlyCollection<Vector3> places)
    {
        (First, Count) = (first, places.Count);
        // Aggregate without a seed throws on an empty collection, so a block needs at least one
        // place.
        _min = places.Aggregate(Vector3.Min);
        _max = places.Aggregate(Vector3.Max) + new Vector3(0, TallestJump, 0);
        // Upward directions add the jump height, so the outline also covers leaping spectators;
        // Distinct drops points that are outermost in several directions.
        _outline = [.. s_ways.Select(way => places.MaxBy(p => Vector3.Dot(p, way)) + new Vector3(0, way.Y > 0 ? TallestJump : 0, 0)).Distinct()];
    }

    public int First { get; }
    public int Count { get; }
    public Vector3 Centre => (_min + _max) / 2;

    /// <summary>
    /// Zero when the eye is inside the box, because Clamp then returns the eye itself.
    /// </summary>
    public float DistanceTo(Vector3 eye) => Vector3.Distance(eye, Vector3.Clamp(eye, _min, _max));

    public bool IsSeen(Camera camera) => camera.Sees(_outline);
}
