namespace Vantrel.Kickvale;

/// <summary>A match of the player's team in a cup. A match that is not won stays open and is replayed.</summary>
public sealed class CupMatchProgressNode : CupProgressNode
{
    public CupMatchStage Stage { get; set; }
    /// <summary>0 until it is known.</summary>
    public int EnemyTeamId { get; set; }
    public int MyScore { get; set; }
    public int TheirScore { get; set; }
    /// <summary>Decided on penalties; the score then includes one goal for the shoot-out.</summary>
    public bool WasShootout { get; set; }

    /// <summary>The goals from play, without the one for the shoot-out.</summary>
    public (int My, int Their) Goals => !WasShootout ? (MyScore, TheirScore) : Completed ? (MyScore - 1, TheirScore) : (MyScore, TheirScore - 1);

    public void SetScore(int myScore, int theirScore, bool wasShootout) =>
        (MyScore, TheirScore, WasShootout, WasPlayed) = (myScore, theirScore, wasShootout, true);
}
