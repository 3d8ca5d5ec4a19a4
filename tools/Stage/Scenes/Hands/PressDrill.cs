using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// One of the opponents' defenders has just received the ball in their own third, and the user presses him. Closing the lane to his nearest team-mate
/// and tapping at the right moment should win the ball high up the pitch in one of four or five cases, running straight at him much less often; and
/// defenders should have many answers.
/// </summary>
internal sealed class PressDrill : MatchDrill
{
    private const int Presses = 60, TakePlaces = 120, Longest = 300, Decides = 12, Tap = 5, Watches = 60;
    // From how far away the user's player comes, how close to the ball he is beside the lane, and from how close he taps if he doesn't wait for the ring.
    private const float ComesFrom = 16, InLane = 4, TapsFrom = 4.5f;
    private const float Near = 40, Far = 45;

    private enum Plan { ClosesLane, RunsAndTaps, OnlyHolds }

    private enum Answer { Robbed, LostPass, ToKeeper, Short, Long, Out, Kept }

    public override void Play(int seed)
    {
        int presses = Repeats(Presses);
        foreach (var plan in Enum.GetValues<Plan>())
        {
            int[] answers = new int[Enum.GetValues<Answer>().Length];
            int high = 0, beaten = 0;
            Parallel.For(0, presses, new() { MaxDegreeOfParallelism = 3 }, press =>
            {
                var (answer, isWonHigh, isPast) = Press(seed + press, plan);
                Interlocked.Increment(ref answers[(int)answer]);
                if (isWonHigh) Interlocked.Increment(ref high);
                if (isPast) Interlocked.Increment(ref beaten);
            });
            Figures[$"{plan}"] = $"won high up {100 * high / presses} %, ball past the halfway line {100 * beaten / presses} %; "
                + string.Join(", ", Enum.GetValues<Answer>().Select(answer => $"{answer} {100 * answers[(int)answer] / presses} %"));
        }
    }

    /// <returns>What the defender did, whether the user's team had the ball in that half within five seconds, and whether the ball got out of it.</returns>
    private static (Answer Answer, bool IsWonHigh, bool IsPast) Press(int seed, Plan plan)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(false);
        var match = StartMatch(host);
        var random = new Random(seed);
        Team mine = match.HumanTeam!, others = match.OtherTeam(mine)!;
        float up = others.FieldSide == FieldSide.Left ? 1 : -1;
        var ball = Ball.Instance!;
        var carrier = others.Players[1 + random.Next(4)]!;
        var place = new Vector3(-up * random.Next(50, 76), 0, carrier.DefaultFormationPosition.Z * (1 + 0.4f * random.NextSingle()));
        for (int i = 0; i < TakePlaces; i++)
        {
            if (!carrier.HasBall) GiveTo(carrier);
            Put(carrier, place, up);
            host.Frame();
        }
        GiveTo(carrier);
        var man = mine.Players[8 + random.Next(3)]!;
        match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        Put(man, PitchSize.Inside(place + Vector3.Transform(new(up * ComesFrom, 0, 0), Geometry.Yaw(random.Next(-50, 51))), 2), -up);

        Answer? answer = null;
        int tapped = -Watches;
        bool isPast = false;
        for (int frame = 0; frame < Longest; frame++)
        {
            if (match.ControlledPlayer is SoccerPlayer me)
            {
                if (frame % Decides == 0) Run(host, plan, me, ball, others);
                bool mayTap = plan != Plan.OnlyHolds && ball.Owner?.ParentTeam == others
                    && (plan == Plan.ClosesLane ? me.CanWinBall : Vector3.Distance(me.Position, ball.Position) < TapsFrom);
                if (mayTap && frame - tapped >= Watches) tapped = frame;
                if (plan != Plan.OnlyHolds) host.Input.ReportKey(Key.K, frame - tapped < Tap);
            }
            host.Frame();
            isPast |= ball.Position.X * up > 0;
            if (!match.IsPlaying || match.IsPaused) return (answer ?? Answer.Out, false, isPast);
            if (ball.Owner is not SoccerPlayer owner || owner == carrier) continue;
            bool isMine = owner.ParentTeam == mine;
            answer ??= isMine ? ball.PreviousOwner == carrier && GroundDistance(owner.Position, place) > ComesFrom ? Answer.LostPass : Answer.Robbed
                : owner.Type == FieldObjectType.Goalkeeper ? Answer.ToKeeper
                : GroundDistance(owner.Position, place) > Far ? Answer.Long : Answer.Short;
            if (isMine) return (answer.Value, owner.Position.X * up < 0 && owner.Type != FieldObjectType.Goalkeeper, isPast);
        }
        return (answer ?? Answer.Kept, false, isPast);
    }

    private static void Run(Host host, Plan plan, SoccerPlayer me, Ball ball, Team others)
    {
        var to = ball.Position;
        if (plan == Plan.ClosesLane && ball.Owner is SoccerPlayer { Type: FieldObjectType.FieldPlayer } carrier && carrier.ParentTeam == others
            && others.GetClosestPlayer(carrier.Position, carrier, includeGoalkeeper: false) is { } mate
            && GroundDistance(mate.Position, carrier.Position) < Near && GroundDistance(me.Position, to) > InLane)
        {
            to += Vector3.Normalize((mate.Position - to) with { Y = 0 }) * InLane;
        }
        if (plan == Plan.OnlyHolds) host.Input.ReportKey(Key.K, true);
        var way = (to - me.Position) with { Y = 0 };
        foreach (var (key, side) in ((Key, Vector3)[])[(Key.D, Vector3.UnitX), (Key.A, -Vector3.UnitX), (Key.W, Vector3.UnitZ), (Key.S, -Vector3.UnitZ)])
        {
            host.Input.ReportKey(key, Vector3.Dot(way, side) > 0.38f * way.Length());
        }
    }

    private static float GroundDistance(Vector3 a, Vector3 b) => ((a - b) with { Y = 0 }).Length();
}
