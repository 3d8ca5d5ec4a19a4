namespace Vantrel.Kickvale;

// Settings for a team's template. Lengths are in units, with players five units tall; weights are those of the grid's cells.
public sealed partial class AiTestTeam
{
    // ---- The shape of the team -------------------------------------------------------------------------------------

    /// <summary>How far ahead of his position a player waits while a team-mate brings the ball forward.</summary>
    public float AttackerOffsetBase { get; init; } = 10;
    public float MidfielderOffsetBase { get; init; } = 7.5f;
    public float DefenderOffsetBase { get; init; } = 5;
    /// <summary>Defenders move inwards until the opponent on the ball is this far out on the wing.</summary>
    public float TurtleThreshold { get; init; } = 50;

    // ---- The way to attack -----------------------------------------------------------------------------------------

    /// <summary>How often an attack leans towards the wing where it begins.</summary>
    public float BallSide { get; init; } = 0.6f;
    /// <summary>Replaces FreedomWeight while the team passes the ball around.</summary>
    public float CalmFreedom { get; init; } = 110;
    /// <summary>Replaces <see cref="AiSkill.MostFreedom"/>, so that the ball goes to the team-mate with the most time.</summary>
    public float CalmMostFreedom { get; init; } = 1.6f;

    // ---- Passing options -------------------------------------------------------------------------------------------

    /// <summary>Maximum random bonus of a team-mate, drawn each time a player gets the ball.</summary>
    public int MostAppeal { get; init; } = 10;

    /// <summary>Seconds between two kicks by the team.</summary>
    public float ActionPause { get; init; } = 0.8f;
    public int TeammateWeightDefender { get; init; } = 25;
    public int TeammateWeightMidfielder { get; init; } = 25;
    public int TeammateWeightAttacker { get; init; } = 25;
    /// <summary>Penalty for a team-mate if an opponent can get to the ball first.</summary>
    public int BlockedPass { get; init; } = -100;
    /// <summary>How many seconds of a team-mate's freedom a long ball to him loses if the last two went to the same side.</summary>
    public float StaleCost { get; init; } = 1.5f;
    /// <summary>How far from a team-mate's feet a pass may land.</summary>
    public float PassLead { get; init; } = 4;
    /// <summary>Value of each second by which he reaches the ball before his marker, up to <see cref="AiSkill.MostFreedom"/>.</summary>
    public float FreedomWeight { get; init; } = 65;
    /// <summary>Value of each unit by which a pass takes the ball forward, or cost of each unit back, and the most units that count.</summary>
    public float UpWeight { get; init; } = 0.6f;
    public float MostUp { get; init; } = 30;
    /// <summary>How many cells around a team-mate count as his. Zero, since they would hide the opponent next to him.</summary>
    public int NeighbouringRegionsTeam { get; init; }
    public float TeammateTooCloseDistance { get; init; } = 35;
    public int DistanceFromBallOwner { get; init; } = 12;
    /// <summary>Extra weight of a team-mate right in front of goal, as a fraction of the number of columns.</summary>
    public float DistRegionMult { get; init; } = 0.5f;
    public int NeighbouringRegionFree { get; init; } = 10;

    public int EnemyWeightDefender { get; init; } = -55;
    public int EnemyWeightMidfielder { get; init; } = -50;
    public int EnemyWeightAttacker { get; init; } = -45;
    public int EnemyOnTeammateWeight { get; init; } = -15;
    public int NeighbouringRegionsEnemy { get; init; } = 2;
    public int GoalkeeperWeight { get; init; } = -25;
    public int BallWeight { get; init; } = 50;

    public int GoalWeight { get; init; } = 75;
    public int GoalWeightDecrease { get; init; } = 5;

    // ---- Marking ---------------------------------------------------------------------------------------------------

    /// <summary>How many seconds an opponent on the ball may stay unmarked.</summary>
    public float TeamForceMarkingTimeout { get; init; } = 6;
    public float MarkingStartDistanceToBall { get; init; } = 40;
    public float MarkingEndDistanceToBall { get; init; } = 45;
}
