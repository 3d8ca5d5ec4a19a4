/*
 * Runs the career in blocks of 19 steps, one block for each season. The first step of a block
 * begins the career or closes the old season and opens the next; the other 18 simulate the match
 * of Club in that round and pass the score to the schedule. Nothing is held in fields: the step
 * number and the progress records decide what happens, so a run can go on from any step.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

/// <summary>Five seasons of the real career. The matches of the player's club are simulated.</summary>
public sealed class CareerRun() : Competition(5)
{
    private const int Rounds = 18, Club = Kickvale.Core.RealCareerDefaultTeamID;

    private static RealCareerSchedule Schedule => ProgressManager.Instance.Get<RealCareerSchedule>();
    private static RealCareerProgress Pyramid => ProgressManager.Instance.Get<RealCareerProgress>();

    public override string Name => "career";
    public override int Steps => Length * (Rounds + 1);

    public override void Play(int step)
    {
        // Step 40 gives season 2 and round 2, as 40 = 2 * 19 + 2. Round 0 is the turn of the
        // season, not a match.
        var (season, round) = Math.DivRem(step, Rounds + 1);
        if (round > 0)
        {
            var game = Schedule.GetGameByRound(round)!;
            Utils.AutoPlayGame(game.HomeTeamId, game.AwayTeamId, out int home, out int away);
            // The goals are passed in home and away order, whichever of the two sides is Club.
            Schedule.ContinueProgress(round, Club, home, away, keepSides: true, isSkip: true);
        }
        else if (season == 0) Schedule.BeginCareer();
        else
        {
            // Has to come before StartNewSeason, while the records still hold the old season. The
            // last season has no such step; its tables come from the final call of Tell.
            Tell();
            Schedule.StartNewSeason(Club, out var turn);
            Say($"\nFrom league {turn.From} to league {turn.To} as number {turn.Place}; the board pays {turn.Coins} coins.");
        }
    }

    public override void Tell()
    {
        var save = Pyramid.Save!;
        // Judges the objectives first, so that the list below shows their present state.
        Pyramid.CheckCurrentSeasonObjectives(Club, Schedule.SeasonEnded);
        TablePrinter.Print("League 1", save.LeagueTeams(1), Club);
        TablePrinter.Print($"League {save.MyLeagueId}", save.LeagueTeams(save.MyLeagueId), Club);
        Say($"\n  most goals    {Best(player => player.Goals)}\n  most assists  {Best(player => player.Assists)}");
        foreach (var objective in Pyramid.AvailableSeasonObjectives)
        {
            var asked = Database.SeasonObjectives.GetSeasonObjectiveDefinition(objective.Type, objective.Id, activeOnly: false)!;
            Say($"  {(objective.Completed ? "reached" : objective.Failed ? "missed " : "open   ")}  {string.Format(asked.LocalizedDescription, asked.Value)}");
        }
        // The first team of a league is taken as its winner. MaxBy returns the earliest of equals,
        // so a winner that shares the highest rating still counts as the strongest.
        int favourites = save.AllLeagues.Count(league =>
            league.Teams[0].ClubId == league.Teams.MaxBy(team => Database.Teams.GetTeamById(team.ClubId)!.Stats.Overall)!.ClubId);
        Say($"  the strongest club won {favourites} of {save.LeaguesLength} leagues");
    }

    private static string Best(Func<PlayerStats, int> figure) =>
        Pyramid.GetBestPlayer(figure, out int score) is { } player
            ? $"{player.FirstName} {player.LastName}, {Database.Teams.GetTeamById(player.TeamId)!.Name}: {score}"
            : "nobody";
}
