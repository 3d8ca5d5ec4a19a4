/*
 * Combines requirements as bits: Score with Goals is 18, and HasType demands every bit asked for.
 */
namespace Vantrel.Kickvale;

[Flags]
public enum LevelChallengeTypeFlag
{
    None = 0,
    Time = 1,
    Score = 2,
    Objectives = 4,
    Attempts = 8,
    Goals = 16,
}
