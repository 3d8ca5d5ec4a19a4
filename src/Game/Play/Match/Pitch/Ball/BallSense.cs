namespace Vantrel.Kickvale;

/// <summary>What currently detects the ball: goalkeepers' gloves, goals and lines.</summary>
[Flags]
public enum BallSense { None = 0, Gloves = 1, Goals = 2, Lines = 4, All = Gloves | Goals | Lines }
