namespace Vantrel.Kickvale;

/// <summary>A team's positions at a corner kick.</summary>
public sealed class CornerKickFormation : TeamPositionsBase;
