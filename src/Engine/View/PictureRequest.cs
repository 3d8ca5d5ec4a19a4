namespace Vantrel.Engine.View;

/// <summary>A picture that a camera is to take beside that of the window, such as a portrait.</summary>
public sealed record PictureRequest(Camera Camera, int Width, int Height, Action<Picture> Done);
