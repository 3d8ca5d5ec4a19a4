using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>What a button of the match does.</summary>
/// <param name="Tapped">What a short press does, if the label is what the button does while it is held.</param>
public readonly record struct ControlAction(Icon Sign, Text Label, Text Tapped = default);
