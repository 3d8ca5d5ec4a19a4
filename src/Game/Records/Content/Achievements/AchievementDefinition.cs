using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// An achievement in stages. One count runs through all of them: with the amounts 5, 10 and 20 the stages end at 5, 15 and 35.
/// </summary>
public sealed class AchievementDefinition : AchievementBaseDefinition
{
    public const string DescriptionLocFormat = "achiev_{0}_desc";

    private Sprite? _icon;

    public bool IsLocalized { get; init; } = true;
    /// <summary>The coins of each stage.</summary>
    public int[] RewardValues { get; init; } = [];
    /// <summary>What each stage asks for beyond the one before.</summary>
    public int[] Values { get; init; } = [];
    /// <summary>The emblem on its medal.</summary>
    [JsonPropertyName("icon")] public string IconEmblem { get; init; } = "star";

    [JsonIgnore] public Sprite Icon => _icon ??= Medals.Sprite(CategoryType, IconEmblem);
    [JsonIgnore] public string LocKey => string.Format(DescriptionLocFormat, Id);
    [JsonIgnore] public Text LocalizedDescription => IsLocalized ? Loc.Get(LocKey) : Capitals.Of(Name);

    [JsonIgnore] public int TotalStages => Values.Length;
    [JsonIgnore] public int MaxStage => Math.Max(0, TotalStages - 1);
    [JsonIgnore] public int TotalRewardValues => RewardValues.Length;

    /// <summary>The remote value that may change its rewards.</summary>
    public string GetRemoteRewardString() => $"achievement_{Id}";

    public int GetRewardValue(int stage) => RewardValues.ElementAtOrDefault(stage);

    /// <param name="total">The count at which the stage ends, rather than what it adds.</param>
    public int GetValue(int stage, bool total) =>
        stage < 0 || stage >= TotalStages ? 0 : total ? Values.Take(stage + 1).Sum() : Values[stage];

    /// <summary>What the player reads of an amount: distances count in metres and are shown in kilometres.</summary>
    public int Shown(int amount) => IsDistance ? amount / 1000 : amount;
    [JsonIgnore] public bool IsDistance => Id == Core.AchievementGeneralDistanceId;

    /// <summary>How many stages a count has finished.</summary>
    public int FinishedStages(int value)
    {
        int stage = 0;
        for (int end = 0; stage < TotalStages && (end += Values[stage]) <= value;) stage++;
        return stage;
    }

    /// <summary>The stage in which a count lies. One that just ends a stage still belongs to it.</summary>
    public int StageByValue(int value) => StageByValue(value, out _);

    /// <param name="complete">The count just ends the stage, or lies beyond all of them.</param>
    public int StageByValue(int value, out bool complete)
    {
        int finished = FinishedStages(value);
        complete = finished > 0 && (finished == TotalStages || GetValue(finished - 1, true) == value);
        return complete ? finished - 1 : finished;
    }

    /// <summary>How far a count has come in its stage; one that just ends a stage stands at the beginning of the next.</summary>
    public int StageProgressByValue(int value) => value - GetValue(Math.Min(FinishedStages(value), MaxStage) - 1, true);

    /// <summary>A stage was finished since the last claim.</summary>
    public bool IsClaimable(int claimedValue, int currentValue) => FinishedStages(currentValue) > FinishedStages(claimedValue);
}
