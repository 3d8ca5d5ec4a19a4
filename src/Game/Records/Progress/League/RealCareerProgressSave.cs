using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The saved pyramid of the real career.</summary>
public sealed class RealCareerProgressSave : ModeSave
{
    /// <summary>Number of clubs promoted from and relegated from each league.</summary>
    public const int Movers = 3;

    /// <summary>Top league first.</summary>
    [JsonRequired] public RealCareerProgressLeague[] Leagues { get; set; } = [];
    /// <summary>The footballers of the player's league.</summary>
    public TeamStats[] Stats { get; set; } = [];
    /// <summary>By position, 0 to 3.</summary>
    public Dictionary<int, RealCareerSeasonObjectiveProgressItem> SeasonObjectives { get; set; } = [];
    public Dictionary<int, RealCareerSeasonObjectiveSimple> UsedSeasonObjectives { get; set; } = [];
    /// <summary>The league of the player's club; 1 is the top league.</summary>
    public int MyLeagueId { get; set; }
    /// <summary>What the season has paid so far: matches with all their bonuses, and objectives.</summary>
    public int EarnedCoins { get; set; }

    public override bool IsWhole => Leagues.Length > 0 && Array.TrueForAll(Leagues, league => league?.Teams.Contains(null!) == false) && !Stats.Contains(null!);

    public int LeaguesLength => Leagues.Length;
    public IEnumerable<RealCareerProgressLeague> AllLeagues => Leagues;
    public RealCareerProgressLeague? MyLeague => LeagueOf(MyLeagueId);
    /// <summary>Every club, top league first, each league in table order.</summary>
    public IEnumerable<RealCareerProgressTeam> AllTeams => Leagues.SelectMany(league => league.Teams);

    public IEnumerable<RealCareerProgressTeam> LeagueTeams(int leagueId) => LeagueOf(leagueId)?.Teams ?? [];
    public RealCareerProgressTeam? GetTeamById(int teamId) => AllTeams.RowOf(teamId);

    /// <summary>The club's position in its league, counted from 1; 0 if it is in none.</summary>
    public int GetPosition(int teamId) => Leagues.Select(league => league.Teams.PositionOf(teamId)).FirstOrDefault(place => place > 0);

    public void SortAll()
    {
        foreach (var league in Leagues) league.Sort();
    }

    /// <summary>Resets the figures of all footballers in the player's league.</summary>
    public void SetupTeamStats() => Stats = [.. LeagueTeams(MyLeagueId).Select(team => TeamStats.OfSquad(team.ClubId, GameType.RealCareer))];

    /// <summary>
    /// Promotes and relegates clubs between neighbouring leagues and resets all figures. The tables must be in their final order.
    /// </summary>
    public void NewSeasonReset(int myTeamId)
    {
        EarnedCoins = 0;
        foreach (var team in AllTeams) team.ResetStats();
        for (int i = 0; i + 1 < Leagues.Length; i++)
        {
            var (upper, lower) = (Leagues[i].Teams, Leagues[i + 1].Teams);
            for (int k = 0; k < Movers; k++) (upper[^(Movers - k)], lower[k]) = (lower[k], upper[^(Movers - k)]);
        }
        foreach (var league in Leagues)
        {
            foreach (var team in league.Teams) team.LeagueId = league.LeagueId;
            league.RandomizePositions(myTeamId);
        }
        MyLeagueId = GetTeamById(myTeamId)?.LeagueId ?? MyLeagueId;
        SetupTeamStats();
    }

    private RealCareerProgressLeague? LeagueOf(int id) => Array.Find(Leagues, league => league.LeagueId == id);
}
