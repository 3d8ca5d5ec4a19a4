namespace Vantrel.Kickvale;

/// <summary>A completed objective waits for its coins to be claimed.</summary>
public enum ObjectiveState { Running, Failed, Completed, Claimed }
