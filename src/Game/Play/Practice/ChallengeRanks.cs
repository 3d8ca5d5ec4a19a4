namespace Vantrel.Kickvale;

/// <summary>How many stars a run is worth.</summary>
public static class ChallengeRanks
{
    /// <param name="value">Seconds, points, successes or tries, as the challenge is ranked.</param>
    /// <param name="missed">The run did not reach what the level asks for.</param>
    /// <returns>0 to the number of stars.</returns>
    public static int Stars(BaseChallengeDefinition challenge, int value, bool missed)
    {
        bool falls = challenge.Type == LevelChallengeType.Time || (challenge.Type == LevelChallengeType.Attempts && Falls(challenge));
        // Few tries are only good for whoever got there with them.
        if (missed && falls) return 0;
        int stars = 0;
        while (challenge.GetRank(stars) is { } rank && (falls ? value <= rank.Threshold : value >= rank.Threshold)) stars++;
        return stars;
    }

    /// <summary>The fewer the better: the later stars ask for less.</summary>
    private static bool Falls(BaseChallengeDefinition challenge) => challenge.NumRanks > 1 && challenge.Ranks[0].Threshold > challenge.Ranks[1].Threshold;

    public static int Reward(BaseChallengeDefinition challenge, int stars) => stars > 0 ? BaseChallengeDefinition.GetRankScore(challenge, stars - 1) : 0;
}
