namespace Vantrel.Kickvale.UI;

/// <summary>One side's shoot-out kicks, as shown in its row of markers.</summary>
public sealed class PenaltyAttempts(TeamSide side)
{
    private const char Goal = 'o', Miss = 'x';

    private string _kicks = "";

    /// <summary>The board that shows them.</summary>
    public ScoreBar? Board { get; set; }
    /// <summary>Number of kicks since the row was cleared.</summary>
    public int CurrentAttempt => _kicks.Length;

    /// <summary>This side kicks next.</summary>
    public void Await() => Set(_kicks, isNext: true);
    public void AddAttempt(bool success) => Set(_kicks + (success ? Goal : Miss), isNext: false);
    public void ClearAttempts() => Set("", isNext: false);

    private void Set(string kicks, bool isNext)
    {
        _kicks = kicks;
        Board?.SetKicks(side, kicks, isNext);
    }
}
