/*
 * Checks a knockout tournament of 16 teams, in which three stages have two legs and the final a
 * single game. Begin enters the player's nation, and each ContinueProgress call reports one of its
 * games while the other ties are played alongside. The second test reopens the saved game to check
 * the outcome from storage.
 */
namespace Vantrel.Kickvale.Tests;

public sealed class TournamentTests : IDisposable
{
    private const int Nation = 104;

    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    private static TournamentProgress Begin()
    {
        var tournament = ProgressManager.Instance.Get<TournamentProgress>();
        Assert.True(tournament.Begin(Nation, KitType.Away, 0));
        return tournament;
    }

    [Fact]
    public void The_others_play_in_step_with_the_player()
    {
        using var host = _game.Start();
        var tournament = Begin();
        for (int stage = 0; stage < TournamentProgress.Final; stage++)
        {
            var ties = tournament.MatchesPerStage(stage).ToList();
            int own = ties.FindIndex(tie => tie.Has(Nation));
            // The number of ties halves with each stage: 8, 4, 2.
            Assert.Equal(8 >> stage, ties.Count);
            for (int leg = 0; leg < 2; leg++)
            {
                // Ties listed before the player's are already one game ahead when his leg is due;
                // his own and those after it wait for his result.
                Assert.Equal(ties.Select((_, place) => place < own ? leg + 1 : leg), ties.Select(tie => tie.GamesPlayed));
                Assert.True(tournament.ContinueProgress(stage, Nation, 1, 0));
            }
        }
        Assert.False(tournament.PlayoffEnded);
        Assert.True(tournament.ContinueProgress(TournamentProgress.Final, Nation, 2, 1, wonShootout: true));
        Assert.Equal((true, ResultType.Tournament, ResultType.Tournament), (tournament.PlayoffEnded, PlayResults.Finished, PlayResults.Reward));
        Assert.Equal((false, -1, 3), (tournament.HasLostMatch, tournament.GetStage(Nation, true), tournament.GetStage(Nation, false)));
        // Three stages of two legs and the final make 7 wins.
        Assert.Equal((7, 0, 0), tournament.RecordOf(Nation));
        Assert.False(tournament.ContinueProgress(TournamentProgress.Final, Nation, 1, 0));
    }

    /// <summary>
    /// The sum of both legs decides: 3-3 goes to the shoot-out, while 3-4 and 2-3 are defeats, the
    /// last without any shoot-out result.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 1, 2, true, true)]
    [InlineData(2, 1, 1, 3, false, false)]
    [InlineData(0, 3, 2, 0, null, false)]
    public void After_the_players_defeat_the_others_play_to_the_end(int my1, int their1, int my2, int their2, bool? wonShootout, bool goesOn)
    {
        using (_game.Start())
        {
            var tournament = Begin();
            tournament.ContinueProgress(0, Nation, my1, their1);
            tournament.ContinueProgress(0, Nation, my2, their2, wonShootout);
        }
        using (_game.Start())
        {
            var tournament = ProgressManager.Instance.Get<TournamentProgress>();
            Assert.Equal((goesOn ? 1 : -1, !goesOn, !goesOn), (tournament.GetStage(Nation, open: true), tournament.PlayoffEnded, tournament.HasLostMatch));
            Assert.Equal((goesOn ? ResultType.None : ResultType.Tournament, ResultType.None), (PlayResults.Finished, PlayResults.Reward));
            // Going on, the save holds 8 + 4 ties; after a defeat the remaining stages are played
            // out at once, which gives 8 + 4 + 2 + 1 = 15.
            Assert.Equal(goesOn ? 12 : 15, tournament.Save!.Matches.Count);
        }
    }
}
