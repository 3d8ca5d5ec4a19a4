namespace Vantrel.Kickvale;

/// <summary>How many stars a run earns.</summary>
internal static class ChallengeRanks
{
    /// <param name="value">Seconds, points, successes or attempts, depending on the challenge.</param>
    /// <param name="missed">Whether the run failed to do what the level asks for.</param>
    /// <returns>0 to the number of stars.</returns>
    public static int Stars(BaseChallengeDefinition challenge, int value, bool missed)
    {
        bool falls = challenge.Type == LevelChallengeType.Time || (challenge.Type == LevelChallengeType.Attempts && Falls(challenge));
        // A low number of attempts only counts if the task was completed.
        if (missed && falls) return 0;
        int stars = 0;
        while (challenge.GetRank(stars) is { } rank && (falls ? value <= rank.Threshold : value >= rank.Threshold)) stars++;
        return stars;
    }

    /// <summary>Whether fewer is better, so that later stars have lower thresholds.</summary>
    private static bool Falls(BaseChallengeDefinition challenge) => challenge.NumRanks > 1 && challenge.Ranks[0].Threshold > challenge.Ranks[1].Threshold;

    public static int Reward(BaseChallengeDefinition challenge, int stars) => stars > 0 ? BaseChallengeDefinition.GetRankScore(challenge, stars - 1) : 0;
}
