/*
 * Describes the reward for a practice and looks up its texts by its id on each access: the title
 * of reward 3 has the key pratcise_reward_3_title.
 */
using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A reward for completing practices.</summary>
public sealed record PratciseRewardDefinition
{
    public int Id { get; init; }
    /// <summary>The practice that earns it.</summary>
    public int Position { get; init; }

    [JsonIgnore] public Text Title => Text("title");
    [JsonIgnore] public Text Description => Text("desc");
    [JsonIgnore] public Text DescriptionLong => Text("desclong");

    private Text Text(string what) => Loc.Get($"pratcise_reward_{Id}_{what}");
}
