namespace Vantrel.Stage.Player;

/// <summary>The input device.</summary>
public enum Way { Keys, Mouse, Touch, Pad }
