namespace Vantrel.Kickvale;

/// <summary>A special set of rules.</summary>
public enum SpecialMode { None, MaxPower, RandomPower, BouncyBall, NoGoalies, FastPlayers }
