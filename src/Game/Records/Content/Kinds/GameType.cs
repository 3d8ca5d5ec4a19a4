namespace Vantrel.Kickvale;

/// <summary>The kind of game a play scene runs.</summary>
public enum GameType { Unknown, QuickMatch, Season, Tournament, Pratcise, DailyChallenge, Copa, LoC, Euro, RealCareer, Qatar }
