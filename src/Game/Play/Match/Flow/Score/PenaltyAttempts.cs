namespace Vantrel.Kickvale.UI;

/// <summary>The kicks of one side in a shootout, as far as its row of markers goes.</summary>
public sealed class PenaltyAttempts(TeamSide side)
{
    private const char Goal = 'o', Miss = 'x';

    private string _kicks = "";

    /// <summary>Where they are shown.</summary>
    public ScoreBar? Board { get; set; }
    /// <summary>How many have been taken since the row was cleared.</summary>
    public int CurrentAttempt => _kicks.Length;

    /// <summary>This side kicks now.</summary>
    public void Await() => Set(_kicks, isNext: true);
    public void AddAttempt(bool success) => Set(_kicks + (success ? Goal : Miss), isNext: false);
    public void ClearAttempts() => Set("", isNext: false);

    private void Set(string kicks, bool isNext)
    {
        _kicks = kicks;
        Board?.SetKicks(side, kicks, isNext);
    }
}
