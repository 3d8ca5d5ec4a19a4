/*
 * Aims at the lowest marked zone, as TargetShootCareerPlan does.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class TargetShootCareer4Plan : TargetShootCareerPlan;
