namespace Vantrel.Engine;

/// <summary>What the player holds in his hands.</summary>
public enum InputDevice { Mouse, Touch, Keyboard, Gamepad }
