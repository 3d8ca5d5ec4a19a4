/*
 * Runs the daily challenges in blocks of one opening step and MaxRound challenge steps. The
 * opening step begins the first cycle or ends the previous one, printing its ladder and what it
 * brought; the others record a won challenge with a random number of stars. Between steps the
 * state lies in the progress records alone.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

/// <summary>Thirty days of challenges for a player who wins nearly all of them and occasionally misses a day.</summary>
public sealed class DailyRun() : Competition(30)
{
    private const int Challenges = DailyChallengeProgress.MaxRound;

    private static DailyChallengeProgress Daily => ProgressManager.Instance.Get<DailyChallengeProgress>();

    public override string Name => "daily";
    public override int Steps => Length * (Challenges + 1);

    public override void Play(int step)
    {
        var (cycle, challenge) = Math.DivRem(step, Challenges + 1);
        if (challenge > 0)
        {
            // Cycles 7, 15 and 23 are the missed days. Their steps still pass, but no result is
            // added.
            if (cycle % 8 == 7) return;
            var item = Daily.Save!.Cycle!.Items[challenge - 1];
            int stars = Chance.Range(1, 4);
            Daily.AddResult(item.LevelId, BaseChallengeDefinition.GetRankScore(Database.DailyChallenges.GetLevelDataById(item.LevelId)!, stars - 1), won: true);
        }
        else if (cycle == 0)
        {
            ProgressManager.Instance.Get<CareerProgress>().LoadOrCreate();
            ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
            Daily.Begin("Mara");
        }
        else
        {
            // Fetched before EndCycle, so that the message is about the cycle that ends and not
            // its successor.
            var special = Daily.Save!.Cycle!.SpecialMode;
            // Shows the ladder before EndCycle changes it.
            Tell();
            // Rewards are doubled on ending cycles 0, 5, 10 and so on, though cycle is at least 1
            // here, so the first time is at 5.
            Daily.EndCycle(doubleRewards: cycle % 5 == 0, out var turn);
            Say($"  {(turn.DivisionUp ? $"up to division {turn.To}" : "the division stays")}"
                + $"{(turn.Trophy > 0 ? $", trophy {turn.Trophy}" : "")}{(special is { Open: true } ? ", special match opened" : "")}");
        }
    }

    public override void Tell()
    {
        var ladder = Daily.Save!.Ladder!;
        Say($"\nCycle {Daily.Save.CycleNum}, division {ladder.CurrentDivision}{(Daily.Save.DoubleRewards ? ", double points" : "")}");
        foreach (var item in ladder.Items) Say($" {(item.IsPc ? '>' : ' ')} {item.PlayerName,-20} {item.Points,6}  {item.RoundNum} rounds");
    }
}
