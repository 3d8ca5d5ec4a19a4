using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>An objective of the current season and its state.</summary>
public sealed class RealCareerSeasonObjectiveProgressItem
{
    /// <summary>Counted within its type.</summary>
    public int Id { get; set; }
    public RealCareerSeasonObjectiveType Type { get; set; }
    public bool Completed { get; set; }
    public bool Failed { get; set; }
    /// <summary>Its coins were paid.</summary>
    [JsonPropertyName("claimed")] public bool IsClaimed { get; set; }

    public bool IsOpen => !Completed && !Failed;
}
