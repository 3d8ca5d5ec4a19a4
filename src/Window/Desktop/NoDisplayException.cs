namespace Vantrel.Window;

/// <summary>This machine has no display on which a window could open.</summary>
public sealed class NoDisplayException() : Exception("Kickvale needs a screen with OpenGL 3.3, and none can be opened here.");
