/*
 * Gives the career's pages their shared access to the selected club, the save and the schedule.
 * The properties ask the managers again at each use, so pages hold no copies that could go stale.
 * Standings does no sorting: its table order is the order in which LeagueTeams returns the rows.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A page of the real career. Each shows the state of the records when it is opened.</summary>
internal abstract class CareerPage
{
    protected static Accent Accent => Accent.RealCareer;
    protected static RealCareerProgress Pyramid => ProgressManager.Instance.Get<RealCareerProgress>();
    protected static RealCareerSchedule Schedule => ProgressManager.Instance.Get<RealCareerSchedule>();
    protected static int Club => GameData.GetInt(Core.SelectedRealCareerTeamIDKey);
    protected static TeamDefinition Team(int id) => Database.Teams.GetTeamById(id)!;
    protected static string NameOf(int club) => GivenNames.ShortOf(Team(club));

    /// <summary>A league in table order.</summary>
    protected static Standing[] Standings(int league) => [.. Pyramid.Save!.LeagueTeams(league)
        .Select(row => new Standing(Team(row.ClubId), row.NumWins, row.NumDraws, row.NumLoses, row.GoalsForward, row.GoalsAgainst, FormOf(row.ClubId)))];

    public abstract Text Title { get; }

    public abstract RectTransform Build();

    public virtual void Leave() { }

    /// <summary>Newest last.</summary>
    protected static string FormOf(int club)
    {
        const int shown = 5;
        // Sorting by key before TakeLast leaves the newest match at the end. Result 1 is a win, 2
        // a loss and any other value a draw; an unknown club gives an empty string.
        return Pyramid.GetTeamById(club) is not RealCareerProgressTeam team ? "" :
            string.Concat(team.Matches.OrderBy(match => match.Key).TakeLast(shown)
                .Select(match => match.Value.MatchResult switch { 1 => 'W', 2 => 'L', _ => 'D' }));
    }
}
