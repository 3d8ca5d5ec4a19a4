using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A tie between two teams: two legs or, in the final, a single match.</summary>
public sealed class TournamentProgressMatch : IScheduledGame
{
    /// <summary>0 for the round of 16, 3 for the final.</summary>
    public int Stage { get; set; }
    [JsonPropertyName("firstTeamID")] public int FirstTeamId { get; set; }
    [JsonPropertyName("secondTeamID")] public int SecondTeamId { get; set; }
    public TournamentProgressMatchResult? FirstGame { get; set; }
    public TournamentProgressMatchResult? SecondGame { get; set; }
    public bool HasTwoMatches { get; set; }

    public int Round => Stage;
    public int HomeTeamId => FirstTeamId;
    public int AwayTeamId => SecondTeamId;

    public int GamesPlayed => SecondGame != null ? 2 : FirstGame != null ? 1 : 0;
    public bool WasPlayed => GamesPlayed == (HasTwoMatches ? 2 : 1);
    public IEnumerable<TournamentProgressMatchResult> Games => new[] { FirstGame, SecondGame }.OfType<TournamentProgressMatchResult>();

    /// <summary>0 while undecided. Away goals have no extra weight.</summary>
    public int WinnerId
    {
        get
        {
            if (!WasPlayed) return 0;
            int lead = (SecondGame ?? FirstGame)!.Winner switch { 1 => 1, 2 => -1, _ => Games.Sum(game => game.HomeGoals - game.AwayGoals) };
            return lead > 0 ? FirstTeamId : lead < 0 ? SecondTeamId : 0;
        }
    }

    public bool Has(int team) => team == FirstTeamId || team == SecondTeamId;

    /// <summary>Records the next leg. If the tie is level afterwards, it is decided on penalties.</summary>
    /// <param name="winner">1 or 2 if that team won a shoot-out.</param>
    public void AddResult(int home, int away, int winner = 0)
    {
        if (WasPlayed) return;
        Set(new(home, away, winner));
        if (!WasPlayed || WinnerId != 0) return;
        var (a, b) = Knockout.ShootOut();
        if (SecondGame != null) SecondGame = null;
        else FirstGame = null;
        Set(a > b ? new(home + 1, away, 1) : new(home, away + 1, 2));
    }

    private void Set(TournamentProgressMatchResult result)
    {
        if (FirstGame == null) FirstGame = result;
        else SecondGame = result;
    }
}
