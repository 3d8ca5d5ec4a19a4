namespace Vantrel.Kickvale;

/// <summary>Rates each player's match from 1 to 10.</summary>
internal static class PlayerRatings
{
    private const int Won = 1, Lost = 2;

    /// <summary>Adds the match to the players' statistics. Players without statistics are not rated.</summary>
    public static List<(SoccerPlayer Player, float Rating)> Rate(Game match, FinalScore result, Func<SoccerPlayer, PlayerStats?> figuresOf)
    {
        var ratings = new List<(SoccerPlayer, float)>();
        foreach (var player in match.AllPlayers)
        {
            if (player.PlayerDef is not { } entry || figuresOf(player) is not { } figures) continue;
            bool isHome = player.ParentTeam!.TeamSide == TeamSide.Home;
            var (own, others) = isHome ? (result.HomeScore, result.AwayScore) : (result.AwayScore, result.HomeScore);
            var played = match.MatchStats.StatsFor(entry.PlayerId);
            match.MatchStats.ApplyTo(figures);
            int end = own > others ? Won : own < others ? Lost : 0;
            ratings.Add((player, figures.AddRating(player.PositionType, end, others, own, played.Assists,
                played.Goals, GameStats.Instance?.Stats(player.ParentTeam.TeamSide).GetGkSavesTotal ?? 0)));
        }
        return ratings;
    }

    /// <summary>The best-rated player who didn't lose. If several are equal, the last one from the user's own club.</summary>
    public static int ManOfTheMatch(IEnumerable<(SoccerPlayer Player, float Rating)> ratings, FinalScore result, int club)
    {
        var (best, most) = (0, 0f);
        foreach (var (player, rating) in ratings)
        {
            var team = player.ParentTeam!;
            bool hasLost = team.TeamSide == TeamSide.Home ? result.HomeScore < result.AwayScore : result.AwayScore < result.HomeScore;
            if (!hasLost && (rating > most || (rating == most && team.ID == club))) (best, most) = (player.ID, rating);
        }
        return best;
    }
}
