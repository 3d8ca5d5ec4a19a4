namespace Vantrel.Stage.Player;

/// <summary>What somebody plays with.</summary>
public enum Way { Keys, Mouse, Touch }
