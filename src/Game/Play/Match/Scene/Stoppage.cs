namespace Vantrel.Kickvale;

/// <summary>Why play has stopped.</summary>
public enum Stoppage { None, KickOff, ThrowIn, GoalKick, Corner, Goal, Whistle, Shootout }
