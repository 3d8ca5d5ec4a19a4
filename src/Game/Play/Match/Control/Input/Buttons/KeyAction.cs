using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Something that a key or a button of the gamepad does now.</summary>
/// <param name="Button">A button of <see cref="PlayKeys"/>, or one of its directions.</param>
/// <param name="IsHeld">Whether it only works, or works better, while the key is held.</param>
/// <param name="Sign">For actions whose label alone doesn't tell them apart; otherwise null.</param>
public sealed record KeyAction(string Button, Text Label, bool IsHeld = false, Icon? Sign = null);
