namespace Vantrel.Kickvale;

/// <summary>What is played in the running level.</summary>
public enum PratciseGameMode { Unknown, Normal, Corner, PenaltyAttacking, PenaltyDefending, FreeKick }
