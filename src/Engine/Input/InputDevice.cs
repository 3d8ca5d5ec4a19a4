namespace Vantrel.Engine;

/// <summary>What the player uses to control the game.</summary>
public enum InputDevice { Mouse, Touch, Keyboard, Gamepad }
