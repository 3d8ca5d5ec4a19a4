/*
 * Stages the same scene in front of the goal round after round, to time how soon a kick follows an
 * order. Play runs Shoot for nine pairs of order and ball, three at a time, with a host for each
 * pair. A round settles the players, launches a cross if one is wanted, then feeds input frame by
 * frame until the kick or a time limit. The trajectory callback reports kicks through isShot,
 * which has to be cleared of trajectories that are not his kick.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// How many frames pass between an order in front of the goal and the kick: when the key is released or the swipe ends, or, if the order was given before a low
/// or high cross arrived, when the ball does. Also counts orders that no kick follows.
/// </summary>
internal sealed class DelayDrill : MatchDrill
{
    /// <summary>
    /// Times are in frames. NoKick lies far above a real delay, so rounds without a kick sort to
    /// the end and raise the figures instead of dropping out of them.
    /// </summary>
    private const int Rounds = 24, Settles = 60, Longest = 90, Draws = 10, Held = 28, Tap = 4, NoKick = 1000;
    private const float FarAway = -60, Spot = 20, Wing = 30, SwipeWidth = 0.25f;

    private enum Order { Tap, Hold, Swipe }
    private enum Comes { AtHisFeet, LowCross, HighCross }

    public override void Play(int seed)
    {
        (Order Order, Comes Ball)[] kinds = [.. from order in Enum.GetValues<Order>() from ball in Enum.GetValues<Comes>() select (order, ball)];
        Parallel.ForEach(kinds, new() { MaxDegreeOfParallelism = 3 }, kind =>
        {
            string line = Shoot(seed, kind.Order, kind.Ball);
            lock (Figures) Figures[$"{kind.Order}, {kind.Ball}"] = line;
        });
    }

    private string Shoot(int seed, Order order, Comes kind)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(order == Order.Swipe);
        var match = StartMatch(host, isShown: true);
        Team mine = match.HumanTeam!, others = match.OtherTeam(mine)!;
        SoccerPlayer man = mine.Players[9]!, mate = mine.Players[8]!, keeper = others.Brankar!;
        float ahead = mine.FieldSide == FieldSide.Left ? 1 : -1;
        bool isShot = false;
        PhysicsBallMovement.BallTrajectory.Add(_ => isShot = true);
        var ball = Ball.Instance!;
        // Seeded alike for all pairs, so the three orders meet the same series of places and
        // angles for the same kind of ball.
        var random = new Random(seed);
        List<int> delays = [], totals = [];
        for (int round = 0; round < Repeats(Rounds); round++)
        {
            match.UIGameTime.SetGameTime(0, 0);
            int early = random.Next(-10, 30), side = random.Next(2) * 2 - 1;
            float facing = ahead * 90 + (kind == Comes.AtHisFeet ? random.Next(-100, 101) : -ahead * side * 45);
            var place = new Vector3(ahead * (PitchSize.GoalLine - Spot), 0, random.Next(-8, 9));
            var passer = kind == Comes.AtHisFeet ? man : mate;
            for (int i = 0; i < Settles; i++)
            {
                Put(man, place, ahead);
                man.SetAngle(facing);
                if (passer == mate) Put(mate, new(ahead * (PitchSize.GoalLine - Spot / 2), 0, side * Wing), ahead);
                if (!passer.HasBall) GiveTo(passer);
                match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
                Run();
            }
            if (passer == mate)
            {
                mate.GiveBall(null);
                ball.SetIsPassed(true);
                ball.Launch(new(KickKind.Pass, place, Receiver: man, Steeper: kind == Comes.HighCross ? 3 : 1));
                SoccerPlayer.HandOver(man);
            }
            // Cleared after the launch, so that a trajectory from the settling or the cross does
            // not pass for his kick.
            isShot = false;
            int lasts = order switch { Order.Tap => Tap, Order.Hold => Held, _ => Draws };
            // The order ends this many frames after the ball has arrived, or before.
            int arrives = passer == man ? 0 : (int)(60 * ball.MeetingOfReceiver(man.Position, man.Object.Forward, true).Seconds),
                begins = Math.Max(0, arrives - early - lasts);
            // With the ball due at frame 60, early 20 and a tap of 4, the order begins at 36 and
            // ends at 40; early -10 would end it at 70. A start before frame 0 is moved to 0. In
            // had and kicked, -1 means not yet.
            int ends = begins + lasts, had = passer == man ? 0 : -1, kicked = -1;
            Vector2 from = default, way = default;
            for (int frame = 0; frame < arrives + Longest + lasts && kicked < 0; frame++)
            {
                if (order == Order.Swipe)
                {
                    if (frame == begins)
                    {
                        from = OnScreen(ball.Position);
                        way = Vector2.Normalize(OnScreen(new(ahead * PitchSize.GoalLine, 0, 7 * side)) - from) * host.Screen.Size.X * SwipeWidth;
                    }
                    if (frame >= begins && frame <= ends)
                    {
                        // The division comes last and is done on the vector, so nothing is cut to
                        // whole numbers: 5 frames into a swipe of 10, the finger is halfway.
                        var at = from + way * (frame - begins) / lasts;
                        host.Input.ReportMouse(at);
                        host.Input.ReportFinger(0, frame == begins ? TouchPhase.Began : frame < ends ? TouchPhase.Moved : TouchPhase.Ended, at);
                    }
                }
                else host.Input.ReportKey(Key.K, frame >= begins && frame < ends);
                Run();
                if (had < 0 && man.HasBall) had = frame;
                if (had >= 0 && isShot) kicked = frame;
                // A trajectory before he has the ball does not count. This follows the test above,
                // so getting the ball and kicking in the same frame still does.
                if (had < 0 && isShot) isShot = false;
            }
            // A kick can end the loop while the key is down, which would carry over into the next
            // round.
            host.Input.ReportKey(Key.K, false);
            // Ball at 62, order ended at 40 and kick at 65 give a delay of 3 here and a total of
            // 25 below.
            delays.Add(kicked < 0 ? NoKick : kicked - Math.Max(had, ends));
            totals.Add(kicked < 0 ? NoKick : kicked - ends);
        }
        delays.Sort();
        totals.Sort();
        return $"{Half(delays)}, nine in ten {Most(delays)}; with the wait for the ball {Half(totals)}, {Most(totals)}; no kick {delays.Count(delay => delay == NoKick)}";

        // Both need a sorted list: of 24 values they take those at index 12 and 21.
        static int Half(List<int> all) => all[all.Count / 2];
        static int Most(List<int> all) => all[all.Count * 9 / 10];

        void Run()
        {
            foreach (var player in match.AllPlayers)
            {
                if (player.Type != FieldObjectType.Goalkeeper && player != man && player != mate) player.SetPosition(new(ahead * FarAway, 0, player.Position.Z), useDefaultY: true);
            }
            keeper.SetPosition(new(ahead * (PitchSize.GoalLine - 2), 0, 0), useDefaultY: true);
            host.Frame();
        }
    }
}
