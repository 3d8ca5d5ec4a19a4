namespace Vantrel.Kickvale;

/// <summary>What a weight is given for.</summary>
public enum RegionWeightType
{
    All, CurrentRegion, ActualRotation, RotationToTargetRegion, RotationToTeamWithBall, GoalRegion, NeighbouringRegion, MovementBoundaryRegion,
    BallBoundaryRegion, TeamCurrentRegion, TeamInFovCurrentRegion, TeamInFovNeighbouringRegion, TeamNeighbouringRegion, TeamFovRegion,
    EnemyCurrentRegion, EnemyNeighbouringRegion, EnemyFovRegion, EnemyWithoutBallDirectionRegion, EnemyOnTrajectory, MovingBallTrajectory,
    MovingBallRegion, StationaryBallRegion, EnemyGoalkeeperRegion, TargetNeighbouringRegion, EnemyToGoalieTrajectory, EnemyToBallTrajectory,
}
