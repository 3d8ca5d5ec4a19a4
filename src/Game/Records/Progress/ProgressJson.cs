/*
 * Gives the JSON serializer generated metadata for the listed save types and joins it with a
 * reflection-based resolver in one set of options.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Vantrel.Kickvale;

/// <summary>Generated readers and writers for all progress records. Without a line here, a record is slow the first time.</summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(AchievementProgressSave))]
[JsonSerializable(typeof(CareerProgressSave))]
[JsonSerializable(typeof(CosmeticsProgressSave))]
[JsonSerializable(typeof(CupProgressSave))]
[JsonSerializable(typeof(DailyChallengeProgressSave))]
[JsonSerializable(typeof(DailyQuestsProgressSave))]
[JsonSerializable(typeof(RealCareerProgressSave))]
[JsonSerializable(typeof(RealCareerScheduleSave))]
[JsonSerializable(typeof(SeasonProgressSave))]
[JsonSerializable(typeof(SeasonScheduleSave))]
[JsonSerializable(typeof(TeamCustomizationSave))]
[JsonSerializable(typeof(TournamentProgressSave))]
public sealed partial class ProgressJson : JsonSerializerContext
{
    /// <summary>
    /// Resolvers are asked in order: the generated metadata answers first, and reflection steps in
    /// for types it doesn't cover. Swapped, reflection would answer for the listed types too, and
    /// the generated metadata would go unused.
    /// </summary>
    public static readonly JsonSerializerOptions Format = SaveJson.With(JsonTypeInfoResolver.Combine(Default, new DefaultJsonTypeInfoResolver()));
}
