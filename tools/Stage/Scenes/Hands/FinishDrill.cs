/*
 * Tallies how shots end for twelve pairs of order and aim, each pair in its own host. ShootAll
 * goes through the distances and angles: RunUp brings the shooter to his place, Shoot orders the
 * kick by a direct call instead of through input, and Follow watches the flight and names its end.
 * The trajectory callback sets isShot, which tells ShootAll that the ball has been kicked. Play
 * gathers the lines from the parallel runs and copies them to Figures once all are done.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// Free shots with only the goalkeeper ahead, from several distances: into the corner he leaves open, and close to him. The user shoots with the key and
/// by swiping; then a computer player shoots at the user's goalkeeper. Measures how many are goals, held, parried or wide.
/// </summary>
internal sealed class FinishDrill : MatchDrill
{
    private const int Rounds = 20, Settles = 200, Approaches = 36, Longest = 60, Flies = 120;
    private const float FarAway = -60, Approach = 9, BeforeLine = 3, InsidePost = 8.5f, CloseToHim = 3, Weakest = 0.6f, Hardest = 0.8f;

    private static readonly int[] s_metres = [5, 7, 11, 16, 20, 25];
    private static readonly int[] s_angles = [0, 15, -15, 35, -35];

    private enum Order { Key, Swipe, Computer }
    /// <summary>"Left" and "Right" are corners as seen by the shooter, whether the goalkeeper leaves them open or not.</summary>
    private enum Aim { Open, Close, Left, Right }
    private enum End { Goal, Held, Parried, Wide }

    public override void Play(int seed)
    {
        (Order Order, Aim Aim)[] kinds = [.. from order in Enum.GetValues<Order>() from aim in Enum.GetValues<Aim>() select (order, aim)];
        // The runs finish in varying order; sorting by name first fills Figures in the same order
        // every time. The two-digit metres in the names keep 05 before 11.
        var lines = new SortedDictionary<string, string>(StringComparer.Ordinal);
        Parallel.ForEach(kinds, new() { MaxDegreeOfParallelism = 3 }, kind =>
        {
            var found = ShootAll(seed, kind.Order, kind.Aim);
            lock (lines)
            {
                foreach (var (name, line) in found) lines[name] = line;
            }
        });
        foreach (var (name, line) in lines) Figures[name] = line;
    }

    private List<(string, string)> ShootAll(int seed, Order order, Aim aim)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(false);
        var match = StartMatch(host);
        var random = new Random(seed);
        Team mine = match.HumanTeam!, others = match.OtherTeam(mine)!;
        // For the computer's shots the teams change roles, and ahead below then follows the
        // computer's side of the field.
        var (shooting, keeping) = order == Order.Computer ? (others, mine) : (mine, others);
        SoccerPlayer man = shooting.Players[9]!, keeper = keeping.Brankar!;
        float ahead = shooting.FieldSide == FieldSide.Left ? 1 : -1;
        bool isShot = false;
        PhysicsBallMovement.BallTrajectory.Add(_ => isShot = true);
        var lines = new List<(string, string)>();
        foreach (int metres in s_metres)
        {
            var ends = new List<End>();
            for (int shot = 0; shot < Repeats(Rounds) * s_angles.Length; shot++)
            {
                var away = Vector3.Transform(new(-ahead * metres * PitchSize.PerMetre, 0, 0), Geometry.Yaw(s_angles[shot % s_angles.Length]));
                RunUp(new Vector3(ahead * PitchSize.GoalLine, 0, 0) + away);
                // Chosen after the run-up, since Open and Close depend on where the players then
                // stand. With ahead 1 the left corner is at 8.5 and the right one at -8.5; with
                // ahead -1 they swap.
                float aside = aim switch
                {
                    Aim.Open => MathF.CopySign(InsidePost, keeping.Branka!.OpenSide(man.Position).Z),
                    Aim.Close => Beside(man.Position, keeper.Position, random),
                    Aim.Left => ahead * InsidePost,
                    _ => -ahead * InsidePost,
                };
                Shoot(man, order, new(ahead * PitchSize.GoalLine, 0, aside), Geometry.Lerp(Weakest, Hardest, random.NextSingle()),
                    Vector3.Distance(man.Position, keeper.Position));
                isShot = false;
                // An attempt without a trajectory within 60 frames adds no end, so the percentages
                // are of shots that were made.
                for (int i = 0; !isShot && i < Longest; i++) Run();
                // Otherwise, the goalkeeper has taken the ball off his feet.
                if (isShot) ends.Add(Follow());
            }
            // Max avoids a division by zero when no shot came off. Percentages are rounded down:
            // two goals and one held give 66 and 33.
            lines.Add(($"{order}, {aim switch { Aim.Open => "open corner", Aim.Close => "close to him", Aim.Left => "left corner", _ => "right corner" }}, {metres:00} m",
                string.Join(", ", Enum.GetValues<End>().Select(end => $"{end} {100 * ends.Count(e => e == end) / Math.Max(1, ends.Count)} %"))));
        }
        return lines;

        void RunUp(Vector3 place)
        {
            // Time never runs out.
            match.UIGameTime.SetGameTime(0, 0);
            for (int i = 0; i < Settles; i++)
            {
                // At first he stays 9 short of the place, while the goalkeeper, whom Run leaves
                // alone, can settle. Over the last 36 frames he moves up by 0.25 a frame: 4.5
                // short at i = 182, 0.25 short at i = 199.
                Put(man, place - new Vector3(ahead * Approach * Math.Clamp((Settles - i) / (float)Approaches, 0, 1), 0, 0), ahead);
                if (!man.HasBall) GiveTo(man);
                if (order != Order.Computer) match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
                Run();
            }
        }

        // The next attempt begins before the referee sees the goal.
        End Follow()
        {
            var ball = Ball.Instance!;
            for (int i = 0; i < Flies; i++)
            {
                Run();
                if (ball.Owner == keeper) return End.Held;
                if (ball.Position.X * ahead <= PitchSize.GoalLine - BeforeLine) continue;
                // Judged once, in the first frame in which the ball is within 3 of the line or
                // beyond it. This comes before the parry test, so a parried ball that still goes
                // in is a goal.
                if (keeping.Branka!.IsAhead(ball.Position, ball.Velocity, 0) && ball.Position.Y < PitchSize.GoalHeight) return End.Goal;
                break;
            }
            // Also reached when the ball has not come near the line in 120 frames, as after a
            // parry back into the field.
            return ball.WasParried ? End.Parried : End.Wide;
        }

        void Run()
        {
            foreach (var player in match.AllPlayers)
            {
                if (player.Type != FieldObjectType.Goalkeeper && player != man) player.SetPosition(new(ahead * FarAway, 0, player.Position.Z), useDefaultY: true);
            }
            host.Frame();
        }
    }

    private static void Shoot(SoccerPlayer man, Order order, Vector3 target, float power, float toKeeper)
    {
        var way = Vector3.Normalize((target - Ball.Instance!.Position) with { Y = 0 });
        // The swipe gets the squared distance to the goalkeeper, the key shot a point at the
        // clamped distance along the way, and the computer's shot just the target and power.
        if (order == Order.Swipe) man.SwipeShootBall(new(KickKind.Swipe, way, power, toKeeper * toKeeper, Target: target));
        else if (order == Order.Key) man.ShootAt(new Kick(KickKind.Shot, man.Position + way * Ball.Instance.Movement.ClampMultDistance(toKeeper),
            power, Target: target));
        else man.ShootAt(target, power);
    }

    /// <summary>Where on the line a shot crosses it that passes this close to him.</summary>
    private static float Beside(Vector3 from, Vector3 keeper, Random random)
    {
        var way = keeper - from;
        float side = random.Next(2) * 2 - 1, toLine = PitchSize.GoalLine - MathF.Abs(from.X);
        float at = keeper.Z + side * CloseToHim * random.NextSingle();
        // Extends the line from the shooter through the chosen point beside the goalkeeper: with
        // the shooter at Z 0 and 20 from the goal line, the goalkeeper 16 ahead of him and the
        // point at 2, the result is 2 * 20 / 16 = 2.5. Max guards against a goalkeeper nearly
        // level with him, and Clamp keeps the aim within 8.5 of the middle.
        return Math.Clamp(from.Z + (at - from.Z) * toLine / Math.Max(1, MathF.Abs(way.X)), -InsidePost, InsidePost);
    }
}
