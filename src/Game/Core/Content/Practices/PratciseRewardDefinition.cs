using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>Something that the player gets on the way through the practices.</summary>
public sealed record PratciseRewardDefinition
{
    public int Id { get; init; }
    /// <summary>The practice after which it is earned.</summary>
    public int Position { get; init; }

    [JsonIgnore] public string Title => Text("title");
    [JsonIgnore] public string Description => Text("desc");
    [JsonIgnore] public string DescriptionLong => Text("desclong");

    private string Text(string what) => Loc.Get($"pratcise_reward_{Id}_{what}");
}
