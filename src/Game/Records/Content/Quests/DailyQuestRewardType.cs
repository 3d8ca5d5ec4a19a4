/*
 * Tells what a stop on the reward track gives; None is the default.
 */
namespace Vantrel.Kickvale;

public enum DailyQuestRewardType { None, Coins, Kit }
