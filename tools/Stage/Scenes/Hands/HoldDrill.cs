/*
 * Plays whole matches in parallel in which the only defending input is a held key, and measures
 * the duels beside a dribbler that come of it. Watch steps through one match frame by frame, with
 * at most one open duel, which begins when both players are ready and side by side and ends with a
 * lunge or when they part. Each match fills a tally of its own and adds it to the shared one at
 * the end, from which Play reports.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// In whole matches, the user only holds the key whenever the opponents have the ball. Next to a dribbler, his player should soon do something that can be
/// seen, and holding the key shouldn't win the ball too often.
/// </summary>
internal sealed class HoldDrill : MatchDrill
{
    private const int Matches = 24, Lasts = 5400, Watches = 90, Begins = 40;
    private const float Near = 4.5f, Runs = 4, Late = 0.5f;

    private sealed class Tally
    {
        /// <summary>How many seconds he was next to a dribbler, and after how many he pushed him or lunged.</summary>
        public readonly List<float> Duels = [], Acts = [];
        public int Idle, Lunges, Won, Mine, Played;
    }

    public override void Play(int seed)
    {
        var tally = new Tally();
        Parallel.For(0, Repeats(Matches), new() { MaxDegreeOfParallelism = 2 }, match => Watch(seed + match, tally));
        Tell("duels", tally.Duels.Count, 0);
        Tell("duels: seconds, nine in ten", Most(tally.Duels), 2);
        Tell("duels: seconds until he pushes or lunges, nine in ten", Most(tally.Acts), 2);
        Tell($"duels: neither within {Late} s", tally.Idle, 0);
        Tell("lunges", tally.Lunges, 0);
        Tell("lunges: his team has the ball a moment later, %", 100.0 * tally.Won / Math.Max(1, tally.Lunges), 0);
        Tell("his team has the ball, % of the time", 100.0 * tally.Mine / Math.Max(1, tally.Played), 0);

        // Takes the value at nine tenths of the sorted list: of 20 values the one at index 18, the
        // second largest. An empty list gives 0.
        static float Most(List<float> all) => all.Order().ElementAtOrDefault(all.Count * 9 / 10);
    }

    private static void Watch(int seed, Tally all)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(false);
        var match = StartMatch(host);
        Team mine = match.HumanTeam!, others = match.OtherTeam(mine)!;
        var ball = Ball.Instance!;
        var tally = new Tally();
        (SoccerPlayer Man, SoccerPlayer Dribbler, int Since, int? Shows)? duel = null;
        // The frame of the lunge whose outcome is still to be checked, or -1 if there is none.
        int lunged = -1;
        for (int frame = 0; frame < Lasts; frame++)
        {
            match.UIGameTime.SetGameTime(0, 0);
            // A loose ball still counts as belonging to the team that had it last, so the key
            // stays down while it rolls free.
            bool isOpen = match.IsInPlay && match.Moment == Moment.Open, isTheirs = (ball.Owner ?? ball.PreviousOwner)?.ParentTeam == others;
            host.Input.ReportKey(Key.Enter, frame % Begins == 0 && !match.IsInPlay);
            host.Input.ReportKey(Key.K, isTheirs && isOpen);
            host.Frame();
            // The outcome is read 90 frames after the lunge, when the ball has had time to reach
            // somebody.
            if (lunged >= 0 && frame - lunged == Watches)
            {
                tally.Lunges++;
                if (ball.Holder?.ParentTeam == mine) tally.Won++;
                lunged = -1;
            }
            if (!isOpen || match.ControlledPlayer is not SoccerPlayer me)
            {
                // A duel cut short by a stoppage is dropped without being counted.
                duel = null;
                continue;
            }
            tally.Played++;
            if (!isTheirs) tally.Mine++;
            var carrier = ball.Owner is SoccerPlayer { Type: FieldObjectType.FieldPlayer } owner && owner.ParentTeam == others ? owner : null;
            if (duel is not { } now)
            {
                // Only starts when he could tackle and the dribbler can be tackled; otherwise a
                // wait that the rules impose would look like idleness.
                if (carrier is { CanBeTackled: true } && me is { IsLocked: false, Controller.CanTackle: true } && IsBeside(me, carrier)) duel = (me, carrier, frame, null);
                continue;
            }
            bool lunges = now.Man.State == PlayerState.Tackling;
            // Keeps the first frame in which he leaned or lunged, however long he goes on.
            if (lunges || now.Man.LeansTo != 0) duel = now = now with { Shows = now.Shows ?? frame };
            if (!lunges && carrier == now.Dribbler && me == now.Man && IsBeside(me, carrier)) continue;
            tally.Duels.Add((frame - now.Since) / 60f);
            if (now.Shows is { } shows) tally.Acts.Add((shows - now.Since) / 60f);
            else if (frame - now.Since > 60 * Late) tally.Idle++;
            if (lunges) lunged = frame;
            duel = null;
        }
        // Merged once per match, so the threads rarely wait for each other.
        lock (all)
        {
            all.Duels.AddRange(tally.Duels);
            all.Acts.AddRange(tally.Acts);
            (all.Idle, all.Lunges, all.Won) = (all.Idle + tally.Idle, all.Lunges + tally.Lunges, all.Won + tally.Won);
            (all.Mine, all.Played) = (all.Mine + tally.Mine, all.Played + tally.Played);
        }
    }

    /// <summary>
    /// The dribbler has to be moving as well, so standing next to a player who shields the ball is
    /// no duel.
    /// </summary>
    private static bool IsBeside(SoccerPlayer man, SoccerPlayer carrier) =>
        ((man.Position - carrier.Position) with { Y = 0 }).Length() < Near && carrier.Controller!.RealAvgSpeed > Runs;
}
