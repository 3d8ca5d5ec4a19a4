using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// An achievement in stages, with one count running through all of them: with the amounts 5, 10 and 20 the stages end at 5, 15 and 35.
/// </summary>
public sealed class AchievementDefinition : AchievementBaseDefinition
{
    public const string DescriptionLocFormat = "achiev_{0}_desc";

    private Sprite? _icon;

    public bool IsLocalized { get; init; } = true;
    /// <summary>The coins of each stage.</summary>
    public int[] RewardValues { get; init; } = [];
    /// <summary>The amount each stage requires on top of the previous one.</summary>
    public int[] Values { get; init; } = [];
    /// <summary>The emblem on its medal.</summary>
    [JsonPropertyName("icon")] public string IconEmblem { get; init; } = "star";

    [JsonIgnore] public Sprite Icon => _icon ??= Medals.Sprite(CategoryType, IconEmblem);
    [JsonIgnore] public string LocKey => string.Format(DescriptionLocFormat, Id);
    [JsonIgnore] public Text LocalizedDescription => IsLocalized ? Loc.Get(LocKey) : Capitals.Of(Name);

    [JsonIgnore] public int TotalStages => Values.Length;
    [JsonIgnore] public int MaxStage => Math.Max(0, TotalStages - 1);

    public int GetRewardValue(int stage) => RewardValues.ElementAtOrDefault(stage);

    /// <param name="total">Return the count at which the stage ends instead of the amount it adds.</param>
    public int GetValue(int stage, bool total) =>
        stage < 0 || stage >= TotalStages ? 0 : total ? Values.Take(stage + 1).Sum() : Values[stage];

    /// <summary>An amount as shown to the player: distances are counted in metres and shown in kilometres.</summary>
    public int Shown(int amount) => IsDistance ? amount / 1000 : amount;
    [JsonIgnore] public bool IsDistance => Id == Core.AchievementGeneralDistanceId;

    /// <summary>Number of stages that a count has finished.</summary>
    public int FinishedStages(int value)
    {
        int stage = 0;
        for (int end = 0; stage < TotalStages && (end += Values[stage]) <= value;) stage++;
        return stage;
    }

    /// <summary>The stage a count falls into. A count that exactly ends a stage still belongs to it.</summary>
    public int StageByValue(int value) => StageByValue(value, out _);

    /// <param name="complete">The count exactly ends the stage or is beyond the last one.</param>
    public int StageByValue(int value, out bool complete)
    {
        int finished = FinishedStages(value);
        complete = finished > 0 && (finished == TotalStages || GetValue(finished - 1, true) == value);
        return complete ? finished - 1 : finished;
    }

    /// <summary>A stage has been finished since the last claim.</summary>
    public bool IsClaimable(int claimedValue, int currentValue) => FinishedStages(currentValue) > FinishedStages(claimedValue);
}
