/*
 * Lists the outlines of badges, and Heraldry takes a text for a badge if its first word is one of
 * these names.
 */
namespace Vantrel.Kickvale;

public enum BadgeShape { Shield, Round, Crest, Kite, Hex }
