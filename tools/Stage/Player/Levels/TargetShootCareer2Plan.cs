/*
 * Leads the moving target exactly as ShootingCareer3Plan does.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class TargetShootCareer2Plan : ShootingCareer3Plan;
