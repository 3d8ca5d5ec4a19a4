using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>One of the player's experience levels.</summary>
public sealed class LevelInfo
{
    public int LevelNum { get; init; }
    /// <summary>Points needed to reach the next level; 0 for the last.</summary>
    public int XpNeeded { get; init; }
    /// <summary>The key of the text that names what this level unlocks; may be empty.</summary>
    public string RewardKey { get; init; } = "";

    [JsonIgnore] public bool HasReward => RewardKey.Length > 0;
}
