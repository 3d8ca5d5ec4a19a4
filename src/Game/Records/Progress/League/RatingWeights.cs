namespace Vantrel.Kickvale;

/// <summary>What counts for a footballer's rating, by his line.</summary>
/// <param name="CleanSheet">For a match without a goal against his team.</param>
/// <param name="Conceded">For each goal against it.</param>
/// <param name="TeamGoal">For each goal of his team, whoever scored.</param>
/// <param name="Save">For each save of his goalkeeper.</param>
internal readonly record struct RatingWeights(float CleanSheet, float Conceded, float TeamGoal, float Assist, float Goal, float Save)
{
    public static RatingWeights Of(TeamPositionType role) => role switch
    {
        TeamPositionType.Goalkeeper => new(1, -0.5f, 0.15f, 1, 1, 0.1f),
        TeamPositionType.Defender => new(0.75f, -0.4f, 0.25f, 0.25f, 0.5f, 0),
        TeamPositionType.Midfielder => new(0.5f, -0.3f, 0.35f, 0.5f, 0.4f, 0),
        TeamPositionType.Attacker => new(0.25f, -0.2f, 0.4f, 0.5f, 0.75f, 0),
        _ => default,
    };
}
