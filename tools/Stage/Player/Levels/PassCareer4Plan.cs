/*
 * Uses SlidingRowsPlan's timing and pass without any change.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class PassCareer4Plan : SlidingRowsPlan;
