using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Somebody on the ladder: the player, or one of his rivals.</summary>
public sealed class DailyChallengeProgressLadderItem
{
    /// <summary>Percent of a rival's rounds that bring all stars, and what the chance grows by for each star less.</summary>
    private const int RivalThreshold = 50, ThresholdStep = 10, BestRank = 2;

    public string PlayerName { get; set; } = "";
    /// <summary>Kept from cycle to cycle, as long as the division stays.</summary>
    public int Points { get; set; }
    /// <summary>This is the player.</summary>
    public bool IsPc { get; set; }
    public int AiThreshold { get; set; }
    public int CycleNum { get; set; }
    /// <summary>How many challenges of the cycle he has won.</summary>
    public int RoundNum { get; set; }

    public static DailyChallengeProgressLadderItem Player(string name) => new() { PlayerName = name, IsPc = true };
    public static DailyChallengeProgressLadderItem Rival(string name) => new() { PlayerName = name, AiThreshold = RivalThreshold };

    public void AddPoints(int p, bool incRound)
    {
        Points += p;
        if (incRound) RoundNum++;
    }

    /// <summary>A better result takes the place of an earlier one.</summary>
    public void ResetPoints(int oldPoints, int newPoints) => Points = newPoints + Math.Max(0, Points - oldPoints);

    /// <summary>A rival plays a challenge. He always gets at least one star.</summary>
    public void PlayRandom(DailyChallengeDefinition level)
    {
        int rank = BestRank;
        while (rank > 0 && Chance.Range(0, 101) > AiThreshold + (BestRank - rank) * ThresholdStep) rank--;
        AddPoints(BaseChallengeDefinition.GetRankScore(level, rank), incRound: true);
    }
}
