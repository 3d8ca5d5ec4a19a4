/*
 * Plays many matches in parallel, each in a host of its own, and prints one report about them all.
 * Run hands each finished record to two Side objects, which add up one side's numbers across the
 * matches, and keeps it in an array by match number. Once the parallel loop is over, the records
 * are merged, PlayAnalysis computes named figures from them, and Print compares some of these with
 * the limits in s_wanted. The running matches share the sums, so those are changed under a lock or
 * with Interlocked.
 */
using System.Globalization;
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Stage.Scenes.Match.Whole;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>
/// Plays the same eight-minute match many times with different seeds and compares the statistics with real football: "--set matches=50".
/// "crew" is the number of matches running in parallel. With "played=both", a bot plays each club both at home and away.
/// </summary>
internal static class MatchSeries
{
    private const int Crew = 4;
    private const string EightMinutes = "4";

    /// <summary>
    /// Figure has to be spelt like a name that PlayAnalysis.Figures yields, since Print looks it up
    /// in a dictionary and an unknown name throws. Least and Most themselves are still within the
    /// limits; Real is only printed.
    /// </summary>
    private readonly record struct Goal(string Figure, string What, string Real, double Least, double Most);

    /// <summary>
    /// Print shows a Most of 99 or more as no upper limit and a Least of 0 as no lower one, so 75
    /// to 100 reads "75+" and 0 to 15 reads "-15".
    /// </summary>
    private static readonly Goal[] s_wanted =
    [
        new("passes completed %", "passes that arrive, %", "72 to 80", 75, 100),
        new("passes from outer quarters %", "of all passes start in the outer quarters, %", "52", 42, 100),
        new("passes in a possession", "passes in a possession", "2 to 3", 2.3, 99),
        new("nearest opponent %", "nearest opponent, % of the length", "6 to 7", 6, 8),
        new("goals from shots %", "goals from shots, %", "12", 12, 22),
        new("goals in a match", "goals in a match, both together", "", 1.5, 3),
        new("walking or standing %", "players walk or stand, % of the time", "most", 40, 100),
        new("time on the ball longest", "longest time on the ball, s", "", 0, 15),
    ];

    /// <summary>
    /// Returns 1 if a host reported a fault and 0 otherwise; figures outside their limits are
    /// marked in the table but don't change the result.
    /// </summary>
    public static int Run(StageOptions options)
    {
        int matches = (int)options.Get("matches", 50f);
        options = options.WithDefault("type", "Season").WithDefault("length", EightMinutes);
        // Clubs differ (a tall goalkeeper reaches farther), so each is at home in every second match.
        string[] clubs = [options.Get("home", $"{MatchStage.HomeTeam}"), options.Get("away", $"{MatchStage.AwayTeam}")];
        var records = new PlayRecord?[matches];
        string played = options.Get("played", "none");
        int faults = 0;
        // Matches that the bot lost, drew and won.
        int[] ends = [0, 0, 0];
        // What the bot and its opponents did.
        var sides = (Side[])[new(), new()];
        Parallel.For(0, matches, new() { MaxDegreeOfParallelism = (int)options.Get("crew", Crew) }, match =>
        {
            // With "both", the side changes every two matches while the clubs swap every match, so
            // four matches cover all pairs: in 0 and 1 the bot is at home with the first and then
            // the second club, in 2 and 3 it is away with the second and then the first.
            string side = played != "both" ? played : match / 2 % 2 == 0 ? "home" : "away";
            using var host = StageScenes.Open(options.With(options.Seed + match, $"home={clubs[match % 2]}", $"away={clubs[1 - match % 2]}", $"played={side}"));
            for (int i = 0; i < options.Frames && !host.WantsToQuit; i++) host.Frame();
            Interlocked.Add(ref faults, host.Faults.Count);
            var recorders = new List<PlayRecorder>();
            Find.All(recorders);
            // Single throws unless there is exactly one recorder, and below unless there is
            // exactly one result, so a match without a result can't slip into the averages.
            records[match] = recorders.Single().Read();
            var (atHome, asGuest) = records[match]!.Results.Single();
            // The difference is taken from the bot's side and its sign picks the element: a bot
            // that wins 3 to 1 away gives 1 + 1 = 2, a draw gives 1 and a defeat 0.
            Interlocked.Increment(ref ends[1 + Math.Sign(side == "away" ? asGuest - atHome : atHome - asGuest)]);
            // Side.Add changes plain counters, lists and a dictionary, which can't take two
            // threads at once.
            lock (sides)
            {
                // Element 0 collects the bot and element 1 its opponents, so the home team goes to
                // element 1 when the bot is away. With "none", element 0 is the home side. The
                // number passed along is the team in the record, 0 for home and 1 for away.
                sides[side == "away" ? 1 : 0].Add(records[match]!, 0, atHome);
                sides[side == "away" ? 0 : 1].Add(records[match]!, 1, asGuest);
            }
        });
        var all = new PlayRecord();
        foreach (var record in records) all.Add(record!);
        var figures = new PlayAnalysis(all).Figures().ToDictionary(f => f.Name, f => f.Value);
        Print(figures);
        int home = all.Results.Count(r => r.Home > r.Away), away = all.Results.Count(r => r.Home < r.Away);
        Console.WriteLine();
        Console.WriteLine($"won by home {home}, by away {away}, level {matches - home - away}: "
            + $"home wins {100.0 * home / Math.Max(1, home + away):0} of 100 decided ones");
        if (played == "none")
        {
            Console.WriteLine($"home: {sides[0]}");
            Console.WriteLine($"away: {sides[1]}");
        }
        else
        {
            Console.WriteLine($"the bot won {ends[2]}, drew {ends[1]}, lost {ends[0]}");
            Console.WriteLine($"the bot: {sides[0]}");
            Console.WriteLine($"its opponents: {sides[1]}");
            foreach (string line in DefenceReport.Of([.. records.OfType<PlayRecord>()])) Console.WriteLine(line);
        }
        if (options.Get("pictures", "") is { Length: > 0 } folder) PlaySheets.Draw([.. records.OfType<PlayRecord>()], folder);
        return faults == 0 ? 0 : 1;
    }

    private sealed class Side
    {
        /// <summary>How close to the passer an opponent cuts out a pass that the passer should not have played like this.</summary>
        private const float AtOnce = 8;

        private readonly SortedDictionary<string, int> _attacks = [];
        // From where a good shot should beat a goalkeeper, in metres.
        private const float Nearest = 7, Farthest = 16;

        /// <summary>
        /// ToString divides these in pairs: _taken by _chances, _arrived, _cutOut and _snatched by
        /// _passes, _owned by _moments, _crowded by _owned, and _behind by _all.
        /// </summary>
        private int _goals, _shots, _chances, _taken, _passes, _arrived, _cutOut, _snatched, _tackles, _moments, _owned, _all, _behind, _crowded;
        // Shots from the area and passes into it, those that no defender was near, and how often more than two ran at the opponents' ball.
        private int _finishes, _free, _balls, _freeBalls, _defended, _packs;

        // How far the nearest defender is when a winger gets a pass, and how often that one is on the goal side.
        private readonly List<float> _wing = [], _longWing = [];
        private int _goalSide;

        public void Add(PlayRecord match, int team, int goals)
        {
            _goals += goals;
            foreach (var pass in PlayAnalysis.PassesToWingers(match))
            {
                if (pass.Team != team) continue;
                _wing.Add(pass.Away);
                if (pass.IsLong) _longWing.Add(pass.Away);
                if (pass.IsGoalSide) _goalSide++;
            }
            foreach (var kick in match.Kicks)
            {
                // Players are numbered 0 to 10 for the home team and 11 to 21 for the guests, so
                // dividing by 11 gives the team: 13 / 11 is 1.
                if (kick.Player / 11 != team) continue;
                if (kick.Kind == KickKind.Shot)
                {
                    _shots++;
                    // Away gives metres, and 7 and 16 themselves still count. Other shots stay in
                    // _shots without being a chance.
                    if (!kick.IsClear || PlayAnalysis.Away(kick) is < Nearest or > Farthest) continue;
                    _chances++;
                    if (kick.End == KickEnd.Goal) _taken++;
                }
                else if (kick.Kind == KickKind.Tackle) _tackles++;
                else if (kick is { Kind: KickKind.Pass, End: not (KickEnd.Open or KickEnd.Self) })
                {
                    _passes++;
                    if (kick.End == KickEnd.Mate) _arrived++;
                    else if (kick.End == KickEnd.Opponent && Vector2.Distance(kick.From, kick.Received) < AtOnce) _cutOut++;
                    if (kick.IsSnatched) _snatched++;
                }
            }
            foreach (var attack in PlayAnalysis.Attacks(match))
            {
                if (attack.Team != team) continue;
                _attacks[attack.End] = _attacks.GetValueOrDefault(attack.End) + 1;
            }
            foreach (var chance in PlayAnalysis.Chances(match))
            {
                if (chance.Team != team) continue;
                if (chance.IsShot) (_finishes, _free) = (_finishes + 1, _free + (chance.IsFree ? 1 : 0));
                else (_balls, _freeBalls) = (_balls + 1, _freeBalls + (chance.IsFree ? 1 : 0));
            }
            foreach (int chasers in PlayAnalysis.Chasers(match, team)) (_defended, _packs) = (_defended + 1, _packs + (chasers > 2 ? 1 : 0));
            _all += match.Moments.Count;
            _behind += match.Moments.Count(m => PlayAnalysis.WaitsBehind(m, team));
            // A negative owner means that nobody has the ball. Such moments are left out of the
            // share of the ball but stay in _all.
            _moments += match.Moments.Count(m => m.Owner >= 0);
            _owned += match.Moments.Count(m => m.Owner >= 0 && m.Owner / 11 == team);
            // The test for an owner has to come first, because HasMateBeside reads the owner's
            // place and a negative index would throw.
            _crowded += match.Moments.Count(m => m.Owner >= 0 && m.Owner / 11 == team && PlayAnalysis.HasMateBeside(m));
        }

        /// <summary>
        /// Math.Max(1, ...) makes a share of nothing 0 instead of dividing by zero. Shares with 100
        /// are whole-number divisions that drop the fraction, so 2 of 3 is 66 %, while those with
        /// 100f keep one decimal.
        /// </summary>
        public override string ToString() =>
            $"{_goals} goals, {_shots} shots, {_passes} passes of which {100 * _arrived / Math.Max(1, _passes)} % arrive "
            + $"and {100f * _cutOut / Math.Max(1, _passes):0.0} % are cut out at once "
            + $"and {100f * _snatched / Math.Max(1, _passes):0.0} % snatched from the receiver, "
            + $"{_tackles} tackles, {100 * _owned / Math.Max(1, _moments)} % of the ball, "
            + $"a team-mate right next to the player on the ball {100f * _crowded / Math.Max(1, _owned):0.0} % of the time, "
            + $"a player waits behind the defence {100 * _behind / Math.Max(1, _all)} % of the time, "
            + $"no defender near {100 * _free / Math.Max(1, _finishes)} % of {_finishes} shots from the area "
            + $"and {100 * _freeBalls / Math.Max(1, _balls)} % of {_balls} passes into it, "
            + $"{_wing.Count} passes to a winger in the last 45 m with a defender {Median(_wing):0.0} m away "
            + $"({Median(_longWing):0.0} m for the {_longWing.Count} long ones), "
            + $"on the goal side {100 * _goalSide / Math.Max(1, _wing.Count)} % of the time, "
            + $"more than two run at the opponents' ball {100f * _packs / Math.Max(1, _defended):0.0} % of the time, "
            + $"{_chances} shots from {Nearest} to {Farthest} m with only the goalkeeper ahead, of which {100 * _taken / Math.Max(1, _chances)} % go in, "
            + $"attacks that end with {string.Join(", ", _attacks.Select(a => $"{a.Key} {a.Value}"))}";
    }

    /// <summary>
    /// An even count gives the upper of the two middle values: of four values, the one at index 2.
    /// An empty list gives 0.
    /// </summary>
    private static float Median(List<float> values) => values.Count == 0 ? 0 : values.Order().ElementAt(values.Count / 2);

    private static void Print(Dictionary<string, double> figures)
    {
        foreach (var (name, value) in figures) Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-44} {value,9:0.##}"));
        Console.WriteLine();
        Console.WriteLine($"{"",-48} {"real",9} {"wanted",12} {"here",8}");
        foreach (var goal in s_wanted)
        {
            double value = figures[goal.Figure];
            string wanted = goal.Most >= 99 ? $"{goal.Least}+" : goal.Least == 0 ? $"-{goal.Most}" : $"{goal.Least} to {goal.Most}";
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{goal.What,-48} {goal.Real,9} {wanted,12} {value,8:0.0}{(value >= goal.Least && value <= goal.Most ? "" : "  <")}"));
        }
    }
}
