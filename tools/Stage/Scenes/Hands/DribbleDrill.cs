using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// A dribbler against one defender of a computer team; all others are far away. Good timing should beat him about two times
/// out of three at first, and less often later; the same trick at any other moment should not.
/// </summary>
internal sealed class DribbleDrill : MatchDrill
{
    private const int Duels = 40, Longest = 300, Beaten = 40, Rest = 90;
    private const float Start = 5, Gap = 24, ShortGap = 10, Past = 2.5f, FarAway = -80, Reaction = 0.1f;

    /// <param name="TrickAt">The distance to the defender at which he does a trick; 0 for none.</param>
    /// <param name="CutAt">The distance at which he runs round him; 0 to run on.</param>
    /// <param name="Waits">Whether the defender is too close by to come at speed.</param>
    /// <param name="Earlier">How many times he has already tried the same against this team.</param>
    private readonly record struct Plan(string Name, bool Sprints = false, float TrickAt = 0, float CutAt = 0, bool SprintsAfter = false, bool Waits = false, int Earlier = 0);

    private static readonly Plan[] s_plans =
    [
        new("runs straight on"),
        new("sprints straight on", Sprints: true),
        new("runs round him from 10", CutAt: 10),
        new("sprints round him from 16", Sprints: true, CutAt: 16),
        new("sprints round him from 10", Sprints: true, CutAt: 10),
        new("cuts at 10 and sprints", CutAt: 10, SprintsAfter: true),
        new("cuts at 6 and sprints", CutAt: 6, SprintsAfter: true),
        new("trick at 12", TrickAt: 12),
        new("trick at 10", TrickAt: 10),
        new("trick at 9", TrickAt: 9),
        new("trick at 8", TrickAt: 8),
        new("trick at 7", TrickAt: 7),
        new("trick at 6", TrickAt: 6),
        new("trick at 5", TrickAt: 5),
        new("trick at 4", TrickAt: 4),
        new("trick at 3", TrickAt: 3),
        new("trick at 7, he waits", TrickAt: 7, Waits: true),
        new("trick at 5, he waits", TrickAt: 5, Waits: true),
        new("trick at 4, he waits", TrickAt: 4, Waits: true),
        new("trick past his shoulder at 8", TrickAt: 8, CutAt: 9),
        new("trick past his shoulder at 5", TrickAt: 5, CutAt: 6),
        new("trick at 7, then sprints", TrickAt: 7, SprintsAfter: true),
        new("trick at 5, then sprints", TrickAt: 5, SprintsAfter: true),
        new("second trick at 7", TrickAt: 7, Earlier: 1),
        new("sixth trick at 7", TrickAt: 7, Earlier: 5),
    ];

    public override void Play(int seed)
    {
        int duels = Repeats(Duels);
        foreach (var plan in s_plans)
        {
            int won = 0, lost = 0;
            Parallel.For(0, duels, new() { MaxDegreeOfParallelism = 2 }, duel =>
            {
                bool? ends = Duel(seed + duel, plan);
                if (ends == true) Interlocked.Increment(ref won);
                else if (ends == false) Interlocked.Increment(ref lost);
            });
            Figures[plan.Name] = $"past him {100 * won / duels} %, ball lost {100 * lost / duels} %";
        }
    }

    /// <summary>Returns whether he got past with the ball; null if neither won.</summary>
    private static bool? Duel(int seed, Plan plan)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(false);
        var match = StartMatch(host);
        var random = new Random(seed);
        float ahead = match.HumanTeam!.FieldSide == FieldSide.Left ? 1 : -1, aside = random.Next(2) * 2 - 1;
        for (int tries = 0; ; tries++)
        {
            var (man, defender) = PutInPlace(match, random, ahead, plan.Waits ? ShortGap : Gap);
            bool? ends = Dribble(host, plan, man, defender, ahead, aside, late: Reaction * random.NextSingle() * 11);
            if (tries == plan.Earlier) return ends;
            host.Input.ReportKey(Key.L, false);
            for (int frame = 0; frame < Rest; frame++) host.Frame();
        }
    }

    /// <summary>Puts the two opposite each other, with the ball at the feet of the first, and everyone else out of their way.</summary>
    private static (SoccerPlayer Man, SoccerPlayer Defender) PutInPlace(Kickvale.Game match, Random random, float ahead, float gap)
    {
        float place = 30 * (random.NextSingle() - 0.5f);
        SoccerPlayer man = match.HumanTeam!.Players[9]!, defender = match.OtherTeam(match.HumanTeam)!.Players[2 + random.Next(2)]!;
        foreach (var player in match.AllPlayers)
        {
            if (player.Type == FieldObjectType.Goalkeeper || player == man || player == defender) continue;
            player.Controller!.StopCharacter(stopNav: true, force: true);
            player.SetPosition(new(ahead * FarAway, 0, player.Position.Z), useDefaultY: true);
        }
        Put(man, new(ahead * Start, 0, place), ahead);
        Put(defender, new(ahead * (Start + gap), 0, place + 4 * (random.NextSingle() - 0.5f)), -ahead);
        GiveTo(man);
        match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        return (man, defender);
    }

    /// <param name="late">How much closer than planned the defender is when he reacts.</param>
    private static bool? Dribble(Host host, Plan plan, SoccerPlayer man, SoccerPlayer defender, float ahead, float aside, float late)
    {
        int past = 0;
        bool hasTricked = false;
        for (int frame = 0; frame < Longest; frame++)
        {
            var way = (defender.Position - man.Position) with { Y = 0 };
            float distance = way.Length(), before = way.X * ahead;
            bool cuts = plan.CutAt > 0 && distance < plan.CutAt - late && before > 0;
            Steer(host, new Vector3(ahead, 0, cuts ? aside : 0));
            bool tricks = plan.TrickAt > 0 && !hasTricked && distance < plan.TrickAt - late;
            if (tricks) hasTricked = true;
            bool sprints = plan.Sprints || (plan.SprintsAfter && (cuts || (hasTricked && !tricks && !man.Controller!.IsSpecialMove)));
            host.Input.ReportKey(Key.L, sprints || tricks);
            host.Frame();
            if (tricks)
            {
                host.Input.ReportKey(Key.L, false);
                host.Frame();
            }
            if (!man.HasBall) return false;
            past = before < -Past ? past + 1 : 0;
            if (past >= Beaten) return true;
        }
        return null;
    }
}
