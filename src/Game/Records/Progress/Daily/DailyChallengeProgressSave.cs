using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public sealed class DailyChallengeProgressSave : ModeSave
{
    public DailyChallengeCycle? Cycle { get; set; }
    public DailyChallengeProgressLadder? Ladder { get; set; }
    /// <summary>The player's name on the ladder; empty until entered.</summary>
    [JsonRequired] public string PlayerName { get; set; } = "";
    /// <summary>Counted from 1.</summary>
    public int CycleNum { get; set; }
    /// <summary>The player's own points are doubled in this cycle.</summary>
    public bool DoubleRewards { get; set; }

    public override bool IsWhole => Cycle?.Items.Contains(null!) != true && Ladder?.Items.Contains(null!) != true;
}
