namespace Vantrel.Kickvale;

/// <summary>What a zone belongs to. Levels and obstacle courses ask for it.</summary>
public enum CheckpointType { None, Minigoal, Gate, Coin, Cone, Panak }
