namespace Vantrel.Kickvale;

/// <summary>What the user controls his players with: gestures on the pitch, the stick and buttons on the screen, keys or a gamepad.</summary>
public enum PlayStyle { Gestures, Buttons, Keys, Gamepad }
