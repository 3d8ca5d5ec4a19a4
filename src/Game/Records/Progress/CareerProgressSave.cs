using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The saved record of the basics career.</summary>
public sealed class CareerProgressSave : ModeSave
{
    [JsonRequired] public Dictionary<int, CareerProgressNode> Progress { get; set; } = [];

    public override bool IsWhole => !Progress.ContainsValue(null!);
}
