using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Something that can be played on the training ground.</summary>
public sealed class PratciseDefinition
{
    private Sprite? _picture;

    public string Name { get; init; } = "";
    public int Id { get; init; }
    /// <summary>Difficulty, from 0 to 3.</summary>
    public int CategoryId { get; init; }
    /// <summary>The match situation it uses; 0 or less if it has a level of its own.</summary>
    public int MatchId { get; init; }
    public int NumObjectives { get; init; } = 3;
    public int NumAttempts { get; init; } = 10;
    /// <summary>The name of its level, which is its own name unless it is played as a match.</summary>
    public string Data { get => field.Length > 0 || MatchId > 0 ? field : Name; init; } = "";
    /// <summary>The emblem shown in its pictures.</summary>
    [JsonPropertyName("image")] public string Emblem { get; init; } = "star";

    [JsonIgnore] public Sprite Image => _picture ??= Board.Sprite(CategoryId, Emblem);

    [JsonIgnore] public Text Title => Text("title");
    [JsonIgnore] public Text Description => Text("desc");
    /// <summary>The texts of the career level that uses it take precedence.</summary>
    [JsonIgnore] public Text DescriptionLong => Database.Career.GetCareerByPratcise(Id)?.LocalizedLongDescription ?? Text("desclong");
    /// <summary>The same for players who use gestures. Only needed where the wording has to differ.</summary>
    [JsonIgnore]
    public Text DescriptionLongSwipe =>
        Database.Career.GetCareerByPratcise(Id)?.LocalizedLongDescriptionSwipe ?? Loc.GetFirst(KeyOf("desclong_swipe"), KeyOf("desclong"));

    private string KeyOf(string what) => $"pratcise_{Id}_{what}";
    private Text Text(string what) => Loc.Get(KeyOf(what));
}
