using Vantrel.Engine;

namespace Vantrel.Kickvale;

public sealed class RealCareerProgressLeague
{
    /// <summary>Possible starting positions of the player's club, counted from 0: in the middle, so that it never plays the season's first match.</summary>
    private const int FirstPlace = 3, LastPlace = 6;

    public RealCareerProgressLeague() { }
    public RealCareerProgressLeague(int leagueId, IEnumerable<int> clubs) =>
        (LeagueId, Teams) = (leagueId, [.. clubs.Select(club => new RealCareerProgressTeam(club, leagueId))]);

    /// <summary>1 is the top league.</summary>
    public int LeagueId { get; set; }
    /// <summary>In table order.</summary>
    public RealCareerProgressTeam[] Teams { get; set; } = [];

    public int Size => Teams.Length;

    public void Sort() => Teams.SortTable(new RealCareerProgressComparer());

    /// <summary>Starts a season, before the table has an order.</summary>
    public void RandomizePositions(int myTeamId)
    {
        Utils.Reshuffle<RealCareerProgressTeam>(Teams);
        int place = Teams.PositionOf(myTeamId) - 1;
        if (place is < 0 or (>= FirstPlace and <= LastPlace)) return;
        int middle = Math.Min(Chance.Range(FirstPlace, LastPlace + 1), Size - 1);
        (Teams[place], Teams[middle]) = (Teams[middle], Teams[place]);
    }
}
