namespace Vantrel.Kickvale;

/// <summary>What kind of thing a zone belongs to. Used by levels and obstacle courses.</summary>
public enum CheckpointType { None, Minigoal, Gate, Coin, Cone, Panak }
