/*
 * Steers through the gaps in order of X, then hands over to RunPlan's run to the finish. The gaps
 * are read again on each call while _next persists, so their order must hold during a run.
 */
using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>From one gap to the next.</summary>
public class ObstacleRunCareerPlan : RunPlan
{
    private const float Through = 4, Beyond = 1.5f;
    private int _next;

    /// <summary>The gates of the course, from left to right.</summary>
    protected virtual IEnumerable<Vector3> Gaps => Zones("gates").Select(Place);
    protected static Vector3 Place(PratciseCheckpoint zone) => zone.Object.WorldPosition;

    public override void Begin()
    {
        // RunPlan creates the dodger here, and Dodge needs it.
        base.Begin();
        _next = 0;
    }

    public override void Win()
    {
        var gaps = Gaps.OrderBy(static gap => gap.X).ToArray();
        while (_next < gaps.Length && Me.Position.X > gaps[_next].X + Beyond) _next++;
        // For a gap at X 20 he steers to 24, and the index moves on past 21.5, before he gets
        // there.
        if (_next == gaps.Length) base.Win();
        else Dodge(gaps[_next] + new Vector3(Through, 0, 0));
    }
}
