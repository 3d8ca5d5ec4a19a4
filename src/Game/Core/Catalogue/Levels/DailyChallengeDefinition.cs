/*
 * Builds a daily challenge's texts from its Id. A localized level 7 reads challenge_7_long, and
 * challenge_7_title only where its Title is empty.
 */
namespace Vantrel.Kickvale;

/// <summary>A level of the daily challenges.</summary>
public sealed class DailyChallengeDefinition : BaseChallengeDefinition
{
    public const string ChallengeTitleLocFormat = "challenge_{0}_title";
    public const string ChallengeLongDescLocFormat = "challenge_{0}_long";

    public override string LocalizedTitle => Text(Title, ChallengeTitleLocFormat, Id);
    public override string LocalizedLongDescription => LongText(ChallengeLongDescLocFormat, Id);
}
