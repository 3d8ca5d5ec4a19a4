namespace Vantrel.Engine.Physics;

/// <summary>How the bounciness of two materials becomes one. Where they differ, the stronger rule holds.</summary>
public enum BounceCombine { Average, Maximum }
