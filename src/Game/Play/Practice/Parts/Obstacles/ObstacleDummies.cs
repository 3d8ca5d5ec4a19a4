/*
 * Moves the section's dummies sideways between two limits, with speeds whose sign is the
 * direction. ResetAll draws directions and starting places, and UpdateAll then advances them by
 * frame time.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Dummies slide back and forth across the course, each faster than the one before, until they are struck or fall over.</summary>
internal sealed class ObstacleDummies : Obstacle
{
    private const float Side = 13, StartSide = 8, Slowest = 12, Faster = 3, Upright = 0.64f;

    private float[] _speeds = [];

    public override void ResetAll()
    {
        int way = Chance.Range(0, 2) == 0 ? 1 : -1;
        // Neighbours go opposite ways: with way at 1, three dummies get 12, -15 and 18.
        _speeds = [.. Targets.Select((_, i) => (Slowest + Faster * i) * (i % 2 == 0 ? way : -way))];
        base.ResetAll();
        // Must follow the base reset, which puts the targets back in their own places.
        foreach (var dummy in Targets) dummy.Object.Position = dummy.Object.Position with { Z = Chance.Range(-StartSide, StartSide) };
    }

    public override void UpdateAll()
    {
        for (int i = 0; i < Targets.Length; i++)
        {
            var dummy = Targets[i].Object;
            // An Up.Y below 0.64 means a tilt of more than about 50 degrees.
            if (dummy.Need<PratciseCheckpoint>().IntData != Hurts || dummy.Up.Y < Upright) continue;
            float z = dummy.Position.Z + _speeds[i] * Time.Delta;
            // The new direction comes from the side reached, so it always points inwards: 13.2 at
            // speed 12 becomes 13 at -12.
            if (MathF.Abs(z) > Side) (z, _speeds[i]) = (Math.Clamp(z, -Side, Side), -MathF.CopySign(_speeds[i], z));
            dummy.Position = dummy.Position with { Z = z };
        }
    }
}
