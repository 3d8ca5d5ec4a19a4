namespace Vantrel.Kickvale;

/// <summary>A recorded shot as its file stores it.</summary>
internal sealed record TrajectoryRow(float Angle, float Power, float Distance, float[][] X, float[][] Y);
