namespace Vantrel.Kickvale;

/// <summary>A match of the player's team in a cup. One that he doesn't win stays open and is played again.</summary>
public sealed class CupMatchProgressNode : CupProgressNode
{
    public CupMatchStage Stage { get; set; }
    /// <summary>0 while it is not known.</summary>
    public int EnemyTeamId { get; set; }
    public int MyScore { get; set; }
    public int TheirScore { get; set; }
    /// <summary>Penalties decided it; the score then holds one goal for them.</summary>
    public bool WasShootout { get; set; }

    public void SetScore(int myScore, int theirScore, bool wasShootout) => (MyScore, TheirScore, WasShootout, WasPlayed) = (myScore, theirScore, wasShootout, true);
}
