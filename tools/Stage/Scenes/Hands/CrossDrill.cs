/*
 * Play runs CrossAll once for each Order, three at a time, and gathers a line of results from each
 * and the headers of all. A round sets the winger free on his wing, lets him run and cross, then
 * keeps pressing the key for shots while it follows the ball, the shots and the score. The host,
 * match, teams and ball are locals that Restart replaces together, at first and whenever a round
 * leaves play stopped or ends in a goal.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// The user's winger has got past his marker, runs on towards the goal line and crosses, with the key for shots or by holding the one for passes. Then the user
/// charges a first-time shot. Counts who gets the cross, and how many become shots and goals.
/// </summary>
internal sealed class CrossDrill : MatchDrill
{
    private const int Rounds = 60, Settles = 150, Reacts = 12, Held = 26, Longest = 300, FollowUp = 150;
    private const float Wing = 50, Behind = 7, Clear = 12;

    private enum Order { CrossKey, CrossTap, CrossInwards, LongPass }

    public override void Play(int seed)
    {
        var all = new HeaderCount();
        Parallel.ForEach(Enum.GetValues<Order>(), new() { MaxDegreeOfParallelism = 3 }, order =>
        {
            // Each order counts its own headers, so the lock is needed only to add them up at the
            // end.
            var headers = new HeaderCount();
            string line = CrossAll(seed, order, headers);
            lock (Figures)
            {
                Figures[$"{order}"] = line;
                all.Add(headers);
            }
        });
        Figures["headers"] = all.ToString();
    }

    private string CrossAll(int seed, Order order, HeaderCount headers)
    {
        Host host = null!;
        Kickvale.Game match = null!;
        Team mine = null!, others = null!;
        Ball ball = null!;
        int shots = 0;
        Restart();
        var random = new Random(seed);
        int rounds = Repeats(Rounds), mates = 0, keepers = 0, defenders = 0, nobody = 0, withShot = 0, goals = 0;
        for (int round = 0; round < rounds; round++)
        {
            match.UIGameTime.SetGameTime(0, 0);
            // The side changes each round, -1 and then 1. The upper bounds of Next are exclusive,
            // so he starts 52 to 67 ahead and 45 to 55 out.
            float ahead = mine.FieldSide == FieldSide.Left ? 1 : -1, side = round % 2 * 2 - 1, from = random.Next(52, 68), wing = Wing + random.Next(-5, 6);
            int runs = random.Next(40, 80);
            // Which of the two is on this wing depends on the direction of play as well as the
            // side.
            var winger = mine.Players[side * ahead > 0 ? 5 : 8]!;
            for (int i = 0; i < Settles; i++)
            {
                Put(winger, new(ahead * from, 0, side * wing), ahead);
                foreach (var opponent in others.Players)
                {
                    bool isClose = (opponent!.Position - winger.Position).Length() < Clear;
                    // Anyone closer than 12 goes 7 behind him and 3.5 to 5.5 towards the middle;
                    // the shirt number spreads them, so that they don't all stand in one place.
                    if (isClose) opponent.SetPosition(winger.Position + new Vector3(-ahead * Behind, 0, -side * (Behind / 2 + opponent.PlayerNumber % 3)), useDefaultY: true);
                }
                if (!winger.HasBall) GiveTo(winger);
                match.SwitchControlledPlayer(winger, ignoreTimer: true, force: true);
                host.Frame();
            }
            for (int i = 0; i < runs && winger.HasBall; i++)
            {
                Steer(host, new(ahead, 0, 0));
                host.Frame();
            }
            if (!winger.HasBall)
            {
                // He lost the ball before he could cross, so the round is played again on the same
                // side with new random places. The shares below can therefore be taken of all
                // rounds.
                round--;
                continue;
            }
            // Inwards is mostly across with a little ahead, the long pass is straight across, and
            // the other two leave the stick alone.
            var way = order switch { Order.CrossInwards => new Vector3(ahead * 0.5f, 0, -side), Order.LongPass => new(0, 0, -side), _ => default };
            int lasts = order == Order.CrossTap ? 5 : Held;
            var key = order == Order.LongPass ? Key.J : Key.K;
            for (int i = 0; i < Longest && winger.HasBall; i++)
            {
                Steer(host, way);
                host.Input.ReportKey(key, i < lasts);
                host.Frame();
            }
            host.Input.ReportKey(key, false);
            Steer(host, default);
            int before = shots, scored = Score();
            BallOwner? first = null;
            int since = 0;
            bool isShot = false, isGoal = false;
            // Ends with a goal, a while after someone got the ball, or at the limit if nobody
            // does.
            for (int frame = 0; frame < Longest && since < FollowUp && !isGoal; frame++)
            {
                // Charges again and again, as the moment when the ball arrives isn't known: held
                // in frames 13 to 37, released until 57, held again from 58.
                host.Input.ReportKey(Key.K, frame > Reacts && (frame - Reacts) % (Held + 20) < Held);
                host.Frame();
                if (first is null && ball.Owner is { } owner) first = owner;
                if (first is not null) since++;
                // Only counts if a team-mate was first to the cross.
                isShot |= first?.ParentTeam == mine && shots > before;
                isGoal = Score() > scored;
                headers.Follow(isGoal);
                // Until someone has the ball, the mark moves along with the count, so that the
                // cross itself isn't taken for a shot.
                if (first is null) before = shots;
                // Play has stopped without a goal, so nothing more can come of this cross. The
                // first frames are left out of this check.
                if (!match.PlayRuns && !isGoal && frame > Reacts && match.Moment != Moment.Open) break;
            }
            host.Input.ReportKey(Key.K, false);
            if (first is null) nobody++;
            else if (first.ParentTeam == mine) mates++;
            else if (first == others.Brankar) keepers++;
            else defenders++;
            if (isShot) withShot++;
            if (isGoal) goals++;
            if (match.Moment != Moment.Open || !match.PlayRuns || isGoal) Restart();
        }
        host.Dispose();
        // Whole-number division cuts off fractions, so the four shares may add up to a little less
        // than 100.
        return $"team-mate {100 * mates / rounds} %, goalkeeper {100 * keepers / rounds} %, defender {100 * defenders / rounds} %, "
            + $"nobody {100 * nobody / rounds} %; shots {100 * withShot / rounds} %, goals {100 * goals / rounds} %";

        // Only the user's goals, whichever side he plays on.
        int Score() => mine == match.HomeTeam ? match.UIGameScore.HomeScore : match.UIGameScore.AwayScore;

        void Restart()
        {
            host?.Dispose();
            host = new Host(new() { Seed = seed++, FixedLoadTimes = true });
            Settings.ToggleSwipe(false);
            match = StartMatch(host, isShown: true);
            (mine, ball) = (match.HumanTeam!, Ball.Instance!);
            others = match.OtherTeam(mine)!;
            headers.Watch(match);
            // Both this and the header count have to be attached to each new match. A shot is a
            // trajectory that isn't a pass, from a ball that the user's team had last.
            PhysicsBallMovement.BallTrajectory.Add(_ => shots += !ball.IsPassed && ball.PreviousOwner?.ParentTeam == mine ? 1 : 0);
        }
    }
}
