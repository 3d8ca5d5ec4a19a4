using System.Globalization;
using System.Text.RegularExpressions;
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Practice;

/// <summary>
/// "run lessons --set tries=6": plays every daily challenge, or the one that "id" names, with a clumsy, an average and a good player, by keys
/// and by gestures, and prints what each of them reached: so thresholds are measured, not guessed. "crew" play at the same time.
/// </summary>
internal static partial class GamesSeries
{
    private const int LongestRun = 60 * 60 * 6;

    private sealed record Result(int Stars, float Value, float Seconds);

    public static int Run(StageOptions options)
    {
        int tries = (int)options.Get("tries", 1f), only = (int)options.Get("id", 0f);
        int[] challenges = only > 0 ? [only] : [.. Ids()];
        var all = (from id in challenges from swipe in (int[])[0, 1] from skill in Enum.GetValues<Skill>() select (id, swipe, skill)).ToArray();
        string[] lines = new string[all.Length];
        Parallel.For(0, all.Length, new() { MaxDegreeOfParallelism = (int)options.Get("crew", 4f) }, i =>
        {
            var (id, swipe, skill) = all[i];
            var results = Enumerable.Range(0, tries).Select(n => Play(options, options.Seed + n, id, swipe, skill, out lines[i])).ToArray();
            string stars = string.Join(' ', results.Select(result => result?.Stars.ToString(CultureInfo.InvariantCulture) ?? "-"));
            string values = string.Join(' ', results.Select(result => result?.Value.ToString("0.#", CultureInfo.InvariantCulture) ?? "-"));
            lines[i] = $"{id,2} {lines[i],-22} {(swipe == 1 ? "gestures" : "keys"),-8} {skill,-7} stars {stars}   reached {values}   {results.Average(result => result?.Seconds ?? 0):0} s";
        });
        foreach (string line in lines) Console.WriteLine(line);
        return 0;
    }

    private static IEnumerable<int> Ids()
    {
        using var host = new Host(new());
        return [.. Database.DailyChallenges.AllLevels.Select(level => level.Id)];
    }

    private static Result? Play(StageOptions options, int seed, int id, int swipe, Skill skill, out string name)
    {
        string way = swipe == 1 ? "mouse" : "keys";
        using var host = StageScenes.Open(options.With(seed, "mode=DailyChallenge", $"id={id}", $"swipe={swipe}", $"way={way}", $"skill={skill}", "runs=win"));
        for (int frame = 0; frame < LongestRun && !host.WantsToQuit; frame++) host.Frame();
        var state = new Dictionary<string, object?>();
        Find.Any<Trainee>()?.Tell(state);
        string said = state.Values.FirstOrDefault()?.ToString() ?? "";
        name = said.Split(' ')[0];
        return Reached().Match(said) is { Success: true } match
            ? new(int.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture), float.Parse(match.Groups[3].Value, CultureInfo.InvariantCulture), float.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture))
            : null;
    }

    [GeneratedRegex(@"(\d+) s, (\d) stars for (-?[\d.]+)")]
    private static partial Regex Reached();
}
