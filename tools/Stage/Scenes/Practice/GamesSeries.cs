/*
 * Plays the chosen games in each requested combination of input way and player skill, several
 * tries each, and prints one line per combination. Games collects the candidates, Run spreads the
 * tries over parallel workers that each call Play, and Print sums up the outcomes once the workers
 * are done. A try has its own host and reports through the text that Trainee describes, which is
 * matched against the pattern at the end. The wording of that text and the pattern must therefore
 * change together.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Practice;

/// <summary>
/// "run lessons --set tries=6": plays every skill game of the daily challenges and the cups, or the practices listed in "games", with a
/// clumsy, an average and a good player, by keys and by mouse ("ways=keys,pad,mouse,touch"). Prints how many runs earned no, one, two and
/// three stars, and the results, worst first, so that thresholds can be based on measurements. "crew" is the number running in parallel,
/// "players=good" selects one player.
/// </summary>
internal static partial class GamesSeries
{
    /// <summary>
    /// Upper limit of 21,600 frames for one try, so that a game that doesn't finish can't hold up
    /// its worker for good.
    /// </summary>
    private const int LongestRun = 60 * 60 * 6;

    /// <summary>Where a skill game is used.</summary>
    private sealed record Game(GameType Mode, BaseChallengeDefinition Challenge);

    /// <summary>
    /// Value is the figure for which the stars were given, such as a time or a score.
    /// </summary>
    private sealed record Result(int Stars, float Value, float Seconds);

    public static int Run(StageOptions options)
    {
        int tries = (int)options.Get("tries", 1f);
        string[] only = options.Get("games", "").Split(',', StringSplitOptions.RemoveEmptyEntries);
        string[] ways = options.Get("ways", "keys,mouse").Split(',');
        string[] players = options.Get("players", "clumsy,average,good").Split(',');
        // The order of the clauses sets the order of the printed lines: by game, then way, then
        // skill. An empty "games" lets every game pass.
        var all = (from game in Games()
                   where only.Length == 0 || only.Contains($"{game.Challenge.PratciseId}")
                   from way in ways
                   from skill in players
                   select (game, way, skill)).ToArray();
        // One row per combination and one column per try. Each iteration writes only its own cell,
        // so no lock is needed; a cell stays null if its try came to no end.
        var results = new Result?[all.Length, tries];
        // The flat index holds both coordinates: with tries=6, i=14 is combination 14 / 6 = 2 and
        // try 14 % 6 = 2.
        Parallel.For(0, all.Length * tries, new() { MaxDegreeOfParallelism = (int)options.Get("crew", 4f) }, i =>
        {
            var (game, way, skill) = all[i / tries];
            // The seed depends only on the try, so all combinations are measured with the same
            // series of seeds.
            results[i / tries, i % tries] = Play(options, options.Seed + i % tries, game, way, skill);
        });
        for (int i = 0; i < all.Length; i++) Print(all[i].game, all[i].way, all[i].skill, [.. Enumerable.Range(0, tries).Select(n => results[i, n])]);
        return 0;
    }

    private static void Print(Game game, string way, string skill, Result?[] tries)
    {
        var challenge = game.Challenge;
        // OfType drops the null entries, so the figures below count finished tries only.
        var ended = tries.OfType<Result>().ToArray();
        // Counts for 0, 1, 2 and 3 stars, in this order.
        string stars = string.Join(' ', Enumerable.Range(0, 4).Select(n => $"{ended.Count(result => result.Stars == n),2}"));
        var values = ended.Select(result => result.Value);
        // Worst first: a long time is bad, so times fall, while scores and other values rise.
        string reached = string.Join(' ',
            (challenge.Type == LevelChallengeType.Time
                ? values.OrderDescending()
                : values.Order()).Select(value => value.ToString("0.#", CultureInfo.InvariantCulture)));
        string open = ended.Length < tries.Length ? $", {tries.Length - ended.Length} without an end" : "";
        // DefaultIfEmpty supplies a 0, because Average throws on an empty sequence when no try has
        // finished.
        Console.WriteLine(FormattableString.Invariant($"{challenge.PratciseId} {challenge.Name,-18} {way,-8} {skill,-7} stars {stars}   reached {reached}   {ended.Select(result => result.Seconds).DefaultIfEmpty().Average():0} s{open}"));
    }

    /// <summary>Each practice once.</summary>
    private static Game[] Games()
    {
        using var host = new Host(new());
        IEnumerable<Game> all =
        [
            .. Database.DailyChallenges.AllLevels.Select(level => new Game(GameType.DailyChallenge, level)),
            .. Database.Copa.AllLevels.Select(level => new Game(GameType.Copa, level)),
            .. Database.Euro.AllLevels.Select(level => new Game(GameType.Euro, level)),
            .. Database.LoC.AllLevels.Select(level => new Game(GameType.LoC, level)),
            .. Database.Qatar.AllLevels.Select(level => new Game(GameType.Qatar, level)),
        ];
        // DistinctBy keeps the first game of a practice, so a daily challenge wins over a cup
        // level with the same practice. The list is filled here, before the host is disposed.
        return [.. all.Where(game => game.Challenge is { PratciseId: > 0, NumRanks: > 0 }).DistinctBy(game => game.Challenge.PratciseId)];
    }

    private static Result? Play(StageOptions options, int seed, Game game, string way, string skill)
    {
        // These settings replace those of the same name from the command line; the others are
        // passed on. With "runs=win" the trainee has a single intended result.
        using var host = StageScenes.Open(options.With(seed, $"mode={game.Mode}", $"id={game.Challenge.Id}", $"way={way}", $"skill={skill}", "runs=win"));
        for (int frame = 0; frame < LongestRun && !host.WantsToQuit; frame++) host.Frame();
        var state = new Dictionary<string, object?>();
        Find.Any<Trainee>()?.Describe(state);
        // Only the first described value is read. "48 s, 2 stars for 55.5" becomes 2 stars, value
        // 55.5 and 48 seconds; without a trainee or a match the result is null.
        return Reached().Match(state.Values.FirstOrDefault()?.ToString() ?? "") is { Success: true } match
            ? new(int.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture), float.Parse(match.Groups[3].Value, CultureInfo.InvariantCulture),
                float.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture))
            : null;
    }

    /// <summary>
    /// The groups are seconds, stars and value, in this order, while Result takes the seconds last.
    /// </summary>
    [GeneratedRegex(@"(\d+) s, (\d) stars for (-?[\d.]+)")]
    private static partial Regex Reached();
}
