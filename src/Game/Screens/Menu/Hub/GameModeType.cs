namespace Vantrel.Kickvale.UI;

/// <summary>The modes that have a window in the menu.</summary>
public enum GameModeType { Unknown, Career_Basics, DailyChallenges, Copa, LOC, Euro, Debug, Season, Tournament, QuickMatch, RealCareer, Qatar, Training }
