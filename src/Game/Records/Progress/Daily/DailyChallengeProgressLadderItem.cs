using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>An entry on the ladder: the player or a rival.</summary>
public sealed class DailyChallengeProgressLadderItem
{
    /// <summary>The chance, in percent, that a rival's round earns all stars, and its increase for each star fewer.</summary>
    private const int RivalThreshold = 50, ThresholdStep = 10, BestRank = 2;

    public string PlayerName { get; set; } = "";
    /// <summary>Kept from cycle to cycle within the same division.</summary>
    public int Points { get; set; }
    /// <summary>This entry is the player.</summary>
    public bool IsPc { get; set; }
    public int AiThreshold { get; set; }
    public int CycleNum { get; set; }
    /// <summary>Number of challenges won in this cycle.</summary>
    public int RoundNum { get; set; }

    public static DailyChallengeProgressLadderItem Player(string name) => new() { PlayerName = name, IsPc = true };
    public static DailyChallengeProgressLadderItem Rival(string name) => new() { PlayerName = name, AiThreshold = RivalThreshold };

    public void AddPoints(int p, bool incRound)
    {
        Points += p;
        if (incRound) RoundNum++;
    }

    /// <summary>A better result replaces an earlier one.</summary>
    public void ResetPoints(int oldPoints, int newPoints) => Points = newPoints + Math.Max(0, Points - oldPoints);

    /// <summary>Simulates a rival's challenge. The result is at least one star.</summary>
    public void PlayRandom(DailyChallengeDefinition level)
    {
        int rank = BestRank;
        while (rank > 0 && Chance.Range(0, 101) > AiThreshold + (BestRank - rank) * ThresholdStep) rank--;
        AddPoints(BaseChallengeDefinition.GetRankScore(level, rank), incRound: true);
    }
}
