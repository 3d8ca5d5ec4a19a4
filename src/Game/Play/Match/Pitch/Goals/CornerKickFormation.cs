namespace Vantrel.Kickvale;

/// <summary>Where a team stands at a corner kick.</summary>
public sealed class CornerKickFormation : TeamPositionsBase;
