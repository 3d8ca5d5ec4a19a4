namespace Vantrel.Kickvale;

/// <summary>What is being played. A save is a penalty with the user in goal.</summary>
public enum Moment { Open, Penalty, Save, Corner, FreeKick, GoalKick, ThrowIn }
