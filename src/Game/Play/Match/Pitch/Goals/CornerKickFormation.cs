/*
 * Gives corner line-ups a type of their own; lookup is inherited.
 */
namespace Vantrel.Kickvale;

public sealed class CornerKickFormation : TeamPositionsBase;
