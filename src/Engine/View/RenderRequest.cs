namespace Vantrel.Engine.View;

/// <summary>An image that a camera should render in addition to the window's, such as a portrait.</summary>
public sealed record RenderRequest(Camera Camera, int Width, int Height, Action<Texture> Done);
