using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// An opponent has the ball in front of the user's defence, in a whole match. Someone who first gets between him and the goal should win the ball
/// much more often than someone who runs straight at him, and control should not go from man to man. Waiting for him and tapping the key once the
/// ring lights up should be the best way.
/// </summary>
internal sealed class DefendDrill : MatchDrill
{
    private const int Attacks = 60, TakePlaces = 150, Longest = 480, Decides = 15, Shifts = 60;
    // How far from an opponent he waits, the cosine of the largest angle at which he is between him and the goal, how soon after another change of
    // control people lose track, and how close to the way to the goal a team-mate covers it.
    private const float StandsOff = 9, Between = 0.7f, Hasty = 1, Covers = 7;
    // How much farther away he already stops to wait for him, and from how close one who runs in taps.
    private const float Stands = 3, TapsFrom = 4.5f;
    // In frames: how long a tap is, how long he watches what comes of it, how often others mash, and when a tackle has to be seen.
    private const int Tap = 5, Watches = 60, Mash = 12, Shows = 24;
    // After how many frames his team must still have the ball for it to count as won, and when he passes it on.
    private const int Keeps = 120, PassesOn = 20;

    private enum Plan { StepsIn, RunsAtHim, OnlyHolds, WaitsAndTaps, RunsInAndTaps, Mashes }

    private enum End { Won, WonByMate, Shot, Out, Open }

    private sealed class Tally
    {
        public readonly int[] Ends = new int[5];
        public int First, Back, LostAgain, Passes, Changes, Hasty, Held, Open, Taps, Swallowed, FirstTaps, WonByFirst, KeptAfterTap;
        public readonly List<float> Seconds = [];
    }

    public override void Play(int seed)
    {
        int attacks = Repeats(Attacks);
        foreach (var plan in Enum.GetValues<Plan>())
        {
            var tally = new Tally();
            Parallel.For(0, attacks, new() { MaxDegreeOfParallelism = 3 }, attack => Defend(seed + attack, plan, tally));
            Figures[$"{plan}"] =
                $"won by his man {Share(End.Won)} %, by a team-mate {Share(End.WonByMate)} %, shot {Share(End.Shot)} %, out {Share(End.Out)} %, "
                + $"after 8 s still theirs {Share(End.Open)} %; "
                + $"the first opponent loses the ball to him {100 * tally.First / attacks} %, turns back {100 * tally.Back / attacks} %; "
                + $"won, but lost again within two seconds {100 * tally.LostAgain / attacks} %";
            Tell($"{plan}: seconds until the ball is won", tally.Seconds, 1);
            Tell($"{plan}: changes of control for each pass", (double)tally.Changes / Math.Max(1, tally.Passes), 2);
            Tell($"{plan}: changes within {Hasty} s of the last one, %", 100.0 * tally.Hasty / Math.Max(1, tally.Changes), 0);
            Tell($"{plan}: no team-mate of his between ball and goal, % of the time", 100.0 * tally.Open / Math.Max(1, tally.Held), 0);
            if (tally.Taps > 0) Figures[$"{plan}: taps, without a tackle, attacks with a tap, won by the first one, won and kept"] = $"{tally.Taps}, {tally.Swallowed}, {tally.FirstTaps}, {tally.WonByFirst}, {tally.KeptAfterTap}";

            int Share(End end) => 100 * tally.Ends[(int)end] / attacks;
        }
    }

    private static void Defend(int seed, Plan plan, Tally tally)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(false);
        var match = StartMatch(host);
        var random = new Random(seed);
        Team mine = match.HumanTeam!, others = match.OtherTeam(mine)!;
        float ahead = mine.FieldSide == FieldSide.Left ? 1 : -1;
        var goal = new Vector3(-ahead * PitchSize.GoalLine, 0, 0);
        var ball = Ball.Instance!;
        var carrier = others.Players[5 + random.Next(6)]!;
        var place = new Vector3(-ahead * random.Next(0, 45), 0, random.Next(-30, 31));
        // He waits there with the ball until everyone has taken up his position.
        for (int i = 0; i < TakePlaces; i++)
        {
            if (i == 0 || !carrier.HasBall) GiveTo(carrier);
            Put(carrier, place, -ahead);
            host.Frame();
        }
        // He has just received it.
        GiveTo(carrier);
        var home = Vector3.Normalize(goal - place);
        var man = mine.Players.Where(p => p is { PositionType: TeamPositionType.Defender, SideType: TeamPositionSide.Center })
            .MinBy(p => Vector3.Distance(p!.Position, place + home * 16))!;
        match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        Put(man, plan == Plan.RunsAtHim ? place - home * 8 + 12 * Vector3.Cross(home, Vector3.UnitY) : place + home * 16, ahead);

        BallOwner first = carrier, last = carrier;
        BallOwner? was = match.ControlledPlayer;
        bool? isFirst = null;
        int changed = -600, passes = 0, changes = 0, hasty = 0, held = 0, open = 0, frame = 0;
        bool isBack = false, isSeen = true;
        int tapped = -Watches, taps = 0, swallowed = 0;
        bool? isWonByFirst = null;
        int lostAgain = 0, wonAt = 0;
        End end = End.Open, won = End.Open;
        for (; (frame < Longest || won != End.Open) && end == End.Open; frame++)
        {
            if (won != End.Open) PassOn(host, frame - wonAt);
            else if (match.ControlledPlayer is SoccerPlayer me)
            {
                if (frame % Decides == 0) Play(host, plan, me, ball, goal);
                if (plan >= Plan.WaitsAndTaps)
                {
                    if (MayTap(plan, me, ball) && frame - tapped >= (plan == Plan.Mashes ? Mash : Watches)) (tapped, taps, isSeen) = (frame, taps + 1, false);
                    host.Input.ReportKey(Key.K, frame - tapped < Tap);
                    isSeen |= me.State == PlayerState.Tackling;
                    if (frame - tapped == Shows && !isSeen) swallowed++;
                }
            }
            // His player changes as soon as a team-mate has the ball.
            var played = match.ControlledPlayer;
            host.Frame();
            if (won != End.Open && frame - wonAt == Keeps) end = won;
            else if (!match.IsPlaying || match.IsPaused) end = End.Out;
            if (frame > Shifts && ball.Owner is { } theirs && theirs.ParentTeam == others)
            {
                held++;
                if (!mine.Players.Any(p => p is { Type: FieldObjectType.FieldPlayer, IsPlayerControlled: false } && IsBetween(p.Position, theirs.Position, goal))) open++;
            }
            if (match.ControlledPlayer != was)
            {
                changes++;
                if (frame - changed < 60 * Hasty) hasty++;
                (was, changed) = (match.ControlledPlayer, frame);
            }
            if (last is SoccerPlayer { State: PlayerState.Shooting }) end = End.Shot;
            if (taps > 0 && (ball.Owner ?? ball.PreviousOwner) is var toucher && toucher != first) isWonByFirst ??= taps == 1 && toucher == played;
            if (ball.Owner is not { } owner || owner == last) continue;
            if (owner.ParentTeam == mine)
            {
                if (owner.Type == FieldObjectType.Goalkeeper) end = End.Out;
                else if (won == End.Open) (won, wonAt) = (played == owner ? End.Won : End.WonByMate, frame);
                isFirst ??= played == owner;
            }
            else
            {
                if (won != End.Open) lostAgain++;
                won = End.Open;
                passes++;
                if (isFirst == null) isBack = Vector3.Dot(owner.Position - first.Position, goal - first.Position) < 0;
                isFirst ??= false;
            }
            last = owner;
        }
        lock (tally)
        {
            tally.Ends[(int)end]++;
            if (isFirst == true) tally.First++;
            if (isBack) tally.Back++;
            if (lostAgain > 0) tally.LostAgain++;
            if (taps > 0) tally.FirstTaps++;
            if (isWonByFirst == true) tally.WonByFirst++;
            if (taps > 0 && (end is End.Won or End.WonByMate)) tally.KeptAfterTap++;
            (tally.Taps, tally.Swallowed) = (tally.Taps + taps, tally.Swallowed + swallowed);
            (tally.Held, tally.Open) = (tally.Held + held, tally.Open + open);
            (tally.Passes, tally.Changes, tally.Hasty) = (tally.Passes + passes, tally.Changes + changes, tally.Hasty + hasty);
            if (end is End.Won or End.WonByMate) tally.Seconds.Add(wonAt / 60f);
        }
    }

    /// <summary>He has the ball, and passes it on as soon as he has seen that.</summary>
    private static void PassOn(Host host, int since)
    {
        foreach (var key in (Key[])[Key.K, Key.D, Key.A, Key.W, Key.S]) host.Input.ReportKey(key, false);
        host.Input.ReportKey(Key.J, since is >= PassesOn and < PassesOn + Tap);
    }

    private static bool IsBetween(Vector3 place, Vector3 from, Vector3 to)
    {
        Vector3 way = (to - from) with { Y = 0 }, there = (place - from) with { Y = 0 };
        float along = Vector3.Dot(there, way) / way.LengthSquared();
        return along is > 0 and < 1 && (there - way * along).Length() < Covers;
    }

    private static bool MayTap(Plan plan, SoccerPlayer me, Ball ball) =>
        ball.Owner is { Type: FieldObjectType.FieldPlayer } carrier && carrier.ParentTeam != me.ParentTeam
        && (plan == Plan.Mashes || (plan == Plan.WaitsAndTaps ? me.CanWinBall : Vector3.Distance(me.Position, ball.Position) < TapsFrom));

    private static void Play(Host host, Plan plan, SoccerPlayer me, Ball ball, Vector3 goal)
    {
        bool isTheirs = (ball.Owner ?? ball.PreviousOwner)?.ParentTeam != me.ParentTeam, tackles = isTheirs;
        var way = ball.Position - me.Position;
        if (plan is Plan.StepsIn or Plan.WaitsAndTaps && ball.Owner is { } carrier)
        {
            var home = Vector3.Normalize((goal - carrier.Position) with { Y = 0 });
            tackles = Vector3.Dot(Vector3.Normalize((me.Position - carrier.Position) with { Y = 0 }), home) > Between;
            if (!tackles) way = carrier.Position + home * StandsOff - me.Position;
            // He lets him come.
            else if (plan == Plan.WaitsAndTaps && way.Length() < StandsOff + Stands) way = default;
        }
        if (plan < Plan.WaitsAndTaps) host.Input.ReportKey(Key.K, tackles);
        if (plan == Plan.OnlyHolds) return;
        foreach (var (key, side) in ((Key, Vector3)[])[(Key.D, Vector3.UnitX), (Key.A, -Vector3.UnitX), (Key.W, Vector3.UnitZ), (Key.S, -Vector3.UnitZ)])
        {
            host.Input.ReportKey(key, Vector3.Dot(way, side) > 0.38f * way.Length());
        }
    }
}
