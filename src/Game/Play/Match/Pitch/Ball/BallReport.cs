namespace Vantrel.Kickvale;

public enum BallEvent { Goal, BehindGoal, Out, AtRest }

/// <summary>What has become of the ball. Each thing is told once, until the ball is taken or put somewhere.</summary>
/// <param name="Goal">The goal that it went into or past.</param>
/// <param name="Last">Who has it, or had it last.</param>
public readonly record struct BallReport(BallEvent What, Branka? Goal, BehindGoal? Behind, BallOwner? Last);
