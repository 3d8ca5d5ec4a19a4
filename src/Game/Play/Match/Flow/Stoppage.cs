namespace Vantrel.Kickvale;

/// <summary>Why play stands still.</summary>
public enum Stoppage { None, KickOff, ThrowIn, GoalKick, Corner, Goal, Whistle, Shootout }
