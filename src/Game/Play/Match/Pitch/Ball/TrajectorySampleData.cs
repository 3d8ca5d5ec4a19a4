/*
 * Keeps the table of recorded shots, finds those surrounding a kick and converts the table from
 * and to JSON. QueryData fills a TrajectoryQuery that the caller owns, running its whole sequence
 * from Clear to Sort, so the query can be read straight afterwards. Read and Write share the Row
 * layout, in which each curve is a list of time and value pairs.
 */
using System.Text.Json;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>Recorded shots on a grid of elevations and powers.</summary>
public sealed class TrajectorySampleData
{
    public const float ShotDelta = 0.1f, AngleDelta = 5;
    private const string File = "Match/trajectories.json";
    /// <summary>
    /// Loaded on first use and then shared, so samples added to it are seen by every user of
    /// Recorded.
    /// </summary>
    private static readonly Lazy<TrajectorySampleData> s_recorded = new(() => Content.Read(File, Read));

    private readonly List<TrajectorySample> _data = [];

    /// <summary>The recordings that ship with the game.</summary>
    public static TrajectorySampleData Recorded => s_recorded.Value;

    public IReadOnlyList<TrajectorySample> Data => _data;
    public void AddData(TrajectorySample sample) => _data.Add(sample);

    /// <summary>Selects the samples around a kick, four inside the grid and two at its edge.</summary>
    public void QueryData(float angle, float shotPower, TrajectoryQuery query)
    {
        query.Clear();
        query.Setup(angle, shotPower);
        // The grid lines at or below the kick: 12 degrees at power 0.37 gives 10 and 0.3, so the
        // samples at 10 and 15 degrees with powers 0.3 and 0.4 are picked. The factor 10 is the
        // inverse of ShotDelta, and the two must change together.
        float angleBelow = MathF.Truncate(angle / AngleDelta) * AngleDelta, powerBelow = MathF.Truncate(shotPower * 10) * ShotDelta;
        foreach (var sample in _data)
        {
            if (IsOneOf(sample.AngleY, angleBelow, AngleDelta) && IsOneOf(sample.ShotPower, powerBelow, ShotDelta)) query.Add(sample);
        }
        query.Sort();
    }

    /// <summary>
    /// Multiplied steps need not match the stored numbers bit for bit, hence the tolerance instead
    /// of equality.
    /// </summary>
    private static bool IsOneOf(float value, float below, float step) => IsNear(value, below) || IsNear(value, below + step);

    /// <summary>Equal within floating-point precision.</summary>
    internal static bool IsNear(float a, float b) => MathF.Abs(a - b) < Math.Max(1e-6f * Math.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    // ---- File ------------------------------------------------------------------------------------------------------

    private sealed record Row(float Angle, float Power, float Distance, float[][] X, float[][] Y);

    public static TrajectorySampleData Read(string json)
    {
        var data = new TrajectorySampleData();
        foreach (var row in JsonSerializer.Deserialize<Row[]>(json, JsonSerializerOptions.Web)!)
        {
            data.AddData(new(row.Angle, row.Power, row.Distance, Curve(row.X), Curve(row.Y)));
        }
        return data;

        static Curve Curve(float[][] keys)
        {
            var curve = new Curve();
            // A key holds the time first, then the value.
            foreach (float[] key in keys) curve.Add(key[0], key[1]);
            return curve;
        }
    }

    /// <summary>One shot per line, so that two recordings can be compared.</summary>
    public string Write()
    {
        // Rounding means that reading the text back gives values to three decimals and key times
        // to four, not the exact floats.
        var rows = _data.Select(s => new Row(Round(s.AngleY), Round(s.ShotPower), Round(s.Distance), Keys(s.CurveX), Keys(s.CurveY)));
        return $"[\n{string.Join(",\n", rows.Select(row => JsonSerializer.Serialize(row, JsonSerializerOptions.Web)))}\n]\n";

        static float Round(float value) => MathF.Round(value, 3);
        static float[][] Keys(Curve curve) => [.. curve.Keys.Select(k => (float[])[MathF.Round(k.Time, 4), Round(k.Value)])];
    }
}
