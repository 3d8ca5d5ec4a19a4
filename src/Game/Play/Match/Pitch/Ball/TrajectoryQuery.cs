/*
 * Blends up to four recorded shots into one estimate of where the ball is at a given time. A
 * caller empties the query, gives it the kick's angle and power with Setup, adds the neighbouring
 * samples and then calls Sort, which orders them and works out the blend weights. QueryX and
 * QueryY rely on that order and those weights, so Sort has to run after Setup and the last Add.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Interpolates between the recorded shots closest to a kick.</summary>
public sealed class TrajectoryQuery
{
    public const int QueryLength = 4;
    /// <summary>
    /// With four samples, this puts the lower elevation at 0 and 1 and the higher at 2 and 3,
    /// weaker shot first in each pair. The indices in Sort and Query depend on it.
    /// </summary>
    private static readonly Comparer<TrajectorySample> s_byAngleThenPower = Comparer<TrajectorySample>.Create(static (x, y) =>
        x.AngleY != y.AngleY ? x.AngleY.CompareTo(y.AngleY) : x.ShotPower.CompareTo(y.ShotPower));

    /// <summary>
    /// Reused from kick to kick; only the first Size entries count, and a span from Samples shows
    /// later changes.
    /// </summary>
    private readonly TrajectorySample[] _query = new TrajectorySample[QueryLength];
    private float _angle, _power;

    public int Size { get; private set; }
    public float PowerLerp { get; private set; }
    public float AngleLerp { get; private set; }
    /// <summary>Whether the two samples differ in power rather than in elevation.</summary>
    public bool AnglesAreSame { get; private set; }
    public ReadOnlySpan<TrajectorySample> Samples => _query.AsSpan(0, Size);

    public void Setup(float angle, float power) => (_angle, _power) = (angle, power);
    public void Clear() => Size = 0;

    public bool Add(TrajectorySample sample)
    {
        if (Size == QueryLength) return false;
        _query[Size++] = sample;
        return true;
    }

    public void Sort()
    {
        AnglesAreSame = false;
        if (Size <= 1)
        {
            PowerLerp = AngleLerp = 0;
            return;
        }
        Array.Sort(_query, 0, Size, s_byAngleThenPower);
        if (Size == 2)
        {
            // Two samples span only one axis, so one weight is used and the other stays 0.
            AnglesAreSame = TrajectorySampleData.IsNear(_query[0].AngleY, _query[1].AngleY);
            PowerLerp = AnglesAreSame ? PowerShare : 0;
            AngleLerp = AnglesAreSame ? 0 : AngleShare(1);
        }
        else if (Size == QueryLength)
        {
            PowerLerp = PowerShare;
            AngleLerp = AngleShare(2);
        }
    }

    private float PowerShare => Geometry.InverseLerp(_query[0].ShotPower, _query[1].ShotPower, _power);
    private float AngleShare(int to) => Geometry.InverseLerp(_query[0].AngleY, _query[to].AngleY, _angle);

    /// <summary>How far the ball has travelled. Returns false once all samples have come to rest.</summary>
    public bool QueryX(float time, out float result, bool tIsNormalized) => Query(time, 0, out result, tIsNormalized);

    /// <summary>How high the ball is.</summary>
    public bool QueryY(float time, out float result, bool tIsNormalized) => Query(time, 1, out result, tIsNormalized);

    public bool Query(float time, int axis, out float result, bool tIsNormalized)
    {
        result = 0;
        if (!tIsNormalized && !IsUnderWay(time)) return false;
        result = Size switch
        {
            1 => At(0),
            2 => Geometry.Lerp(At(0), At(1), AnglesAreSame ? PowerLerp : AngleLerp),
            QueryLength => Geometry.Lerp(Geometry.Lerp(At(0), At(1), PowerLerp), Geometry.Lerp(At(2), At(3), PowerLerp), AngleLerp),
            _ => 0,
        };
        return true;

        float At(int index)
        {
            var sample = _query[index];
            // Each sample keeps to its own duration. With durations of 2 and 3 seconds, time 2.5
            // reads the first at 2 and the second at 2.5, while a normalized 0.5 reads them at 1
            // and 1.5.
            float at = tIsNormalized ? Math.Clamp(time, 0, 1) * sample.Duration : Math.Clamp(time, 0, sample.Duration);
            return (axis == 0 ? sample.CurveX : sample.CurveY).At(at);
        }
    }

    private bool IsUnderWay(float time)
    {
        // The longest sample decides, and a time equal to its duration already counts as at rest.
        foreach (var sample in Samples)
        {
            if (sample.Duration > time) return true;
        }
        return false;
    }
}
