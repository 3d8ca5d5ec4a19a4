/*
 * Names a level's single type; the numbers differ from LevelChallengeTypeFlag (Attempts is 3 here,
 * 8 there), so never cast between them.
 */
namespace Vantrel.Kickvale;

public enum LevelChallengeType
{
    Unknown,
    Time,
    Score,
    Attempts,
}
