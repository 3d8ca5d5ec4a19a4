using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// A player has open grass ahead and sprints with the ball, and only opponents behind him can still stop him. All are already running.
/// Measures how often he gets 25 metres farther, by how many metres he leads: the user's player clean through and along the wing, and a
/// computer player whom the user chases.
/// </summary>
internal sealed class RaceDrill : MatchDrill
{
    private const int Races = 40, TakePlaces = 60, Longest = 400, Reacts = 12, Tap = 4, Second = 60;
    private const float Run = 25 * PitchSize.PerMetre, Beside = 6, OthersBehind = 17, MatesBehind = 44, Area = 33, Wing = 50;
    /// <summary>For how many seconds nobody passes or tackles after each frame in which they take their places.</summary>
    private const float Waits = 0.05f;

    private enum Kind { Through, AlongWing, ChasedByUser }

    public override void Play(int seed)
    {
        int races = Repeats(Races);
        foreach (var kind in Enum.GetValues<Kind>())
        {
            foreach (float lead in (float[])[0, 1, 2, 3])
            {
                int escapes = 0;
                float sum = 0;
                Parallel.For(0, races, new() { MaxDegreeOfParallelism = 3 }, race =>
                {
                    var (getsAway, gap) = Race(seed + race, kind, lead * PitchSize.PerMetre);
                    lock (Figures) (escapes, sum) = (escapes + (getsAway ? 1 : 0), sum + gap);
                });
                Figures[$"{kind}, {lead} m ahead"] = $"gets away {100 * escapes / races} %, after a second {sum / races / PitchSize.PerMetre:F1} m ahead";
            }
        }
    }

    /// <returns>Whether he gets away, and how far ahead he is after a second.</returns>
    private static (bool GetsAway, float Gap) Race(int seed, Kind kind, float lead)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(false);
        var match = StartMatch(host);
        var random = new Random(seed);
        bool isChase = kind == Kind.ChasedByUser;
        Team users = match.HumanTeam!, mine = isChase ? match.OtherTeam(users)! : users, others = match.OtherTeam(mine)!;
        float up = mine.FieldSide == FieldSide.Left ? 1 : -1;
        var ball = Ball.Instance!;
        SoccerPlayer man = mine.Players[8 + random.Next(3)]!, chaser = others.Players[3]!;
        Vector3 goal = mine.Goal, place = kind == Kind.AlongWing ? new(-up * random.Next(0, 30), 0, random.Next(2) == 0 ? Wing : -Wing)
            : new(goal.X - up * (Area + Run), 0, random.Next(-30, 31));
        float aside = Beside * (2 * random.NextSingle() - 1);
        match.SwitchControlledPlayer(isChase ? chaser : man, ignoreTimer: true, force: true);
        for (int i = 0; i < TakePlaces; i++)
        {
            if (!man.HasBall) GiveTo(man);
            for (int n = 1; n < 11; n++)
            {
                if (others.Players[n] is { } other && other != chaser) PutBehind(other, lead + OthersBehind, 12 * (n - 5.5f));
                if (mine.Players[n] is { } mate && mate != man) PutBehind(mate, MatesBehind, 10 * (n - 5.5f));
            }
            // These two run on the spot.
            foreach (var (runner, behind, beside) in ((SoccerPlayer, float, float)[])[(man, 0, 0), (chaser, lead, aside)])
            {
                runner.SetPosition(place + new Vector3(-up * behind, 0, beside), useDefaultY: true);
                runner.SetAngle(up * 90);
                runner.Controller!.ResetSprintStamina();
                runner.Controller.UpdateSprint(false);
                runner.Controller.RunTowards(up * Vector3.UnitX, allowSprint: false);
            }
            foreach (var team in (Team[])[mine, others]) ((AiTestTeam)team.TeamAI!).ActionCooldown(Waits);
            Steer(host, up * Vector3.UnitX);
            host.Frame();
        }
        float from = man.Position.X, gap = 0;
        if (!isChase) host.Input.ReportKey(Key.PadRightShoulder, true);
        for (int frame = 0; frame < Longest; frame++)
        {
            if (!isChase) Steer(host, kind == Kind.AlongWing ? up * Vector3.UnitX : (goal - man.Position) with { Y = 0 });
            else if (frame >= Reacts) Chase(host, chaser, frame);
            host.Frame();
            if (frame == Second) gap = (man.Position.X - chaser.Position.X) * up;
            if (man.State is PlayerState.Shooting or PlayerState.Passing || (man.Position.X - from) * up > Run) return (true, gap);
            if (!match.IsPlaying || !man.HasBall) return (false, gap);
        }
        return (false, gap);

        void PutBehind(SoccerPlayer player, float behind, float beside) => Put(player, PitchSize.Inside(place + new Vector3(-up * behind, 0, beside), 2), up);
    }

    /// <summary>He holds the key to run after the dribbler, and presses it again as soon as the ring lights up.</summary>
    private static void Chase(Host host, SoccerPlayer chaser, int frame)
    {
        Steer(host, default);
        host.Input.ReportKey(Key.PadWest, !chaser.CanWinBall || frame % (2 * Tap) >= Tap);
    }
}
