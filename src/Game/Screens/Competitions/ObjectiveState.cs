namespace Vantrel.Kickvale;

/// <summary>A completed objective waits for its coins to be claimed.</summary>
internal enum ObjectiveState { Running, Failed, Completed, Claimed }
