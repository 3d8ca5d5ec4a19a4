/*
 * Pits the user's player against one opponent for a long ball, for each of four plans with three
 * head starts, and reports percentages per pair. Each pair plays its rounds one after another in a
 * host of its own. A round holds the players in place, launches the ball, moves both rivals to
 * where it really drops, and then feeds input until somebody owns it or time runs out. The local
 * functions Restart and Run share the host, match and players with the loop through captured
 * variables.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// The opponents' long ball lands between its receiver and the user's player, who holds the key for the chase or steers to the ring, also at a sprint.
/// The one who is there first should win most of them.
/// </summary>
internal sealed class HighDrill : MatchDrill
{
    private const int Rounds = 80, Settles = 40, Reacts = 15, Decides = 10, Longest = 300;
    private const float Length = 80, Nearest = 7, Farthest = 20, Lead = 3, AtTheRing = 1, Head = 5.9f;

    private enum Plan { Holds, HoldsAndSprints, Steers, Sprints }

    public override void Play(int seed)
    {
        (Plan Plan, float Lead)[] kinds = [.. from plan in Enum.GetValues<Plan>() from lead in new[] { 0, Lead, -Lead } select (plan, lead)];
        Parallel.ForEach(kinds, new() { MaxDegreeOfParallelism = 3 }, kind =>
        {
            string line = Fight(seed, kind.Plan, kind.Lead);
            // The pairs run on several threads but write to the same figures.
            lock (Figures) Figures[$"{kind.Plan}, {(kind.Lead == 0 ? "equally far away" : kind.Lead > 0 ? "nearer" : "farther")}"] = line;
        });
    }

    private string Fight(int seed, Plan plan, float lead)
    {
        Host host = null!;
        Kickvale.Game match = null!;
        SoccerPlayer man = null!, rival = null!, kicker = null!;
        Ball ball = null!;
        Restart();
        var random = new Random(seed);
        int rounds = Repeats(Rounds), won = 0, lost = 0, loose = 0;
        for (int round = 0; round < rounds; round++)
        {
            // The clock is set back each round so that the match doesn't run out during the drill.
            match.UIGameTime.SetGameTime(0, 0);
            var landing = new Vector3(random.Next(-20, 21), 0, random.Next(-25, 26));
            float ahead = kicker.ParentTeam!.Goal.X > 0 ? 1 : -1;
            var from = landing - Length * ahead * Vector3.Transform(Vector3.UnitX, Geometry.Yaw(random.Next(-40, 41)));
            // Keeps the kicker on the pitch, which can shorten the pass: from a landing at X 20,
            // 80 straight back would be 100, but he stands at 85.
            from = new(Math.Clamp(from.X, -85, 85), 0, Math.Clamp(from.Z, -50, 50));
            // The two directions differ by 60 to 299 degrees, so the rivals never come from the
            // same side.
            float steeper = 1 + random.NextSingle() / 2, away = Geometry.Lerp(Nearest, Farthest, random.NextSingle()),
                his = random.Next(360), theirs = his + random.Next(60, 300);
            // Positions, keys and control are set again in each frame, because the computer
            // players would otherwise walk off before the kick.
            for (int i = 0; i < Settles; i++)
            {
                host.Input.ReportKey(Key.K, false);
                host.Input.ReportKey(Key.L, false);
                Steer(host, default);
                if (!kicker.HasBall) GiveTo(kicker);
                match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
                Put(kicker, from, ahead);
                // The lead is split between both: with 10 away and a lead of 3, he starts at 8.5
                // and his rival at 11.5.
                Put(man, landing + (away - lead / 2) * Way(his), -ahead);
                Put(rival, landing + (away + lead / 2) * Way(theirs), -ahead);
                Run();
            }
            kicker.GiveBall(null);
            ball.SetIsPassed(true);
            ball.Launch(new(KickKind.Pass, landing, Steeper: steeper));
            // The ball comes down to head height short of or beyond the landing point. Moving both
            // by the same shift keeps their distances true to the place where it can first be
            // played.
            if (ball.DropsTo(Head) is { } drop)
            {
                var shift = (drop.Place - landing) with { Y = 0 };
                man.SetPosition(man.Position + shift);
                rival.SetPosition(rival.Position + shift);
            }
            rival.SetIsPasee();
            rival.Controller!.LockOnBall(true);
            bool wasLoose = false;
            for (int frame = 0; frame < Longest && !ball.HasOwner; frame++)
            {
                if (match.ControlledPlayer != man) match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
                if (plan is Plan.Holds or Plan.HoldsAndSprints)
                {
                    host.Input.ReportKey(Key.K, frame > Reacts);
                    // He reacts late like a person: keys go down from frame 16, and steering is
                    // decided in frames 20, 30, 40 and so on.
                    host.Input.ReportKey(Key.L, plan == Plan.HoldsAndSprints && frame > Reacts);
                }
                else if (frame > Reacts && frame % Decides == 0)
                {
                    var ring = ball.BallTargetMarker!;
                    var way = ((ring.Active ? ring.WorldPosition : ball.Position) - man.Position) with { Y = 0 };
                    bool isThere = way.Length() < AtTheRing;
                    Steer(host, isThere ? default : way);
                    host.Input.ReportKey(Key.L, plan == Plan.Sprints && !isThere);
                }
                Run();
                wasLoose |= ball.WasReflected;
            }
            // A ball that nobody or a third player gets counts as neither, so the two shares may
            // add up to less than 100 %.
            if (ball.Owner == man) won++;
            else if (ball.Owner == rival) lost++;
            if (wasLoose) loose++;
            if (match.Moment != Moment.Open || !match.PlayRuns) Restart();
        }
        host.Dispose();
        return $"won {100 * won / rounds} %, lost {100 * lost / rounds} %, first bounced off a player {100 * loose / rounds} %";

        void Restart()
        {
            // There is no host yet at the first call. Later calls must replace the players and the
            // ball too, as they belong to the old match.
            host?.Dispose();
            host = new Host(new() { Seed = seed, FixedLoadTimes = true });
            Settings.ToggleSwipe(false);
            match = StartMatch(host);
            Team mine = match.HumanTeam!, others = match.OtherTeam(mine)!;
            (man, rival, kicker, ball) = (mine.Players[6]!, others.Players[6]!, others.Players[3]!, Ball.Instance!);
        }

        void Run()
        {
            foreach (var player in match.AllPlayers)
            {
                if (player != man && player != rival && player != kicker && player.Type != FieldObjectType.Goalkeeper)
                {
                    // Sends the other field players to the far side in each frame, so that they
                    // can't interfere: with him at Z 10, they stand at Z -58.
                    player.SetPosition(new(player.Position.X, 0, MathF.CopySign(58, -man.Position.Z)), useDefaultY: true);
                }
            }
            host.Frame();
        }
    }
}
