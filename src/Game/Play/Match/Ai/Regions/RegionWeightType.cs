/*
 * Labels the parts of a cell's weight: Region casts each value to an index into its breakdown
 * array, whose length is the number of names, so the values must run from zero without gaps.
 */
namespace Vantrel.Kickvale;

/// <summary>The reason for a weight.</summary>
public enum RegionWeightType
{
    All, CurrentRegion, ActualRotation, RotationToTargetRegion, RotationToTeamWithBall, GoalRegion, NeighbouringRegion, MovementBoundaryRegion,
    BallBoundaryRegion, TeamCurrentRegion, TeamInFovCurrentRegion, TeamInFovNeighbouringRegion, TeamNeighbouringRegion, TeamFovRegion,
    EnemyCurrentRegion, EnemyNeighbouringRegion, EnemyFovRegion, EnemyWithoutBallDirectionRegion, EnemyOnTrajectory, MovingBallTrajectory,
    MovingBallRegion, StationaryBallRegion, EnemyGoalkeeperRegion, TargetNeighbouringRegion, EnemyToGoalieTrajectory, EnemyToBallTrajectory,
}
