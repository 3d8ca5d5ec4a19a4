using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The saved form of a progress record. Mark members that every valid file contains with <see cref="JsonRequiredAttribute"/>.</summary>
public abstract class ProgressSave
{
    [JsonPropertyOrder(3)] public int Version { get; set; }

    /// <summary>Its lists have no missing entries. A file that fails this counts as damaged.</summary>
    [JsonIgnore] public virtual bool IsWhole => true;
}
