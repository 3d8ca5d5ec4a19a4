namespace Vantrel.Kickvale;

/// <summary>How somebody goes: metres a second, the way he goes as seen from the way he faces (degrees to the right), how low he stands (0 to 1) and how far he leans into a turn (-1 left to 1 right).</summary>
public readonly record struct GaitStep(float Speed, float Heading = 0, float Crouch = 0, float Lean = 0);
