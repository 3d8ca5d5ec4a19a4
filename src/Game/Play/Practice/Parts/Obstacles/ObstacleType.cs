namespace Vantrel.Kickvale;

/// <summary>What a stretch of an obstacle course is made of.</summary>
public enum ObstacleType { None, Wall, Dummies, Cones, Slalom, Lava, Rotators, Coins, Minigoal, Gate }
