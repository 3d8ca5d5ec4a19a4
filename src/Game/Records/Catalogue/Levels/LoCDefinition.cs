using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A node of the champions' league. Its texts count from 0.</summary>
public sealed class LoCDefinition : CupDefinition
{
    public const string ChampionsTitleLocFormat = "champions_{0}_title";
    public const string ChampionsLongDescLocFormat = "champions_{0}_long";

    public override Text LocalizedTitle => Text(Title, ChampionsTitleLocFormat, Id - 1);
    public override Text LocalizedLongDescription => LongText(ChampionsLongDescLocFormat, Id - 1);
}
