using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A level of the player.</summary>
public sealed class LevelInfo
{
    public int LevelNum { get; init; }
    /// <summary>What has to be earned in it until the next one begins; 0 in the last.</summary>
    public int XpNeeded { get; init; }
    /// <summary>The text that names what reaching it unlocks; may be empty.</summary>
    public string RewardKey { get; init; } = "";

    [JsonIgnore] public bool HasReward => RewardKey.Length > 0;
}
