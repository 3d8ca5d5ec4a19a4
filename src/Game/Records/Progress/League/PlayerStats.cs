using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A footballer's figures in a competition.</summary>
public sealed class PlayerStats
{
    private const float Best = 10, Worst = 1;

    public PlayerStats() { }
    public PlayerStats(int playerId) => PlayerId = playerId;

    public int PlayerId { get; set; }
    public int MatchesPlayed { get; set; }
    public int Goals { get; set; }
    public int Assists { get; set; }
    public int Hattricks { get; set; }
    [JsonPropertyName("avgRating")] public float AverageRating { get; set; }
    public int OwnGoals { get; set; }

    /// <summary>Counts a match and what he did in it.</summary>
    public void AddMatchStats(int goals, int assists, int ownGoals)
    {
        MatchesPlayed++;
        Goals += goals;
        Assists += assists;
        OwnGoals += ownGoals;
        Hattricks += goals / 3;
    }

    /// <summary>Rates his match and updates his average. The match must have been counted before.</summary>
    /// <param name="matchResult">1 for a win, 2 for a defeat.</param>
    /// <param name="gkSaves">Saves by his team's goalkeeper.</param>
    public float AddRating(TeamPositionType role, int matchResult, int teamGA, int teamGF, int playerAssists, int playerGoals, int gkSaves)
    {
        if (MatchesPlayed == 0) return Worst;
        var worth = RatingWeights.Of(role);
        float rating = matchResult switch { 1 => 6, 2 => 2, _ => 4 };
        if (teamGA == 0) rating += worth.CleanSheet;
        rating += teamGA * worth.Conceded + teamGF * worth.TeamGoal + playerAssists * worth.Assist + playerGoals * worth.Goal + gkSaves * worth.Save;
        rating = Rounded(Math.Clamp(rating, Worst, Best));
        AverageRating = MatchesPlayed < 2 ? rating : Rounded((rating + AverageRating * (MatchesPlayed - 1)) / MatchesPlayed);
        return rating;
    }

    private static float Rounded(float rating) => MathF.Round(rating * 1000) / 1000;
}
