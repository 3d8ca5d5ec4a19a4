using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A stop on the reward track, which every claimed quest advances.</summary>
public sealed class DailyQuestRewardDefinition
{
    public string Name { get; set; } = "";
    public int Id { get; set; }
    public DailyQuestRewardType Type { get; set; }
    /// <summary>Number of quests needed to get here from the previous stop.</summary>
    public int Quests { get; set; }
    /// <summary>A kit that the shop does not sell.</summary>
    public int KitId { get; set; }
    public string Description { get; set; } = "";
    public bool IsLocalized { get; set; }

    [JsonIgnore] public Text LocalizedDescription => !IsLocalized ? Capitals.Of(Name) : Description.Length > 0 ? Loc.Get(Description) : "";
}
