namespace Vantrel.Engine.Physics;

/// <summary>Movements and rotations that are locked for a body.</summary>
[Flags]
public enum FrozenAxes { None = 0, X = 1, Y = 2, Z = 4, Place = 7, TurnX = 8, TurnY = 16, TurnZ = 32, Turn = 56 }
