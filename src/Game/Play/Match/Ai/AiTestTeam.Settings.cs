namespace Vantrel.Kickvale;

// What a team's template may set. Lengths are units, of which a man is five tall; weights are those of the grid's cells.
public sealed partial class AiTestTeam
{
    // ---- The shape of the team -------------------------------------------------------------------------------------

    /// <summary>How far before his place somebody waits while a team-mate comes with the ball.</summary>
    public float AttackerOffsetBase { get; init; } = 10;
    public float MidfielderOffsetBase { get; init; } = 7.5f;
    public float DefenderOffsetBase { get; init; } = 5;
    /// <summary>Defenders move inwards until the carrier is so far out on the wing.</summary>
    public float TurtleThreshold { get; init; } = 50;

    // ---- What the carrier plays to ---------------------------------------------------------------------------------

    /// <summary>Seconds between two kicks of the team.</summary>
    public float ActionPause { get; init; } = 0.8f;
    public int TeammateWeightDefender { get; init; } = 25;
    public int TeammateWeightMidfielder { get; init; } = 25;
    public int TeammateWeightAttacker { get; init; } = 25;
    /// <summary>What a team-mate is worth less when an opponent stands so near beside the way to him.</summary>
    public int BlockedPass { get; init; } = -60;
    public float Lane { get; init; } = 4;
    /// <summary>A pass may come down so far from a team-mate's feet.</summary>
    public float PassLead { get; init; } = 4;
    /// <summary>What each second is worth by which he is at the ball before his marker, and the most seconds that count.</summary>
    public float FreedomWeight { get; init; } = 65;
    public float MostFreedom { get; init; } = 0.8f;
    /// <summary>So many cells round a team-mate count as his. None: they would hide the opponent beside him.</summary>
    public int NeighbouringRegionsTeam { get; init; }
    public float TeammateTooCloseDistance { get; init; } = 35;
    public int DistanceFromBallOwner { get; init; } = 12;
    /// <summary>The share of the pitch's columns that a team-mate right before the goal is worth more.</summary>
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

    /// <summary>An attacker passes when an opponent is so near; others sooner.</summary>
    public int ForcePassMinSqrDist { get; init; } = 3;

    // ---- Marking ---------------------------------------------------------------------------------------------------

    /// <summary>How much an opponent threatens right before the own goal, and how much more with the ball.</summary>
    public int BaseMaxThreat { get; init; } = 60;
    public int BallThreat { get; init; } = 40;
    /// <summary>Seconds for which a carrier may stay unmarked.</summary>
    public float TeamForceMarkingTimeout { get; init; } = 6;
    public float MarkingStartDistanceToBall { get; init; } = 40;
    public float MarkingEndDistanceToBall { get; init; } = 45;
}
