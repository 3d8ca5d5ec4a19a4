namespace Vantrel.Window;

/// <summary>This machine has no display on which a window could open.</summary>
/// <param name="missing">What the player can install or start to change that, if it is known.</param>
public sealed class NoDisplayException(string? missing = null) : Exception(missing == null
    ? "Kickvale needs a screen with OpenGL 3.3, and none can be opened here."
    : $"Kickvale can't open its window, because it needs {missing}.");
