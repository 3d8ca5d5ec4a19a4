namespace Vantrel.Engine.Physics;

/// <summary>Ways in which a body may not move.</summary>
[Flags]
public enum FrozenAxes { None = 0, X = 1, Y = 2, Z = 4, Place = 7, TurnX = 8, TurnY = 16, TurnZ = 32, Turn = 56 }
