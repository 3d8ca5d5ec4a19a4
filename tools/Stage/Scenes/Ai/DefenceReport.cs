/*
 * Sums up recorded matches as lines of text about the defending of the user's team. Of walks
 * through the moments of each match for the totals, while Duels judges the spells on the ball and
 * GuardsAtLoss looks at the moments when opponents lose it. Players are numbered 0 to 21: number /
 * 11 is the team, with 0 for the home team, and 0 and 11 are the goalkeepers. A negative Owner or
 * User means nobody.
 */
using System.Globalization;
using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>How it goes when the user defends: who wins the ball, how control changes, and what his team-mates do about the hole he leaves.</summary>
internal static class DefenceReport
{
    // How close to an opponent on the ball the user's player fights for it, and how close behind each other two changes of control confuse people.
    private const float Fights = 10, Confuses = 1;
    // A ball this far from the user's goal is in front of the back line, and one player this close to the way there covers it.
    private const float Nearest = 30, Farthest = 85, Covers = 7;
    private const float Beside = 12;
    /// <summary>How far from the halfway line the ball counts as in the middle of the pitch.</summary>
    private const float Midfield = 25;
    /// <summary>How far behind the ball an opponent still takes part in an attack, and how far ahead of it he waits for a pass.</summary>
    private const float JoinsIn = 10, Ahead = 3;

    private sealed class Tally
    {
        private readonly SortedDictionary<string, int> _ends = [];
        private float _seconds;

        public void Add(string end, float seconds)
        {
            _ends[end] = _ends.GetValueOrDefault(end) + 1;
            _seconds += seconds;
        }

        public override string ToString()
        {
            // A float keeps the shares from being cut to whole numbers, and at least 1 avoids a
            // division by zero. Three times "out" and one "shot" in 12 s give "4 of 3.0 s: out 75
            // %, shot 25 %".
            float all = Math.Max(1, _ends.Values.Sum());
            return string.Create(CultureInfo.InvariantCulture,
                $"{all} of {_seconds / all:0.0} s: {string.Join(", ", _ends.Select(e => $"{e.Key} {100 * e.Value / all:0} %"))}");
        }
    }

    public static IEnumerable<string> Of(IReadOnlyList<PlayRecord> matches)
    {
        Tally before = new(), beside = new();
        float defends = 0, open = 0, held = 0, crowd = 0, packs = 0, alone = 0, few = 0, waits = 0;
        int changes = 0, hasty = 0, passes = 0;
        foreach (var match in matches)
        {
            Duels(match, before, beside);
            int user = -1;
            // Negative infinity keeps the first change of control from counting as hasty.
            float changed = float.NegativeInfinity, time = 0;
            int last = -1;
            foreach (var now in match.Moments)
            {
                // After a gap of more than a second, the players before and after it have nothing
                // to do with each other, so neither a pass nor a change of control may be counted
                // across it.
                if (now.Time - time > 1) (user, last) = (-1, -1);
                time = now.Time;
                if (now.Owner >= 0)
                {
                    // A pass goes from one opponent to another: with user 3, a change of owner
                    // from 14 to 17 counts, but one from 14 to 5 doesn't. Moments without an owner
                    // leave last alone, so the ball may be loose in between.
                    if (last >= 0 && last != now.Owner && now.User >= 0 && last / 11 != now.User / 11 && now.Owner / 11 != now.User / 11) passes++;
                    last = now.Owner;
                }
                // The user's team counts as defending from an opponent's touch until one of its
                // own players has the ball. The user's player is remembered even while it isn't,
                // or a switch made in that time would be counted later.
                if (now.User < 0 || last < 0 || last / 11 == now.User / 11)
                {
                    user = now.User;
                    continue;
                }
                defends++;
                if (user >= 0 && user != now.User)
                {
                    changes++;
                    if (now.Time - changed < Confuses) hasty++;
                    changed = now.Time;
                }
                user = now.User;
                // A loose ball counts as time spent defending, but what follows is about opponents
                // on the ball, and held is the number of those moments.
                if (now.Owner < 0) continue;
                // Rounds down to the goalkeeper's number, 0 or 11, so that mine + 1 and the nine
                // after it are the field players.
                int mine = now.User / 11 * 11;
                var ball = new Vector2(now.Ball.X, now.Ball.Z);
                int near = Enumerable.Range(mine + 1, 10).Count(i => Vector2.Distance(now.Places[i], ball) < Beside);
                crowd += near;
                if (near > 2) packs++;
                held++;
                // The user's own goal: the home team's is on the left while HomeIsLeft, the away
                // team's on the right, and the other way round after a change of ends.
                var goal = new Vector2((mine == 0) == now.HomeIsLeft ? -PitchSize.GoalLine : PitchSize.GoalLine, 0);
                // Depth is measured along the pitch only. 12 - mine is the opponents' first field
                // player, 12 or 1, and foremost is how far the one nearest to the user's goal is
                // from its line.
                float left = Left(now.Ball.X, goal.X), foremost = Enumerable.Range(12 - mine, 10).Min(i => Left(now.Places[i].X, goal.X));
                // Five attackers against three defenders count, four against three don't.
                // Goalkeepers are left out on both sides.
                if (Count(now, 11 - mine, goal.X, left + JoinsIn) > Count(now, mine, goal.X, left) + 1) few++;
                if (left > Nearest && foremost < left - Ahead)
                {
                    waits++;
                    if (Count(now, mine, goal.X, foremost) < 2) alone++;
                }
                // Moments outside this range can't add to open, yet they are part of held, by
                // which it is divided below.
                if (Vector2.Distance(ball, goal) is < Nearest or > Farthest) continue;
                if (!Enumerable.Range(mine + 1, 10).Any(i => i != now.User && IsOnWay(now.Places[i], ball, goal))) open++;
            }
        }
        yield return $"duels of the user's player from the goal side: {before}";
        yield return $"duels from the side or behind: {beside}";
        // Goes through the moments again, as a loss of the ball is judged by the team that had it
        // before.
        var guards = matches.SelectMany(static match => GuardsAtLoss(match)).ToList();
        yield return string.Create(CultureInfo.InvariantCulture,
            $"when his team wins the ball in midfield, {guards.DefaultIfEmpty().Average():0.0} opponents are behind it, "
            + $"fewer than three {100f * guards.Count(static g => g < 3) / Math.Max(1, guards.Count):0} % of {guards.Count} times");
        yield return string.Create(CultureInfo.InvariantCulture,
            $"while opponents have the ball, they attack with at least two more players than there are between it and the goal "
            + $"{100 * few / Math.Max(1, held):0.0} % of the time; while one of them waits ahead of it, "
            + $"fewer than two are closer to the goal than he is {100 * alone / Math.Max(1, waits):0.0} % of the time");
        // Dividing by 5 turns moments into seconds, so it has to agree with the number of moments
        // recorded in a second.
        yield return string.Create(CultureInfo.InvariantCulture,
            $"control changes {changes / Math.Max(1f, passes):0.00} times for each pass of the opponents, "
            + $"{100f * hasty / Math.Max(1, changes):0} % of them within {Confuses} s of the last change; "
            + $"nobody but the user's player covers the way to the goal {100 * open / Math.Max(1, held):0.0} % of the time; "
            + $"{crowd / Math.Max(1, held):0.00} of his team around the ball, more than two {100 * packs / Math.Max(1, held):0} % of the time; "
            + $"defending {defends / 5 / matches.Count:0} s a match");
    }

    private static float Left(float x, float goal) => MathF.Abs(goal - x);

    /// <summary>How many of the team whose goalkeeper has this number are closer to the goal line than this.</summary>
    private static int Count(RecordedMoment now, int keeper, float goal, float left) =>
        Enumerable.Range(keeper + 1, 10).Count(i => Left(now.Places[i].X, goal) < left);

    /// <summary>How many opponents are between the ball and their goal each time they lose it to the user's team in midfield.</summary>
    private static IEnumerable<int> GuardsAtLoss(PlayRecord match)
    {
        int last = -1;
        float time = 0;
        foreach (var now in match.Moments)
        {
            if (now.Time - time > 1) last = -1;
            time = now.Time;
            if (now.Owner < 0) continue;
            if (last >= 0 && now.User >= 0 && last / 11 != now.Owner / 11 && now.Owner / 11 == now.User / 11)
            {
                int theirs = last / 11 * 11;
                // Here the goal is that of the team that has just lost the ball, not the user's.
                float goal = (theirs == 0) == now.HomeIsLeft ? -PitchSize.GoalLine : PitchSize.GoalLine, left = Left(now.Ball.X, goal);
                if (MathF.Abs(now.Ball.X) < Midfield) yield return Count(now, theirs, goal, left);
            }
            last = now.Owner;
        }
    }

    private static bool IsOnWay(Vector2 place, Vector2 from, Vector2 to)
    {
        var way = to - from;
        // Along is 0 at the ball and 1 at the goal. On a way from (0, 0) to (50, 0), a player at
        // (20, 5) gets 0.4 and is 5 away from it, so he covers it; one behind the ball gets less
        // than 0 and doesn't. The two ends must differ.
        float along = Vector2.Dot(place - from, way) / way.LengthSquared();
        return along is > 0 and < 1 && Vector2.Distance(place, from + way * along) < Covers;
    }

    private static void Duels(PlayRecord match, Tally before, Tally beside)
    {
        for (int i = 0; i < match.Spells.Count; i++)
        {
            var spell = match.Spells[i];
            if (spell.IsKeeper) continue;
            // The duel starts at the first moment of the spell when the user's player is close
            // enough, so a spell gives one duel at most. User is checked before it is used as an
            // index.
            var first = match.Moments.Find(m => m.Time >= spell.Start && m.Time <= spell.End && m.Owner == spell.Player
                && m.User >= 0 && m.User / 11 != spell.Team
                && Vector2.Distance(m.Places[m.User], m.Places[m.Owner]) < Fights);
            if (first == null) continue;
            // A kick may be recorded slightly after the spell it ends.
            var kick = match.Kicks.Find(k => k.Player == spell.Player && k.Time >= spell.Start && k.Time <= spell.End + 0.3f);
            // Without a next spell, or if play had to be restarted, nobody took the ball on, which
            // ends as "out".
            var next = i + 1 < match.Spells.Count && !match.Spells[i + 1].IsRestart ? match.Spells[i + 1] : null;
            var goal = new Vector2((first.User / 11 == 0) == first.HomeIsLeft ? -PitchSize.GoalLine : PitchSize.GoalLine, 0);
            Vector2 home = Vector2.Normalize(goal - first.Places[first.Owner]), there = Vector2.Normalize(first.Places[first.User] - first.Places[first.Owner]);
            // The order matters: a shot stays a shot whoever gets the ball next. What remains went
            // to a team-mate of the carrier, and it is forward if it gained more than 3 towards
            // the user's goal or no kick is known.
            string end = kick?.Kind == KickKind.Shot ? "shot"
                : next == null ? "out"
                : next.Player == first.User ? "won by him"
                : next.Team != spell.Team ? "won by a team-mate"
                : next.Player == spell.Player ? "lost and taken again"
                : kick == null || Vector2.Dot(kick.Received - kick.From, home) > 3 ? "passed forward" : "passed back or square";
            (Vector2.Dot(home, there) > 0.5f ? before : beside).Add(end, spell.End - first.Time);
        }
    }
}
