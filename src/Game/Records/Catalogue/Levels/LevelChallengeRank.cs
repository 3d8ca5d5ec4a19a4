using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A star of a scored level: how good a run must be, and the coins it pays.</summary>
public sealed class LevelChallengeRank
{
    /// <summary>0 for what this rank pays everywhere.</summary>
    public int Reward { get; init; }
    [JsonPropertyName("threshold")] public int ButtonThreshold { get; init; }
    /// <summary>Counts with swipe controls; below 1 the same holds for both.</summary>
    [JsonPropertyName("altThreshold")] public int SwipeThreshold { get; init; }

    /// <summary>A time, a number of points or of attempts, as the level is scored.</summary>
    [JsonIgnore] public int Threshold => SwipeThreshold >= 1 && Settings.Swipe ? SwipeThreshold : ButtonThreshold;
}
