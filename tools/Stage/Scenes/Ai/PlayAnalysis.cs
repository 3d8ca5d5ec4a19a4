/*
 * Computes named figures from the kicks, spells on the ball, recorded moments and results of a
 * PlayRecord. Figures yields them one by one and draws on Shape, Possessions, KickOffs,
 * LeavesWinger and LooseBalls for what has to be followed through time. The public static methods
 * pick out single situations, and MatchSeries calls them for one match at a time. Throughout,
 * players 0 to 10 are the home team and 11 to 21 the guests, slot 0 of each team is left out where
 * field players are counted, and multiplying X by a direction of 1 or -1 makes larger values lie
 * closer to the goal under attack.
 */
using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>Turns a recorded match into football statistics. Distances are percentages of the pitch's length, times are in seconds.</summary>
internal sealed class PlayAnalysis(PlayRecord record)
{
    /// <summary>
    /// Step is the time between two recorded moments. Playing time, speeds and the search for gaps
    /// all rest on it, so it has to match the interval at which the moments were recorded.
    /// </summary>
    private const float Length = 2 * PitchSize.GoalLine, Width = 2 * PitchSize.TouchLine, Step = 0.2f;
    /// <summary>
    /// The first three are distances in pitch units: around the ball, between an attacker and his
    /// nearest defender, and from the goal line. The last two are the seconds for which a shot
    /// still counts as the result of a corner or of a parried ball.
    /// </summary>
    private const float Crowded = 12, Marked = 15, Dangerous = 60, CornerLasts = 12, Rebound = 5;
    // Players are drawn at three units per metre: 6.5 km/h.
    private const float FastestWalk = 5.4f;

    /// <summary>
    /// The names are keys: MatchSeries puts them into a dictionary, where a repeated name throws,
    /// and looks some of them up by their exact text.
    /// </summary>
    public IEnumerable<(string Name, double Value)> Figures()
    {
        // Counts moments instead of subtracting times, so breaks in the recording add nothing:
        // 2400 moments are 480 s, or 8 minutes. The lower limit keeps the divisions below from
        // dividing by zero.
        float minutes = Math.Max(0.01f, record.Moments.Count * Step / 60);
        var passes = record.Kicks.Where(k => k.Kind == KickKind.Pass && k.End is not (KickEnd.Open or KickEnd.Self)).ToArray();
        var lengths = Sorted(passes.Where(k => k.End == KickEnd.Mate).Select(k => Vector2.Distance(k.From, k.Received) / Length * 100));
        yield return ("minutes in play", minutes);
        yield return ("passes a minute", passes.Length / minutes);
        yield return ("passes completed %", Share(passes, k => k.End == KickEnd.Mate));
        yield return ("pass length median %", At(lengths, 0.5));
        yield return ("pass length 10 %", At(lengths, 0.1));
        yield return ("pass length 90 %", At(lengths, 0.9));
        yield return ("passes longer than 29 %", Share(lengths, l => l > 29));
        // Only a gain of more than 3 units counts as forward. A team playing to the left has Ahead
        // -1, so a pass from X 10 to X 2 gains (2 - 10) * -1 = 8.
        yield return ("passes forward %", Share(passes, k => (k.Received.X - k.From.X) * k.Ahead > 3));
        // Y runs from -Width / 2 to Width / 2, so this takes a quarter of the width along each
        // touchline, together half of the pitch.
        var wide = passes.Where(k => MathF.Abs(k.From.Y) > Width / 4).ToArray();
        yield return ("passes from outer quarters %", 100.0 * wide.Length / Math.Max(1, passes.Length));
        yield return ("of these completed %", Share(wide, k => k.End == KickEnd.Mate));
        var lost = passes.Where(k => k.End is KickEnd.Opponent or KickEnd.Keeper).ToArray();
        // Cut out means that it was stopped before four fifths of the way to its target. This
        // share and the next can overlap: a pass meant to go 10 units and stopped after 7 is short
        // of 8, yet also within 8 of its target.
        yield return ("lost: cut out on the way %", Share(lost, k => Vector2.Distance(k.From, k.Received) < 0.8f * Vector2.Distance(k.From, k.Target)));
        yield return ("lost: where it came down %", Share(lost, k => Vector2.Distance(k.Received, k.Target) < 8));
        yield return ("arrived: where it came down %", Share(passes.Where(k => k.End == KickEnd.Mate), k => Vector2.Distance(k.Received, k.Target) < 8));
        yield return ("passes out of play %", Share(passes, k => k.End == KickEnd.Out));

        var onBall = Sorted(record.Spells.Where(s => !s.IsKeeper && !s.IsRestart).Select(s => s.Length));
        yield return ("time on the ball median", At(onBall, 0.5));
        yield return ("time on the ball 90 %", At(onBall, 0.9));
        yield return ("time on the ball longest", At(onBall, 1));

        var possessions = Possessions().ToArray();
        var held = Sorted(possessions.Select(p => p.Length));
        yield return ("possession median", At(held, 0.5));
        // Average throws on an empty sequence, so DefaultIfEmpty puts in a 0 when there was no
        // possession.
        yield return ("possession mean", held.DefaultIfEmpty().Average());
        yield return ("passes in a possession", possessions.Select(p => (float)p.Passes).DefaultIfEmpty().Average());
        yield return ("changes of possession a minute", possessions.Length / minutes);

        foreach (var figure in Shape()) yield return figure;

        var shots = record.Kicks.Where(k => k.Kind == KickKind.Shot).ToArray();
        // Taken from the results and not from the kicks, which is why "goals from no shot" below
        // can be the difference between the two.
        int goals = record.Results.Sum(r => r.Home + r.Away);
        yield return ("shots a minute", shots.Length / minutes);
        yield return ("shot distance median %",
            At(Sorted(shots.Select(k => Vector2.Distance(k.From, new(k.Ahead * PitchSize.GoalLine, 0)) / Length * 100)), 0.5));
        // Each range includes its near end and excludes its far end, so a shot from exactly 11 m
        // belongs to the second one and none is counted twice.
        for (int i = 0; i < s_ranges.Length; i++)
        {
            float near = i == 0 ? 0 : s_ranges[i - 1], far = s_ranges[i];
            var there = shots.Where(k => Away(k) >= near && Away(k) < far).ToArray();
            string where = float.IsFinite(far) ? $"from {near} to {far} m" : $"from beyond {near} m";
            yield return ($"shots {where}", there.Length);
            yield return ($"goals from shots {where} %", Share(there, k => k.End == KickEnd.Goal));
        }
        // Divided by 100 so that dividing by it gives a percentage: with 50 corners it is 0.5, and
        // 5 shots make 10 %. Several shots after the same corner all count.
        float corners = Math.Max(1, record.Events.Count(e => e.What == Stoppage.Corner)) / 100f;
        yield return ("corners that reach a team-mate %", Share(record.Kicks.Where(k => k.Kind == KickKind.Corner), k => k.End == KickEnd.Mate));
        yield return ("shots after a corner %", shots.Count(k => k.SinceCorner < CornerLasts) / corners);
        yield return ("goals after a corner %", shots.Count(k => k.SinceCorner < CornerLasts && k.End == KickEnd.Goal) / corners);
        yield return ("shots saved or caught %", Share(shots, k => k.End == KickEnd.Keeper));
        // A parried shot is a save whatever became of the ball afterwards, so End tells for these
        // who got the rebound.
        var saves = shots.Where(k => k.IsParried || k.End == KickEnd.Keeper).ToArray();
        yield return ("saves a minute", saves.Length / minutes);
        yield return ("saves held %", Share(saves, k => !k.IsParried));
        // The "or" belongs to the pattern after "is", so IsParried has to hold for both ends.
        yield return ("saves that an attacker gets %", Share(saves, k => k.IsParried && k.End is KickEnd.Mate or KickEnd.Self));
        yield return ("saves that go out %", Share(saves, k => k.IsParried && k.End == KickEnd.Out));
        yield return ("goals from rebounds %", Share(shots.Where(k => k.End == KickEnd.Goal), k => k.SinceParry < Rebound));
        yield return ("shots beside or over %", Share(shots, k => k.End == KickEnd.Out));
        yield return ("goals from shots %", Share(shots, k => k.End == KickEnd.Goal));
        yield return ("goals a minute", goals / minutes);
        yield return ("goals in a match", goals / (double)Math.Max(1, record.Results.Count));
        yield return ("shots in a match", shots.Length / (double)Math.Max(1, record.Results.Count));
        yield return ("goals from no shot", goals - shots.Count(k => k.End == KickEnd.Goal));
        yield return ("tackles won a minute", record.Kicks.Count(k => k.Kind == KickKind.Tackle) / minutes);
        foreach (var what in (Stoppage[])[Stoppage.ThrowIn, Stoppage.Corner, Stoppage.GoalKick])
        {
            yield return ($"{what} a minute", record.Events.Count(e => e.What == what) / minutes);
        }

        for (int team = 0; team < 2; team++)
        {
            string who = team == 0 ? "home" : "away";
            yield return ($"{who}: goals", record.Results.Sum(r => team == 0 ? r.Home : r.Away));
            yield return ($"{who}: shots", shots.Count(k => k.Player / 11 == team));
            yield return ($"{who}: passes completed %", Share(passes.Where(k => k.Player / 11 == team), k => k.End == KickEnd.Mate));
            yield return ($"{who}: leaves the far winger alone when it loses the ball %", LeavesWinger(team));
        }
        yield return ("home: shots %", Share(shots, k => k.Player < 11));
        yield return ("home: possession %", Share(record.Moments.Where(m => m.Owner >= 0), m => m.Owner < 11));
        yield return ("playing to the right: shots %", Share(shots, k => k.Ahead > 0));
        yield return ("playing to the right: passes %", Share(passes, k => k.Ahead > 0));
        yield return ("passes on the lower wing %", Share(passes, k => k.From.Y < 0));

        var scored = shots.Where(k => k.End == KickEnd.Goal).ToArray();
        foreach (var (who, first, last) in s_lines)
        {
            // The remainder of 11 is the slot within a team, so both teams' players are counted
            // together. Slot 0 is in none of the lines, so its shots are missing from these
            // shares.
            yield return ($"goals by {who} %", Share(scored, k => k.Player % 11 >= first && k.Player % 11 <= last));
            yield return ($"shots by {who} %", Share(shots, k => k.Player % 11 >= first && k.Player % 11 <= last));
        }
        // X runs from -Length / 2 to Length / 2, so the thirds meet at -Length / 6 and Length / 6.
        yield return ("passes in the own third %", Share(passes, k => k.From.X * k.Ahead < -Length / 6));
        yield return ("passes in the last third %", Share(passes, k => k.From.X * k.Ahead > Length / 6));
        yield return ("possessions longer than 20 s %", Share(held, l => l > 20));
        yield return ("possessions shorter than 5 s %", Share(held, l => l < 5));
        yield return ("parts of the pitch after kick-offs", KickOffs());
        yield return ("balls loose for over 3 s in ten minutes", LooseBalls() / minutes * 10);
        yield return ("a player waits behind the defence %", (Share(record.Moments, m => WaitsBehind(m, 0)) + Share(record.Moments, m => WaitsBehind(m, 1))) / 2);
    }

    /// <summary>
    /// The first and last slot of each line within a team, both included.
    /// </summary>
    private static readonly (string, int, int)[] s_lines = [("defenders", 1, 4), ("midfielders", 5, 7), ("wingers", 8, 9), ("the centre forward", 10, 10)];

    /// <summary>
    /// How much the ball's position five seconds after a kick-off varies, from 1 if it is always in the same part of the pitch to 32, the
    /// number of parts.
    /// </summary>
    private double KickOffs()
    {
        // Eight parts along the pitch and four across it make the 32 parts.
        const float after = 5, part = Length / 8;
        var seen = new Dictionary<(int, int), int>();
        // The first moment counts as a kick-off without a check, because there is none before it
        // to compare with.
        for (int i = 1, begun = 0; i < record.Moments.Count; i++)
        {
            var (before, now) = (record.Moments[i - 1], record.Moments[i]);
            // A kick-off is recognised by a jump in time, back or by more than a second, with the
            // ball within 3 units of the centre spot.
            if ((now.Time < before.Time || now.Time - before.Time > 1) && new Vector2(now.Ball.X, now.Ball.Z).Length() < 3) begun = i;
            if (begun < 0 || now.Time < record.Moments[begun].Time + after) continue;
            // Mirrored, as if the team that kicked off played to the right.
            int ahead = record.Moments[begun].Owner < 11 == record.Moments[begun].HomeIsLeft ? 1 : -1;
            // Floor is needed because a plain cast rounds towards zero and would merge the parts
            // on both sides of the centre line.
            var at = ((int)MathF.Floor(now.Ball.X * ahead / part), (int)MathF.Floor(now.Ball.Z * ahead / (Width / 4)));
            seen[at] = seen.GetValueOrDefault(at) + 1;
            // Nothing more is counted until the next kick-off is found.
            begun = -1;
        }
        double all = seen.Values.Sum();
        // This is e raised to the entropy of the shares, the number of equally likely parts that
        // would vary as much. Two parts seen equally often give 2, while shares of 3/4 and 1/4
        // give about 1.75.
        return Math.Exp(-seen.Values.Sum(n => n / all * Math.Log(n / all)));
    }

    /// <summary>How often the opponents' winger far from the ball has nobody between him and the goal a second after a team has lost it up the pitch.</summary>
    private double LeavesWinger(int team)
    {
        const float after = 1, alone = 25, level = 3;
        int lost = 0, free = 0, last = -1;
        float since = float.NaN;
        foreach (var now in record.Moments)
        {
            // A loose ball still belongs to the team that had it last, so it is lost only when an
            // opponent gets it.
            int has = now.Owner < 0 ? last : now.Owner / 11, ahead = now.HomeIsLeft == (team == 0) ? 1 : -1;
            // Each change of possession sets the clock anew. It starts only if this team lost the
            // ball in the opponents' half; if the team wins it back within the second, NaN cancels
            // the wait.
            if (has != last) since = last == team && now.Ball.X * ahead > 0 ? now.Time : float.NaN;
            last = has;
            // Comparisons with NaN are false, so the negated form also skips moments when no loss
            // is pending. Written as "now.Time < since + after", it would let them through.
            if (!(now.Time >= since + after)) continue;
            since = float.NaN;
            int own = 11 * team, others = 11 - own;
            // Of the two opposing wingers, the one farther from the ball across the pitch. Places
            // are flat, so their Y corresponds to the ball's Z.
            var winger = new[] { 8, 9 }.Select(i => now.Places[others + i]).MaxBy(place => MathF.Abs(place.Y - now.Ball.Z));
            lost++;
            // A player guards the winger if he is less than 25 units away and either on his own
            // goal's side of him or less than 3 units upfield. Without any such player the winger
            // is free.
            if (!Enumerable.Range(own + 1, 10).Any(i => Vector2.Distance(now.Places[i], winger) < alone && (now.Places[i].X - winger.X) * ahead < level)) free++;
        }
        return 100.0 * free / Math.Max(1, lost);
    }

    private int LooseBalls()
    {
        const float tooLong = 3;
        int count = 0;
        float since = 0;
        RecordedMoment? before = null;
        foreach (var now in record.Moments)
        {
            // The time without an owner goes on only if the previous moment had none either and no
            // gap or jump back in time lies between the two.
            bool goesOn = before is { Owner: < 0 } && now.Time > before.Time && now.Time - before.Time < 2 * Step;
            // A loose ball is counted once, at the first moment past the limit: if it is loose
            // from 10 s on, the moment at 13.2 s counts and the one at 13.4 s doesn't.
            if (!goesOn) since = now.Time;
            else if (now.Time - since > tooLong && before!.Time - since <= tooLong) count++;
            before = now;
        }
        return count;
    }

    /// <summary>Whether a player of this team is clearly closer to the goal than all the defenders, although the ball isn't there.</summary>
    public static bool WaitsBehind(RecordedMoment now, int team)
    {
        const float clearly = 5;
        int ahead = (team == 0) == now.HomeIsLeft ? 1 : -1;
        // All positions are measured in this team's direction of play, so the foremost of the
        // other team is its last defender. The ball is in the maximum too, so a player who is
        // level with it or behind it doesn't count as waiting.
        return Foremost(team) > Math.Max(Foremost(1 - team), now.Ball.X * ahead) + clearly;

        float Foremost(int of)
        {
            float most = float.NegativeInfinity;
            foreach (var place in now.Places.AsSpan(of * 11 + 1, 10)) most = Math.Max(most, place.X * ahead);
            return most;
        }
    }

    /// <summary>Whether a team-mate is so close to the player on the ball that he hides him or is in his way.</summary>
    public static bool HasMateBeside(RecordedMoment now)
    {
        const float beside = 6;
        // Needs a moment with an owner. For player 14, 14 / 11 * 11 is 11, so places 11 to 21 are
        // searched, slot 0 of the team included.
        return Nearest(now.Places.AsSpan(now.Owner / 11 * 11, 11), now.Places[now.Owner], skipSelf: true) < beside;
    }

    /// <summary>
    /// Every shot from the penalty area and every pass that reaches a team-mate there, and whether that player had no defender near him on the goal
    /// side when the ball was kicked.
    /// </summary>
    public static IEnumerable<(int Team, bool IsShot, bool IsFree)> Chances(PlayRecord match)
    {
        const float covered = 3.5f * PitchSize.PerMetre, longestFlight = 4;
        foreach (var kick in match.Kicks)
        {
            bool isShot = kick.Kind == KickKind.Shot;
            if (!isShot && kick is not { Kind: KickKind.Pass, End: KickEnd.Mate }) continue;
            if (!IsInArea(isShot ? kick.From : kick.Received, kick.Ahead)) continue;
            // A pass doesn't name its receiver, so he is taken to be the player of the first spell
            // that starts after the kick. This relies on the spells being in order of time.
            int player = isShot ? kick.Player : match.Spells.Find(s => s.Start > kick.Time)?.Player ?? -1;
            // Takes the last moment up to the kick and gives up if that one is 4 s old or older,
            // as the places would say nothing about the situation.
            if (player < 0 || match.Moments.FindLast(m => m.Time <= kick.Time && m.Time > kick.Time - longestFlight) is not { } now) continue;
            var goal = new Vector2(kick.Ahead * PitchSize.GoalLine, 0);
            var place = now.Places[player];
            // The opponents' field players: for player 3 the places 12 to 21, for player 14 the
            // places 1 to 10. One covers him only if he is both near and closer to the goal.
            bool isCovered = now.Places.Skip((1 - player / 11) * 11 + 1).Take(10)
                .Any(p => Vector2.Distance(p, place) < covered && Vector2.Distance(p, goal) < Vector2.Distance(place, goal));
            yield return (player / 11, isShot, !isCovered);
        }
    }

    /// <summary>
    /// Every pass that reaches a winger near a touchline in the last 45 m: how far the nearest defender is then, in metres, whether that one is
    /// closer to the goal than the winger, and whether the pass was long.
    /// </summary>
    public static IEnumerable<(int Team, float Away, bool IsGoalSide, bool IsLong)> PassesToWingers(PlayRecord match)
    {
        const float last = 45 * PitchSize.PerMetre, farOut = Width / 5, longPass = 25 * PitchSize.PerMetre;
        foreach (var kick in match.Kicks)
        {
            if (kick is not { Kind: KickKind.Pass or KickKind.Clearance, End: KickEnd.Mate }) continue;
            if (kick.Received.X * kick.Ahead < PitchSize.GoalLine - last || MathF.Abs(kick.Received.Y) < farOut) continue;
            // As the pass names no receiver, the next spell tells who got the ball and when; only
            // slots 8 and 9 are wingers.
            if (match.Spells.Find(s => s.Start > kick.Time) is not { Player: var player, Start: var start } || player % 11 is not (8 or 9)) continue;
            // The places come from the first moment after he got the ball, at most two steps
            // later, so that a gap in the recording can't supply places from another situation.
            if (match.Moments.Find(m => m.Time >= start) is not { } now || now.Time > start + 2 * Step) continue;
            var place = now.Places[player];
            var nearest = now.Places.Skip((1 - player / 11) * 11 + 1).Take(10).MinBy(p => Vector2.Distance(p, place));
            yield return (player / 11, Vector2.Distance(nearest, place) / PitchSize.PerMetre, (nearest.X - place.X) * kick.Ahead > 0,
                Vector2.Distance(kick.From, kick.Received) > longPass);
        }
    }

    /// <summary>How many players of a team without the ball run at it, each time a position was recorded.</summary>
    public static IEnumerable<int> Chasers(PlayRecord match, int team)
    {
        const float beside = 4, near = 40, straight = 0.94f;
        for (int i = 1; i < match.Moments.Count; i++)
        {
            var (before, now) = (match.Moments[i - 1], match.Moments[i]);
            // A loose ball passes this test for both teams. Pairs of moments too far apart are
            // skipped because the distance covered would no longer be that of one step.
            if ((now.Owner >= 0 && now.Owner / 11 == team) || now.Time - before.Time > 1.5f * Step) continue;
            var ball = new Vector2(now.Ball.X, now.Ball.Z);
            yield return Enumerable.Range(team * 11 + 1, 10).Count(player =>
            {
                // A player counts if he is right beside the ball, or if he is within 40 units,
                // moves faster than a walk (5.4 * 0.2 = 1.08 units in a step) and heads for it
                // within about 20 degrees, the angle whose cosine is 0.94. Multiplying by both
                // lengths avoids dividing by one that may be zero.
                Vector2 place = now.Places[player], way = place - before.Places[player], there = ball - place;
                float away = there.Length(), length = way.Length();
                return away < beside || (away < near && length > FastestWalk * Step && Vector2.Dot(way, there) > straight * length * away);
            });
        }
    }

    private static bool IsInArea(Vector2 place, int ahead) =>
        place.X * ahead > PitchSize.GoalLine - PitchSize.PenaltyAreaDepth && MathF.Abs(place.Y) < PitchSize.PenaltyAreaWidth / 2;

    /// <summary>
    /// The far ends of the ranges of distance in metres. Infinity closes the last one, so that each
    /// shot falls into a range.
    /// </summary>
    private static readonly float[] s_ranges = [11, 16.5f, 25, 35, float.PositiveInfinity];

    /// <summary>How far from the middle of the goal a kick was taken, in metres by the pitch's markings.</summary>
    public static float Away(RecordedKick shot) => Vector2.Distance(shot.From, new(shot.Ahead * PitchSize.GoalLine, 0)) / PitchSize.PerMetre;

    private readonly record struct Possession(float Length, int Passes);

    /// <summary>
    /// Joins successive spells of one team until the other team has the ball or play restarts, and
    /// yields a possession when the next one begins. Its length runs from the start of the first
    /// spell to the end of the last, with the time between them.
    /// </summary>
    private IEnumerable<Possession> Possessions()
    {
        Spell? first = null, last = null;
        int passes = 0;
        foreach (var spell in record.Spells)
        {
            if (first != null && spell.Team == first.Team && !spell.IsRestart)
            {
                // A pass is a change of player, so spells of players 3, 5, 5 and 7 make two
                // passes.
                if (spell.Player != last!.Player) passes++;
                last = spell;
                continue;
            }
            if (first != null) yield return new(last!.End - first.Start, passes);
            (first, last, passes) = (spell, spell, 0);
        }
    }

    /// <summary>Possessions that came close to the goal, and how they ended.</summary>
    public static IEnumerable<(int Team, string End)> Attacks(PlayRecord match)
    {
        const float close = 66;
        for (int first = 0, last; first < match.Spells.Count; first = last + 1)
        {
            int team = match.Spells[first].Team;
            // Moves last to the final spell of this possession; the outer loop then goes on with
            // the spell after it.
            for (last = first; last + 1 < match.Spells.Count && match.Spells[last + 1] is { IsRestart: false } next && next.Team == team;) last++;
            var (begin, end) = (match.Spells[first].Start, match.Spells[last].End);
            if (!match.Moments.Exists(IsClose)) continue;
            // The team's last kick from the start of the final spell until 0.3 s after its end
            // decides how the attack ended. Without a kick the ball was taken off the player, and
            // anything but a shot counts as a lost pass.
            var kick = match.Kicks.LastOrDefault(k => k.Player / 11 == team && k.Time >= match.Spells[last].Start && k.Time < end + 0.3f);
            yield return (team, kick?.Kind switch { KickKind.Shot => "a shot", null => "a tackle", _ => "a lost pass" });

            bool IsClose(RecordedMoment now)
            {
                var goal = new Vector2((team == 0) == now.HomeIsLeft ? PitchSize.GoalLine : -PitchSize.GoalLine, 0);
                return now.Time >= begin && now.Time <= end && now.Owner >= 0 && now.Owner / 11 == team
                    && Vector2.Distance(new(now.Ball.X, now.Ball.Z), goal) < close;
            }
        }
    }

    private IEnumerable<(string, double)> Shape()
    {
        // These are sums over all moments, divided only at the end, each by its own count: teams
        // seen, defences seen, attackers near the goal, or steps of single players.
        float width = 0, length = 0, mate = 0, enemy = 0, near = 0, crowd = 0, free = 0, line = 0, still = 0, turns = 0, run = 0, chasers = 0, walk = 0;
        int teams = 0, defences = 0, steps = 0, dangers = 0;
        RecordedMoment? before = null;
        foreach (var now in record.Moments)
        {
            var ball = new Vector2(now.Ball.X, now.Ball.Z);
            int close = 0;
            for (int team = 0; team < 2; team++)
            {
                var mine = now.Places.AsSpan(team * 11 + 1, 10);
                var others = now.Places.AsSpan((1 - team) * 11 + 1, 10);
                // Starts with limits far outside the pitch and the wrong way round, so the first
                // place replaces both.
                var (low, high) = (new Vector2(999), new Vector2(-999));
                foreach (var place in mine)
                {
                    (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
                    mate += Nearest(mine, place, skipSelf: true);
                    enemy += Nearest(others, place, skipSelf: false);
                    if (Vector2.Distance(place, ball) < Crowded) close++;
                }
                width += high.Y - low.Y;
                length += high.X - low.X;
                teams++;
                // What follows describes a defence, so it is measured only while the other team
                // has the ball.
                if (now.Owner < 0 || now.Owner / 11 == team) continue;
                float ownGoal = (team == 0) == now.HomeIsLeft ? -PitchSize.GoalLine : PitchSize.GoalLine;
                // The first four field players are slots 1 to 4, the defenders in s_lines.
                line += Spread(mine[..4]);
                defences++;
                foreach (var place in others)
                {
                    // Only the distance along the pitch counts here, so attackers out on the wing
                    // are included.
                    if (MathF.Abs(place.X - ownGoal) > Dangerous) continue;
                    dangers++;
                    if (Nearest(mine, place, skipSelf: false) > Marked) free++;
                }
            }
            near += close;
            if (close > 5) crowd++;
            // Across a gap or a restart the players may have been moved, which would look like a
            // very fast run.
            if (before != null && now.Time - before.Time < 1.5f * Step)
            {
                Motion(before, now, ball, ref still, ref walk, ref turns, ref run, ref chasers, ref steps);
            }
            before = now;
        }
        int players = Math.Max(1, teams * 10), moments = Math.Max(1, record.Moments.Count);
        yield return ("team width % of the pitch's", width / teams / Width * 100);
        yield return ("team length %", length / teams / Length * 100);
        yield return ("nearest team-mate %", mate / players / Length * 100);
        yield return ("nearest opponent %", enemy / players / Length * 100);
        yield return ("players within 12 of the ball", near / moments);
        yield return ("more than five there % of the time", crowd / moments * 100);
        // Each pair of moments adds 20 steps, one for each field player, so steps / 20 is the
        // number of pairs and the result is the average number of players running at the ball.
        yield return ("running at the ball", chasers / Math.Max(1, steps / 20));
        yield return ("free before our goal %", free / Math.Max(1, dangers) * 100);
        yield return ("back four apart along the pitch", line / Math.Max(1, defences));
        yield return ("standing %", still / Math.Max(1, steps) * 100);
        yield return ("walking or standing %", walk / Math.Max(1, steps) * 100);
        // Turns per step become turns per minute: one turn in 300 steps, which last 60 s, gives 1.
        yield return ("turns on the spot a player's minute", turns / Math.Max(1, steps) / Step * 60);
        yield return ("mean speed", run / Math.Max(1, steps));
    }

    /// <summary>
    /// How far and where each player moved in the step before. Motion compares it with the present
    /// step and then replaces it, so the moments have to come in order.
    /// </summary>
    private readonly Vector2[] _ways = new Vector2[22];

    /// <summary>
    /// Compares two successive moments for the 20 field players and adds to the sums in Shape,
    /// which are passed by reference.
    /// </summary>
    private void Motion(RecordedMoment before, RecordedMoment now, Vector2 ball, ref float still, ref float walk,
        ref float turns, ref float run, ref float chasers, ref int steps)
    {
        for (int i = 0; i < 22; i++)
        {
            if (i % 11 == 0) continue;
            var way = now.Places[i] - before.Places[i];
            float length = way.Length();
            run += length / Step;
            steps++;
            if (length < FastestWalk * Step) walk++;
            // Someone who stands has also been counted as walking above. A turn needs two
            // successive steps of over 0.5 units whose directions differ by more than about 100
            // degrees, so small shifts on the spot don't count.
            if (length < 0.1f) still++;
            else if (length > 0.5f && _ways[i].Length() > 0.5f && Vector2.Dot(way, _ways[i]) < -0.2f * length * _ways[i].Length()) turns++;
            var toBall = ball - now.Places[i];
            if (length > 1 && toBall.Length() > 3 && Vector2.Dot(way, toBall) > 0.94f * length * toBall.Length()) chasers++;
            _ways[i] = way;
        }
    }

    /// <summary>
    /// With skipSelf, the player himself is recognised by his position, since the span holds him
    /// too and his distance of 0 would always win. If nobody is left, the result is 999.
    /// </summary>
    private static float Nearest(ReadOnlySpan<Vector2> to, Vector2 place, bool skipSelf)
    {
        float least = 999;
        foreach (var other in to)
        {
            if (!skipSelf || other != place) least = Math.Min(least, Vector2.Distance(other, place));
        }
        return least;
    }

    /// <summary>
    /// How far apart the players are along the pitch only: X values of -25, -20, -19 and -18 give
    /// 7.
    /// </summary>
    private static float Spread(ReadOnlySpan<Vector2> line)
    {
        float low = 999, high = -999;
        foreach (var place in line) (low, high) = (Math.Min(low, place.X), Math.Max(high, place.X));
        return high - low;
    }

    private static float[] Sorted(IEnumerable<float> values) => [.. values.Order()];
    /// <summary>
    /// The values have to be in ascending order. The index is cut to a whole number and kept within
    /// the array: of ten values, 0.5 takes index 5 and 1 takes the last. An empty array gives 0.
    /// </summary>
    private static double At(float[] sorted, double share) => sorted.Length == 0 ? 0 : sorted[(int)Math.Min(sorted.Length - 1, sorted.Length * share)];

    /// <summary>
    /// The percentage of items that pass the test, or 0 if there are none. It goes through the
    /// sequence once, so a query can be passed without making an array of it first.
    /// </summary>
    private static double Share<T>(IEnumerable<T> of, Func<T, bool> which)
    {
        int all = 0, some = 0;
        foreach (var one in of)
        {
            all++;
            if (which(one)) some++;
        }
        return all == 0 ? 0 : 100.0 * some / all;
    }
}
