namespace Vantrel.Kickvale;

/// <summary>
/// How a player moves: speed in metres per second, direction of movement relative to his facing (degrees to the right), how low he crouches
/// (0 to 1) and how far he leans into a turn (-1 left to 1 right).
/// </summary>
public readonly record struct GaitStep(float Speed, float Heading = 0, float Crouch = 0, float Lean = 0);
