namespace Vantrel.Kickvale;

/// <summary>Simulated matches that need a winner.</summary>
public static class Knockout
{
    /// <summary>Number of attempts to simulate a match with a winner before one is drawn at random.</summary>
    private const int MaxReplays = 10;

    /// <summary>
    /// Simulates round after round, with neighbours meeting, up to the final. The player's own matches are left open and assumed to be
    /// won, because a lost match is replayed.
    /// </summary>
    public static List<SeasonScheduleGame[]> Play(int[] teams, int myTeam, bool isDrawnEachRound)
    {
        var rounds = new List<SeasonScheduleGame[]>();
        while (teams.Length > 1)
        {
            var games = teams.Chunk(2).Select(pair => new SeasonScheduleGame(0, pair[0], pair[1])).ToArray();
            foreach (var game in games)
            {
                if (!game.Has(myTeam)) Decide(game);
            }
            rounds.Add(games);
            teams = [.. games.Select(game => game.Has(myTeam) ? myTeam : WinnerOf(game))];
            if (isDrawnEachRound) Utils.Reshuffle<int>(teams);
        }
        return rounds;
    }

    public static int WinnerOf(SeasonScheduleGame game) => game.HomeScore > game.AwayScore ? game.HomeTeamId : game.AwayTeamId;

    /// <summary>Returns two different numbers.</summary>
    public static (int A, int B) ShootOut()
    {
        int a = Utils.RandomPenaltyScore(), b = Utils.RandomPenaltyScore();
        for (int i = 0; a == b && i < MaxReplays; i++) (a, b) = (Utils.RandomPenaltyScore(), Utils.RandomPenaltyScore());
        return a == b ? (a + 1, b) : (a, b);
    }

    private static void Decide(SeasonScheduleGame game)
    {
        int home = 0, away = 0;
        for (int i = 0; home == away && i < MaxReplays; i++) Utils.AutoPlayGame(game.HomeTeamId, game.AwayTeamId, out home, out away);
        if (home == away)
        {
            var (a, b) = ShootOut();
            if (a > b) home++;
            else away++;
        }
        game.SetScore(home, away);
    }
}
