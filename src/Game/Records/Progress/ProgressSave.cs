using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>What a record of progress holds on the disk. Mark what no good file can lack with <see cref="JsonRequiredAttribute"/>.</summary>
public abstract class ProgressSave
{
    [JsonPropertyOrder(3)] public int Version { get; set; }

    /// <summary>Nothing is missing within its lists. A file of which that is not true counts as damaged.</summary>
    [JsonIgnore] public virtual bool IsWhole => true;
}
