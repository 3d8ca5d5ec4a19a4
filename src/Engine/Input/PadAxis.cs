namespace Vantrel.Engine;

/// <summary>The sticks of a gamepad, each from -1 to 1; up and right are positive.</summary>
public enum PadAxis { None, LeftX, LeftY, RightX, RightY }
