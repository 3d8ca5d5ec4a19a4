namespace Vantrel.Kickvale;

/// <summary>What notices the ball: gloves that reach it, goals that it goes into, lines that it crosses.</summary>
[Flags]
public enum BallSense { None = 0, Gloves = 1, Goals = 2, Lines = 4, All = Gloves | Goals | Lines }
