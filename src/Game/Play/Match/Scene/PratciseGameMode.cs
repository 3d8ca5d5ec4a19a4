namespace Vantrel.Kickvale;

/// <summary>What is being played in the current level.</summary>
public enum PratciseGameMode { Unknown, Normal, Corner, PenaltyAttacking, PenaltyDefending, FreeKick }
