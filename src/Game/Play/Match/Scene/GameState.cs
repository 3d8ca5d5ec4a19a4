/*
 * Names the phases of a match, with Unknown as the default.
 */
namespace Vantrel.Kickvale;

public enum GameState { Unknown, MatchPreview, Kickoff, Match, PenaltyAttacking, PenaltyDefending, Corner, FreeKick, ThrowIn, BrankarKickIn }
