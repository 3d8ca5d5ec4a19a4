/*
 * Checks how a result is turned into stars for time, points and attempts, with thresholds listed
 * from the easiest rank to the hardest.
 */
namespace Vantrel.Kickvale.Tests;

public class ChallengeRanksTests
{
    /// <summary>
    /// The order of the thresholds matters: the first is worth one star, the last all of them.
    /// </summary>
    private static DailyChallengeDefinition Challenge(LevelChallengeType type, params int[] thresholds) =>
        new() { Type = type, Ranks = [.. thresholds.Select(threshold => new LevelChallengeRank { ButtonThreshold = threshold })] };

    /// <summary>
    /// A threshold itself still counts: 60 seconds earn a star, 61 none.
    /// </summary>
    [Theory]
    [InlineData(61, 0)]
    [InlineData(60, 1)]
    [InlineData(45, 2)]
    [InlineData(30, 3)]
    public void Seconds_are_worth_more_the_fewer_they_are(int seconds, int stars) =>
        Assert.Equal(stars, ChallengeRanks.Stars(Challenge(LevelChallengeType.Time, 60, 45, 30), seconds, missed: false));

    [Theory]
    [InlineData(99, 0)]
    [InlineData(100, 1)]
    [InlineData(1000, 3)]
    public void Points_are_worth_more_the_more_they_are(int points, int stars) =>
        Assert.Equal(stars, ChallengeRanks.Stars(Challenge(LevelChallengeType.Score, 100, 250, 400), points, missed: false));

    /// <summary>
    /// Three attempts reach the hardest threshold, yet a miss at the end takes all three stars.
    /// </summary>
    [Fact]
    public void Few_attempts_earn_nothing_if_the_last_one_missed()
    {
        var fewest = Challenge(LevelChallengeType.Attempts, 6, 4, 3);
        Assert.Equal(3, ChallengeRanks.Stars(fewest, 3, missed: false));
        Assert.Equal(0, ChallengeRanks.Stars(fewest, 3, missed: true));
    }
}
