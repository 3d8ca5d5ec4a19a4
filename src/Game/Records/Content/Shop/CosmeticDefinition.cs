using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>An item sold by the shop or given for daily quests.</summary>
public sealed class CosmeticDefinition
{
    [JsonPropertyName("name")] public string EditorName { get; init; } = "";
    [JsonPropertyName("id")] public int ID { get; init; }
    /// <summary>The key of its name, or the name itself.</summary>
    public string CosmeticName { get; init; } = "";
    public CosmeticProductType Type { get; init; }
    /// <summary>In coins.</summary>
    public int Price { get; init; }
    /// <summary>The amount of energy in an energy pack.</summary>
    public int Amount { get; init; }
    public bool IsNew { get; init; }
    /// <summary>The kit, for kit products.</summary>
    public TeamJersey? Kit { get; init; }

    [JsonIgnore] public Text Name => CosmeticName.Length > 0 ? Loc.Get(CosmeticName, CosmeticName) : EditorName;
}
