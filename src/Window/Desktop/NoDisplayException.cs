namespace Vantrel.Window;

/// <summary>This machine has no screen that a window could open on.</summary>
public sealed class NoDisplayException() : Exception("Kickvale needs a screen with OpenGL 3.3, and none can be opened here.");
