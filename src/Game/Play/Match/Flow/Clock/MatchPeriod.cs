namespace Vantrel.Kickvale;

/// <summary>Two halves and, where somebody has to win, two more. Afterwards only penalties are left.</summary>
public enum MatchPeriod { FirstHalf, SecondHalf, FirstOverTime, SecondOverTime, Over }
