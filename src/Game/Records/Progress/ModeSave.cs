using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The saved record of a mode in which the player chooses a kit.</summary>
public abstract class ModeSave : ProgressSave
{
    [JsonPropertyOrder(1)] public KitType KitType { get; set; }
    /// <summary>A shop kit, if the kit type is <see cref="KitType.Alternative"/>.</summary>
    [JsonPropertyOrder(2)] public int AlternativeKitId { get; set; }
    /// <summary>The player's team, in case the preference that stores it is lost.</summary>
    [JsonPropertyOrder(4)] public int TeamId { get; set; }
}
