/*
 * Numbers the kinds of daily quest from 1 to 16, without gaps or duplicates, in one common
 * sequence. A further quest therefore takes 17, and an existing number must keep its meaning
 * wherever quests are told apart by it.
 */
namespace Vantrel.Kickvale;

/// <summary>Ids of the daily quests.</summary>
public static partial class Core
{
    public const int QuestMaxNode = 1;
    public const int QuestQuickMatchGoals = 2;
    public const int QuestFreeCoinLadder = 3;
    public const int QuestDailyChallengesCycle = 4;
    public const int QuestQuickMatchGame = 5;
    public const int QuestEditPlayers = 6;
    public const int QuestSingleMatchGoals = 7;
    public const int QuestPasses = 8;
    public const int QuestTackles = 9;
    public const int QuestSlides = 10;
    public const int QuestTricks = 11;
    public const int QuestPenaltyGoals = 12;
    public const int QuestPenaltyDefend = 13;
    public const int QuestDistance = 14;
    public const int QuestCleanSheetMatches = 15;
    public const int QuestHattricks = 16;
}
