/*
 * Gives a champions' league node its kind and its texts, whose keys run one behind the Ids. The
 * localized node 1 reads champions_0_long.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A node of the champions' league. Its texts count from 0.</summary>
public sealed class LoCDefinition : CupDefinition
{
    public const string ChampionsTitleLocFormat = "champions_{0}_title";
    public const string ChampionsLongDescLocFormat = "champions_{0}_long";

    /// <summary>
    /// The attribute fixes the JSON key, whatever naming policy the reader uses.
    /// </summary>
    [JsonPropertyName("locLevelType")] public LoCNodeType LoCLevelType { get; init; }

    public override string LocalizedTitle => Text(Title, ChampionsTitleLocFormat, Id - 1);
    public override string LocalizedLongDescription => LongText(ChampionsLongDescLocFormat, Id - 1);
}
