/*
 * Plays tournaments one after another, each with the next nation. A step either begins a
 * tournament or simulates the open match of the player's team and hands the score to the progress
 * record. Once the playoff has ended, the winner's rank by rating among the sixteen teams is added
 * to a counter in the preferences, and Tell prints these counters after the last tournament.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

/// <summary>A hundred tournaments, one simulated match of the player's team per step.</summary>
public sealed class TournamentRun() : Competition(100)
{
    private static Preferences Notes => Host.Current.Storage.Preferences;
    private static TournamentProgress Tournament => ProgressManager.Instance.Get<TournamentProgress>();

    public override string Name => "tournament";
    /// <summary>
    /// How many matches a tournament takes depends on the results, so there is no fixed number. The
    /// huge value keeps the steps coming until the last tournament is over; then 0 ends them.
    /// </summary>
    public override int Steps => Begun < Length || !Tournament.PlayoffEnded ? int.MaxValue : 0;

    /// <summary>
    /// Includes the tournament that is still being played.
    /// </summary>
    private static int Begun { get => Notes.GetInt("tournaments"); set => Notes.SetInt("tournaments", value); }

    public override void Play(int step)
    {
        var tournament = Tournament;
        // Begun is tested first, so a fresh run starts a tournament without asking whether one has
        // ended.
        if (Begun == 0 || tournament.PlayoffEnded)
        {
            // The index is the count before it is raised: the first tournament takes nation 0 and
            // leaves Begun at 1.
            tournament.Begin(Database.Teams.Nations[Begun++ % Database.Teams.Nations.Length].ID, KitType.Home, 0);
            return;
        }
        int nation = tournament.TeamId, stage = tournament.GetStage(nation, open: true);
        var tie = tournament.GetMatch(stage, nation, open: true)!;
        // The team may stand on either side of the tie, so the opponent is whichever side it is
        // not. Passing the nation first makes my its goals.
        Utils.AutoPlayGame(nation, tie.FirstTeamId == nation ? tie.SecondTeamId : tie.FirstTeamId, out int my, out int their);
        tournament.ContinueProgress(stage, nation, my, their);
        // What follows runs once per tournament, in the step that ends it.
        if (!tournament.PlayoffEnded) return;
        // The sixteen teams by rating: the winner's position shows whether favourites win.
        int place = tournament.MatchesPerStage(0).SelectMany(match => new[] { match.FirstTeamId, match.SecondTeamId })
            .OrderByDescending(Strength).ToList().IndexOf(Winner);
        // Ranks count from 1: a win by the top-rated team, at index 0, goes to "winners of
        // strength 1".
        Notes.SetInt($"winners of strength {place + 1}", Notes.GetInt($"winners of strength {place + 1}") + 1);
        if (Begun % 25 == 0) Print();
    }

    public override void Tell()
    {
        Print();
        Say("\nWinners by their strength among the sixteen: "
            + string.Join(" ", Enumerable.Range(1, 16).Select(place => Notes.GetInt($"winners of strength {place}"))));
    }

    /// <summary>
    /// Relies on the final stage having exactly one tie; Single throws otherwise.
    /// </summary>
    private static int Winner => Tournament.MatchesPerStage(TournamentProgress.Final).Single().WinnerId;
    private static int Strength(int team) => Database.Teams.GetTeamById(team)!.Stats.Overall;

    private static void Print()
    {
        Say($"\nTournament {Begun}, played with {TablePrinter.NameOf(Tournament.TeamId)}");
        for (int stage = 0; stage <= TournamentProgress.Final; stage++)
        {
            Say();
            foreach (var tie in Tournament.MatchesPerStage(stage))
            {
                string results = string.Join("  ", tie.Games.Select(game => $"{game.HomeGoals}:{game.AwayGoals}{(game.Winner > 0 ? "p" : "")}"));
                Say($"  {TablePrinter.NameOf(tie.FirstTeamId),24} {results,-9} {TablePrinter.NameOf(tie.SecondTeamId),-24} {TablePrinter.NameOf(tie.WinnerId)}");
            }
        }
    }
}
