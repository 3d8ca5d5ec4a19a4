using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A stop on the long way that every finished quest advances.</summary>
public sealed class DailyQuestRewardDefinition
{
    public string Name { get; init; } = "";
    public int Id { get; init; }
    public DailyQuestRewardType Type { get; init; }
    /// <summary>How many quests lead here from the stop before.</summary>
    public int Quests { get; init; }
    /// <summary>An exclusive kit of the shop.</summary>
    public int KitId { get; init; }
    public string Description { get; init; } = "";
    public bool IsLocalized { get; init; }

    [JsonIgnore] public Text LocalizedDescription => !IsLocalized ? Capitals.Of(Name) : Description.Length > 0 ? Loc.Get(Description) : "";
}
