namespace Vantrel.Kickvale;

/// <summary>The order of a real career league. It never ranks two clubs as equal.</summary>
internal sealed class RealCareerProgressComparer : IComparer<RealCareerProgressTeam>
{
    public int Compare(RealCareerProgressTeam? x, RealCareerProgressTeam? y) => Rank(y).CompareTo(Rank(x));

    private static (int, int, int, int, int) Rank(RealCareerProgressTeam? team) =>
        team == null ? default : (team.NumPoints, team.GoalDiff, team.GoalsForward, team.NumMatches, -team.ClubId);
}
