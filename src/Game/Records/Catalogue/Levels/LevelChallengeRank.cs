using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A star of a scored level: the result it requires and the coins it pays.</summary>
public sealed class LevelChallengeRank
{
    /// <summary>0 for the standard reward of this rank.</summary>
    public int Reward { get; init; }
    [JsonPropertyName("threshold")] public int ButtonThreshold { get; init; }
    /// <summary>The threshold for gesture controls; less than 1 if it is the same for both.</summary>
    [JsonPropertyName("altThreshold")] public int SwipeThreshold { get; init; }

    /// <summary>A time, a score or a number of attempts, depending on how the level is ranked.</summary>
    [JsonIgnore] public int Threshold => SwipeThreshold >= 1 && Controls.InRun == PlayStyle.Gestures ? SwipeThreshold : ButtonThreshold;
}
