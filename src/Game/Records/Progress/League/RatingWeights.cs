namespace Vantrel.Kickvale;

/// <summary>The weights of a footballer's rating, by position.</summary>
/// <param name="CleanSheet">For a match without conceding.</param>
/// <param name="Conceded">For each goal conceded.</param>
/// <param name="TeamGoal">For each goal of his team, no matter who scored it.</param>
/// <param name="Save">For each save by his goalkeeper.</param>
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
