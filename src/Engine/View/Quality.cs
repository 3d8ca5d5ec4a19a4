namespace Vantrel.Engine.View;

/// <summary>How much work a picture may be. Shaders see it as the number QUALITY.</summary>
public enum Quality { Low, Medium, High }
