namespace Vantrel.Kickvale;

public enum BallEvent { Goal, BehindGoal, Out, AtRest }

/// <summary>Something that has happened to the ball. Each event is reported once, until the ball is taken or repositioned.</summary>
/// <param name="Goal">The goal it went into or past.</param>
/// <param name="Last">Its owner, or its last one.</param>
public readonly record struct BallReport(BallEvent What, Branka? Goal, BehindGoal? Behind, BallOwner? Last);
