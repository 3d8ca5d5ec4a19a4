namespace Vantrel.Kickvale;

/// <summary>What is being played. A save is a penalty at which the human keeps the goal.</summary>
public enum Moment { Open, Penalty, Save, Corner, FreeKick, GoalKick, ThrowIn }
