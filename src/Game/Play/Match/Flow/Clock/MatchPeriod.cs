namespace Vantrel.Kickvale;

/// <summary>Two halves and, if there has to be a winner, two periods of extra time. After that, only penalties are left.</summary>
public enum MatchPeriod { FirstHalf, SecondHalf, FirstOverTime, SecondOverTime, Over }
