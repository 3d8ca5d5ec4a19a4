using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// The user's player is clean through: he sprints at the goal with the ball, and only players behind him can still stop him. Measures how often he gets into the area, by
/// how far ahead of the nearest one he starts.
/// </summary>
internal sealed class RaceDrill : MatchDrill
{
    private const int Races = 40, TakePlaces = 60, Longest = 400;
    private const float LeastRun = 45, MostRun = 75, Beside = 6, OthersBehind = 17, MatesBehind = 44, Area = 33;

    public override void Play(int seed)
    {
        int races = Repeats(Races);
        foreach (float lead in (float[])[2, 5, 8])
        {
            int arrived = 0;
            Parallel.For(0, races, new() { MaxDegreeOfParallelism = 3 }, race =>
            {
                if (Race(seed + race, lead)) Interlocked.Increment(ref arrived);
            });
            Figures[$"{lead} ahead"] = $"into the area {100 * arrived / races} %";
        }
    }

    private static bool Race(int seed, float lead)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(false);
        var match = StartMatch(host);
        var random = new Random(seed);
        Team mine = match.HumanTeam!, others = match.OtherTeam(mine)!;
        float up = mine.FieldSide == FieldSide.Left ? 1 : -1;
        var ball = Ball.Instance!;
        var man = mine.Players[8 + random.Next(3)]!;
        Vector3 goal = mine.Goal, place = new(goal.X - up * (Area + LeastRun + (MostRun - LeastRun) * random.NextSingle()), 0, random.Next(-30, 31));
        float aside = Beside * (2 * random.NextSingle() - 1);
        match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        for (int i = 0; i < TakePlaces; i++)
        {
            if (!man.HasBall)
            {
                ball.Owner?.GiveBall(null);
                man.GiveBall(ball);
            }
            for (int n = 1; n < 11; n++)
            {
                bool isChaser = n == 3;
                PutBehind(others.Players[n]!, isChaser ? lead : lead + OthersBehind, isChaser ? aside : 12 * (n - 5.5f));
                if (mine.Players[n] is { } mate && mate != man) PutBehind(mate, MatesBehind, 10 * (n - 5.5f));
            }
            Put(man, place, up);
            host.Frame();
        }
        host.Input.ReportKey(Key.PadRightShoulder, true);
        for (int frame = 0; frame < Longest; frame++)
        {
            Steer(host, (goal - man.Position) with { Y = 0 });
            host.Frame();
            if (!match.IsPlaying || (ball.Owner is { } owner && owner != man)) return false;
            if (man.HasBall && MathF.Abs(goal.X - man.Position.X) < Area) return true;
        }
        return false;

        void PutBehind(SoccerPlayer player, float behind, float beside) => Put(player, PitchSize.Inside(place + new Vector3(-up * behind, 0, beside), 2), up);
    }
}
