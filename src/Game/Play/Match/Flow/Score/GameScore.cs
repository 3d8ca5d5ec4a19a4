using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>Keeps the score of a match, including shoot-out kicks, and shows it on the board in the corner.</summary>
public sealed class GameScore : Component
{
    private bool _isShootout;

    /// <summary>Goals of the first leg, which also count, from the perspective of this match's home and away sides.</summary>
    public (int Home, int Away)? FirstLeg { get; private set; }
    /// <summary>Goals of both legs; null in a single match.</summary>
    public (int Home, int Away)? Total => FirstLeg is var (home, away) ? (HomeScore + home, AwayScore + away) : null;
    public int HomeScore { get; private set; }
    public int AwayScore { get; private set; }
    public PenaltyAttempts HomePenalties { get; } = new(TeamSide.Home);
    public PenaltyAttempts AwayPenalties { get; } = new(TeamSide.Away);
    public ScoreBar? Board { get; private set; }

    public void SetTeams(TeamSign home, TeamSign away)
    {
        Board = HomePenalties.Board = AwayPenalties.Board = new(home, away);
        Board.Camera = Camera.Main;
        Board.SetParent(Object, keepWorld: false);
        UpdateScoreValue();
    }

    public void IncHomeScore(bool updateValue) => Inc(TeamSide.Home, updateValue);
    public void IncAwayScore(bool updateValue) => Inc(TeamSide.Away, updateValue);

    private void Inc(TeamSide side, bool updateValue)
    {
        if (side == TeamSide.Home) HomeScore++;
        else AwayScore++;
        if (!updateValue) return;
        UpdateScoreValue();
        Board?.Cheer(side);
    }

    public void ResetScore() => SetScore(0, 0);

    public void SetScore(int home, int away)
    {
        (HomeScore, AwayScore) = (home, away);
        UpdateScoreValue();
    }

    public void SetPrevMatchScore(int home, int away)
    {
        FirstLeg = (home, away);
        UpdateScoreValue();
    }

    public void UpdateScoreValue()
    {
        Board?.SetScore(HomeScore, AwayScore);
        // Shoot-out kicks don't count towards the aggregate score.
        if (!_isShootout && Total is var (home, away)) Board?.SetAggregate($"({home}-{away})");
    }

    public void SetPenaltyMode(bool on)
    {
        _isShootout = on;
        Board?.SetShootout(on);
    }

    public void ClearPenaltyAttempts()
    {
        HomePenalties.ClearAttempts();
        AwayPenalties.ClearAttempts();
    }
}
