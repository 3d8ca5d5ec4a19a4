/*
 * Gathers the outcome of each launch and turns it into readable state. LaunchDrill calls Count
 * once per launch, which compares the game's reports with the line crossing FlightWatch found and
 * passes free landings to CountLanding. Tell writes totals, worst misses and mismatches, and can
 * be called at any time, even before the first launch.
 */
using System.Globalization;
using System.Numerics;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>The results of many launches.</summary>
internal sealed class LaunchTally
{
    /// <summary>
    /// In degrees. From here on a miss is measured as a share of the distance, below it in units.
    /// </summary>
    private const float Steep = 20;

    private readonly SortedDictionary<string, int> _reports = new(StringComparer.Ordinal);
    private readonly List<string> _wrong = [], _restless = [];
    private readonly List<float> _penaltyTimes = [];
    private float _worstSteep, _worstFlat;
    private int _launches, _landed, _penalties, _scored;

    public void Count(in Launch launch, Vector3 start, float elevation, Vector3 target, FlightWatch flight, IReadOnlyList<string> reports, bool rests)
    {
        // Raised first, so the entries below subtract 1 to name the launch by its index from 0.
        _launches++;
        if (!rests) _restless.Add($"{_launches - 1} {launch.Kind}: at {flight.Object.WorldPosition}");
        if (flight.Landing is { } landing) CountLanding(start, elevation, target, landing);
        if (launch.Kind == LaunchKind.Penalty)
        {
            _penalties++;
            if (flight.Crossed.StartsWith("goal", StringComparison.Ordinal)) _scored++;
            if (flight.ToGoalLine is { } time) _penaltyTimes.Add(time);
        }
        string told = string.Join(" + ", reports);
        string key = told.Length == 0 ? "in play" : told;
        _reports[key] = _reports.GetValueOrDefault(key) + 1;
        // Uses told rather than key, so that no report and no crossing, both empty, count as
        // agreement. Two reports joined by " + " never match a single crossing.
        if (told != flight.Crossed) _wrong.Add($"{_launches - 1} {launch.Kind}: \"{told}\" for \"{flight.Crossed}\" at {flight.Crossing}");
    }

    private void CountLanding(Vector3 start, float elevation, Vector3 target, Vector3 landing)
    {
        _landed++;
        // Heights are left out, so only the distance along the ground counts.
        float off = Vector3.Distance(landing with { Y = 0 }, target with { Y = 0 });
        // Landing 3 units off a target 60 units away gives 0.05, shown as 5 percent.
        if (elevation >= Steep) _worstSteep = Math.Max(_worstSteep, off / Vector3.Distance(start with { Y = 0 }, target with { Y = 0 }));
        else _worstFlat = Math.Max(_worstFlat, off);
    }

    public void Tell(IDictionary<string, object?> state)
    {
        state["launches"] = _launches;
        state["landed freely"] = _landed;
        state["farthest off"] = string.Create(CultureInfo.InvariantCulture,
            $"{_worstSteep:P2} of the way from {Steep} degrees on, {_worstFlat:0.0} units below");
        // Without penalties, the divisor of 1 and the default entry yield zeros, where an average
        // of nothing would throw.
        state["scoring aims that go in"] = string.Create(CultureInfo.InvariantCulture,
            $"{_scored} of {_penalties}, {_scored / (float)Math.Max(1, _penalties):P1}, after {_penaltyTimes.DefaultIfEmpty().Average():0.00} s");
        state["reports"] = _reports;
        // Shows the first 20 only; the full number follows under "wrong".
        state["wrong reports"] = _wrong.Take(20);
        state["wrong"] = _wrong.Count;
        state["never came to rest"] = _restless;
    }
}
