namespace Vantrel.Kickvale;

/// <summary>Draws groups from pots. If possible, no group gets two teams of the same nationality.</summary>
internal sealed class TeamDrawBasket
{
    public TeamDrawBasketGroup[] Groups { get; init; } = [];
    /// <summary>A draw that has already been made.</summary>
    public int[] Default { get; init; } = [];

    public IEnumerable<int> DefaultDraw() => Default.Where(id => id > 0);

    /// <summary>The teams of the first pot, one per group in order, then those of the second, and so on.</summary>
    public IEnumerable<int> DrawTeams(int numGroups, int numTeams)
    {
        int[,] draw = new int[numTeams, numGroups];
        var drawn = new HashSet<int>();
        for (int group = 0; group < numGroups; group++)
        {
            var nationalities = new HashSet<int>();
            for (int basket = 0; basket < numTeams; basket++)
            {
                int[] teams = [.. Groups[basket].Teams];
                Utils.Reshuffle(teams);
                var left = teams.Where(id => !drawn.Contains(id)).ToArray();
                int team = left.FirstOrDefault(id => !nationalities.Contains(Nationality(id)), left[0]);
                draw[basket, group] = team;
                drawn.Add(team);
                nationalities.Add(Nationality(team));
            }
        }
        foreach (int team in draw) yield return team;
    }

    private static int Nationality(int teamId) => Database.Teams.GetTeamById(teamId)?.Nationality ?? 0;
}
