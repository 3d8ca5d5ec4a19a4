namespace Vantrel.Engine.Animation;

/// <summary>A property of one object: its initial value, and how to set it.</summary>
internal sealed record BoundProperty(float Rest, Action<float> Write);
