namespace Vantrel.Kickvale;

/// <summary>What a section of an obstacle course consists of.</summary>
public enum ObstacleType { None, Wall, Dummies, Cones, Slalom, Lava, Rotators, Coins, Minigoal, Gate }
