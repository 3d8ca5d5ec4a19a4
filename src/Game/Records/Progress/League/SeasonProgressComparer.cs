namespace Vantrel.Kickvale;

/// <summary>The order of a season's table and of cup groups. Before the first match it is alphabetical.</summary>
internal sealed class SeasonProgressComparer : IComparer<SeasonProgressTeam>
{
    public int Compare(SeasonProgressTeam? x, SeasonProgressTeam? y)
    {
        if (x is not { ClubId: not 0 }) return 1;
        if (y is not { ClubId: not 0 }) return -1;
        int order = y.NumPoints.CompareTo(x.NumPoints);
        if (order == 0) order = y.NumMatches.CompareTo(x.NumMatches);
        if (order == 0) order = y.GoalDiff.CompareTo(x.GoalDiff);
        if (order == 0) order = y.GoalsForward.CompareTo(x.GoalsForward);
        return order != 0 || x.NumMatches + y.NumMatches > 0 ? order : CompareNames(x, y);
    }

    public static int CompareNames(SeasonProgressTeam x, SeasonProgressTeam y) => string.Compare(NameOf(x), NameOf(y), StringComparison.CurrentCulture);

    /// <summary>As the table shows it.</summary>
    private static string NameOf(SeasonProgressTeam row) => Database.Teams.GetTeamById(row.ClubId) is { } team ? GivenNames.ShortOf(team).Read() : "";
}
