namespace Vantrel.Engine.View;

/// <summary>One byte, four bytes or four floats per pixel.</summary>
public enum TextureFormat { Gray, Color, Floats }
