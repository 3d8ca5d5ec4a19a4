namespace Vantrel.Kickvale;

/// <summary>How a zone is spread out: over the grass, in the mouth of a goal, or in that of a mini goal.</summary>
public enum ZonePlane { Ground, Goal, MiniGoal }
