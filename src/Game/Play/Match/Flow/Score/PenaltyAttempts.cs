namespace Vantrel.Kickvale.UI;

/// <summary>One side's shoot-out kicks, as shown in its row of markers.</summary>
public sealed class PenaltyAttempts(TeamSide side)
{
    private const char Goal = 'o', Miss = 'x';

    /// <summary>The board that shows them.</summary>
    public ScoreBar? Board { get; set; }
    /// <summary>"o" for a goal, "x" for a miss, in order.</summary>
    public string Kicks { get; private set; } = "";
    /// <summary>Number of kicks since the row was cleared.</summary>
    public int CurrentAttempt => Kicks.Length;

    /// <summary>This side kicks next.</summary>
    public void Await() => Set(Kicks, isNext: true);
    public void AddAttempt(bool success) => Set(Kicks + (success ? Goal : Miss), isNext: false);
    public void ClearAttempts() => Set("", isNext: false);

    private void Set(string kicks, bool isNext)
    {
        Kicks = kicks;
        Board?.SetKicks(side, kicks, isNext);
    }
}
