namespace Vantrel.Kickvale;

public enum ObjectiveState { Running, Failed, Completed }
