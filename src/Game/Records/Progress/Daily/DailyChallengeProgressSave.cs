using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The saved daily challenges.</summary>
public sealed class DailyChallengeProgressSave : ModeSave
{
    public DailyChallengeCycle? Cycle { get; set; }
    public DailyChallengeProgressLadder? Ladder { get; set; }
    /// <summary>How the player calls himself on the ladder; empty until he says so.</summary>
    [JsonRequired] public string PlayerName { get; set; } = "";
    /// <summary>The first cycle is 1.</summary>
    public int CycleNum { get; set; }
    /// <summary>The player's own points count twice in this cycle.</summary>
    public bool DoubleRewards { get; set; }

    public override bool IsWhole => Cycle?.Items.Contains(null!) != true && Ladder?.Items.Contains(null!) != true;
}
