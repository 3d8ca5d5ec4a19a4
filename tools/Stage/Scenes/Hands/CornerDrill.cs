/*
 * Play adds up the counters of several crews, each of which plays its own matches in TakeAll. A
 * round brings about a corner by letting a defender have the ball last and sending it over the
 * goal line, waits until the corner is taken and then watches who gets the ball and what becomes
 * of it. Restart replaces the host and match that the rounds share, after a goal or when play
 * doesn't go on.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>Corners between two computer teams: who gets the ball first, and how many become shots and goals before the danger is over.</summary>
internal sealed class CornerDrill : Drill
{
    private const int Rounds = 60, Crews = 3, Settles = 60, Lasts = 600, Longest = 2000;

    public override void Play(int seed)
    {
        int[] counts = new int[6];
        Parallel.For(0, Crews, crew =>
        {
            // Each Restart uses up one seed, so the crews' seeds stay apart for up to 100 matches
            // each.
            int[] mine = TakeAll(seed + 100 * crew);
            lock (counts)
            {
                for (int i = 0; i < counts.Length; i++) counts[i] += mine[i];
            }
        });
        string[] names = ["taken", "team-mate first %", "defender first %", "goalkeeper first %", "a shot %", "a goal %"];
        // The names follow the indexes that TakeAll counts by. The first is a plain number, and
        // the others are shares of it.
        for (int i = 0; i < names.Length; i++) Tell(names[i], i == 0 ? counts[0] : 100.0 * counts[i] / Math.Max(1, counts[0]));
    }

    private int[] TakeAll(int seed)
    {
        int[] counts = new int[6];
        Host host = null!;
        Kickvale.Game match = null!;
        int shots = 0;
        Restart();
        for (int round = 0; round < Repeats(Rounds); round++)
        {
            for (int i = 0; i < Longest && !match.IsInPlay; i++) host.Frame();
            for (int i = 0; i < Settles; i++) host.Frame();
            // Play may have stopped again while everyone settled. Such a round is dropped and not
            // repeated, so fewer corners may be counted than there are rounds.
            if (!match.IsInPlay)
            {
                Restart();
                continue;
            }
            match.UIGameTime.SetGameTime(0, 0);
            Team attacks = round % 2 == 0 ? match.HomeTeam : match.AwayTeam, defends = match.OtherTeam(attacks)!;
            var ball = Ball.Instance!;
            ball.Owner?.GiveBall(null);
            // Giving him the ball and taking it away at once makes a defender its last owner,
            // which is what turns the ball behind the line into a corner.
            defends.Players[3]!.GiveBall(ball);
            defends.Players[3]!.GiveBall(null);
            // The teams alternate each round and the sides every two, so four rounds cover both
            // teams from both sides. The ball starts one unit inside the line, and the pass
            // carries it across.
            ball.SetPosition(new(MathF.CopySign(PitchSize.GoalLine - 1, attacks.Goal.X), 0, round % 4 < 2 ? 30 : -30), useDefaultY: true);
            ball.PassTo(ball.Position + new Vector3(MathF.CopySign(20, attacks.Goal.X), 0, 0), 1, isThrow: false, updateMarker: false, updateStats: false);
            // Waits for the corner to be given, then for it to be taken; the limit keeps either
            // wait from going on for ever.
            for (int i = 0; i < Longest && match.Moment != Vantrel.Kickvale.Moment.Corner; i++) host.Frame();
            for (int i = 0; i < Longest && match.Moment == Vantrel.Kickvale.Moment.Corner; i++) host.Frame();
            if (!match.IsInPlay)
            {
                Restart();
                continue;
            }
            // The number of shots runs on over all rounds and matches, so only its rise from here
            // counts.
            int score = Score(), before = shots;
            BallOwner? first = null;
            for (int i = 0; i < Lasts && match.IsInPlay; i++)
            {
                host.Frame();
                first ??= ball.Owner;
            }
            bool isGoal = Score() != score;
            counts[0]++;
            // The team is asked first, so 3 is only the defending goalkeeper. If nobody gets the
            // ball, none of the three rises, and their shares add up to less than 100.
            if (first is not null) counts[first.ParentTeam == attacks ? 1 : first == defends.Brankar ? 3 : 2]++;
            if (shots > before) counts[4]++;
            if (isGoal) counts[5]++;
            if (isGoal) Restart();
        }
        host.Dispose();
        return counts;

        int Score() => match.UIGameScore.HomeScore + match.UIGameScore.AwayScore;

        void Restart()
        {
            host?.Dispose();
            host = new Host(new() { Seed = seed++, FixedLoadTimes = true });
            var info = GameInfo.Instance;
            info.ResetGame();
            info.SetQuickMatchGame(TeamType.Nation);
            info.SetHomeTeamId(Match.Whole.MatchStage.HomeTeam, false, KitType.Home, 0);
            info.SetAwayTeamId(Match.Whole.MatchStage.AwayTeam, false, KitType.Away, 0);
            info.SetGameParams(1, 1, 5, SpecialMode.None);
            var scene = MatchScene.Create([PitchTemplate.Create(0)], hasHands: false, isShown: false);
            host.Scenes.Open("corners", () => scene);
            host.Frame();
            match = scene.Need<Kickvale.Game>();
            for (int i = 0; i < Longest && !match.IsInPlay; i++) host.Frame();
            // Counts a trajectory as a shot if it isn't a pass and a field player had the ball
            // last, which leaves out goalkeepers' kicks. It is added anew for each match.
            PhysicsBallMovement.BallTrajectory.Add(_ => shots += Ball.Instance is { IsPassed: false, PreviousOwner.Type: FieldObjectType.FieldPlayer } ? 1 : 0);
        }
    }
}
