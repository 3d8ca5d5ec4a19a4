namespace Vantrel.Kickvale;

/// <summary>What kind of game a play scene plays.</summary>
public enum GameType { Unknown, QuickMatch, Season, Tournament, Pratcise, DailyChallenge, Copa, LoC, Euro, RealCareer, Qatar }
