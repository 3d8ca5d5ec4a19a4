using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Something that can be played on the training ground.</summary>
public sealed class PratciseDefinition
{
    private Sprite? _picture;

    public string Name { get; init; } = "";
    public int Id { get; init; }
    /// <summary>How hard it is, from 0 to 3.</summary>
    public int CategoryId { get; init; }
    /// <summary>The match situation in which it is played; 0 or below where it has a level of its own.</summary>
    public int MatchId { get; init; }
    public int NumObjectives { get; init; } = 3;
    public int NumAttempts { get; init; } = 10;
    /// <summary>The name of its level template.</summary>
    public string Data { get; init; } = "";
    /// <summary>The emblem in its pictures.</summary>
    [JsonPropertyName("image")] public string Emblem { get; init; } = "star";

    [JsonIgnore] public Sprite Image => _picture ??= Board.Sprite(CategoryId, Emblem);
    [JsonIgnore] public Sprite Logo => Image;

    [JsonIgnore] public Text Title => Text("title");
    [JsonIgnore] public Text Description => Text("desc");
    /// <summary>The texts of the career's level that plays it come first.</summary>
    [JsonIgnore] public Text DescriptionLong => Database.Career.GetCareerByPratcise(Id)?.LocalizedLongDescription ?? Text("desclong");
    [JsonIgnore] public Text DescriptionLongSwipe => Database.Career.GetCareerByPratcise(Id)?.LocalizedLongDescriptionSwipe ?? Text("desclong_swipe");

    private Text Text(string what) => Loc.Get($"pratcise_{Id}_{what}");
}
