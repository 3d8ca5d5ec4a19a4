namespace Vantrel.Kickvale;

/// <summary>Where a zone is: on the grass, in a goal mouth, or in that of a mini goal.</summary>
public enum ZonePlane { Ground, Goal, MiniGoal }
