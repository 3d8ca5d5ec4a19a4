namespace Vantrel.Kickvale;

/// <summary>The order of a real career league. It never ranks two clubs as equal. Before the first match it is alphabetical.</summary>
internal sealed class RealCareerProgressComparer : IComparer<RealCareerProgressTeam>
{
    public int Compare(RealCareerProgressTeam? x, RealCareerProgressTeam? y)
    {
        int order = Rank(y).CompareTo(Rank(x));
        if (order != 0 || x == null || y == null) return order;
        if (x.NumMatches == 0) order = SeasonProgressComparer.CompareNames(x, y);
        return order != 0 ? order : x.ClubId.CompareTo(y.ClubId);
    }

    private static (int, int, int, int) Rank(RealCareerProgressTeam? team) =>
        team == null ? default : (team.NumPoints, team.GoalDiff, team.GoalsForward, team.NumMatches);
}
