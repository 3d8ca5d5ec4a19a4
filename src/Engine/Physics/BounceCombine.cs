namespace Vantrel.Engine.Physics;

/// <summary>How the bounciness of two materials is combined. If their rules differ, the stronger one applies.</summary>
public enum BounceCombine { Average, Maximum }
