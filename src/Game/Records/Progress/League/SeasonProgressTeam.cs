/*
 * Holds one club's tally in a table. Only wins, losses, draws and goals are counted up; points,
 * matches and goal difference are computed from them on each read and so cannot disagree with
 * them.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A row of a table.</summary>
public class SeasonProgressTeam
{
    public SeasonProgressTeam() { }
    public SeasonProgressTeam(int clubId) => ClubId = clubId;

    /// <summary>0 for an empty row.</summary>
    public int ClubId { get; set; }
    public int NumWins { get; set; }
    public int NumLoses { get; set; }
    public int NumDraws { get; set; }
    public int GoalsForward { get; set; }
    public int GoalsAgainst { get; set; }
    [JsonIgnore] public int GroupNum { get; set; }

    /// <summary>
    /// For example, 2 wins, 1 draw and 4 losses give 3 * 2 + 1 = 7.
    /// </summary>
    public int NumPoints => 3 * NumWins + NumDraws;
    public int NumMatches => NumWins + NumLoses + NumDraws;
    public int GoalDiff => GoalsForward - GoalsAgainst;

    /// <summary>Adds a result. Fixtures of other teams are ignored.</summary>
    public virtual void ApplyGame(SeasonScheduleGame game)
    {
        // Neither WasPlayed nor an earlier call is checked: a result applied twice counts twice.
        if (game.HomeTeamId == ClubId) Count(game.HomeScore, game.AwayScore);
        else if (game.AwayTeamId == ClubId) Count(game.AwayScore, game.HomeScore);
    }

    private void Count(int own, int other)
    {
        if (own > other) NumWins++;
        else if (own < other) NumLoses++;
        else NumDraws++;
        GoalsForward += own;
        GoalsAgainst += other;
    }
}
