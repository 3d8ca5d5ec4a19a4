using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The saved record of a mode in which the player chooses a kit.</summary>
public abstract class ModeSave : ProgressSave
{
    [JsonPropertyOrder(1)] public KitType KitType { get; set; }
    /// <summary>A shop kit, if the kit type is <see cref="KitType.Alternative"/>.</summary>
    [JsonPropertyOrder(2)] public int AlternativeKitId { get; set; }
}
