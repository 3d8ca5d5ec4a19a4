using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>What a button of the match does.</summary>
public readonly record struct ControlAction(Icon Sign, Text Label);
