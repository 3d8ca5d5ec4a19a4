/*
 * Tells listeners of GameStats.StatUpdated what was counted; GameStats raises Pass and Shot.
 */
namespace Vantrel.Kickvale;

public enum GameStatType { Unknown, Pass, Shot, Tackle, SlideTackle, Distance, Trick, Aut, Corner }
