/*
 * Times its single pass between the rows just as SlidingRowsPlan does.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class PassCareer3Plan : SlidingRowsPlan;
