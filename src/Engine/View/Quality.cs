namespace Vantrel.Engine.View;

/// <summary>How expensive rendering a frame may be. Shaders see it as the number QUALITY.</summary>
public enum Quality { Low, Medium, High }
