namespace Vantrel.Kickvale.Audio;

/// <summary>A line through points in time, for volume, pitch or brightness.</summary>
internal readonly struct Curve(params (double Time, double Value)[] points)
{
    public double At(double time)
    {
        if (time <= points[0].Time) return points[0].Value;
        for (int i = 1; i < points.Length; i++)
        {
            if (time >= points[i].Time) continue;
            var (t0, v0) = points[i - 1];
            var (t1, v1) = points[i];
            return v0 + (v1 - v0) * (time - t0) / (t1 - t0);
        }
        return points[^1].Value;
    }
}
