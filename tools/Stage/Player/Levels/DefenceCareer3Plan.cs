/*
 * Lets LevelPlan.For find SlideTackle's play under this practice's name.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class DefenceCareer3Plan : SlideTackle;
