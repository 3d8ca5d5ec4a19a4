/*
 * Supplies the texts of a daily challenge, which Copa nodes can borrow as well. The inherited
 * helpers choose between the level's own key, a key built from its Id and plain text.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A level of the daily challenges.</summary>
public sealed class DailyChallengeDefinition : BaseChallengeDefinition
{
    public const string ChallengeTitleLocFormat = "challenge_{0}_title";
    public const string ChallengeLongDescLocFormat = "challenge_{0}_long";

    /// <summary>
    /// With Id 7, a localized level without a title of its own uses "challenge_7_title".
    /// </summary>
    public override Text LocalizedTitle => Text(Title, ChallengeTitleLocFormat, Id);
    /// <summary>
    /// The description of the level's practice comes first if it has one.
    /// </summary>
    public override Text LocalizedLongDescription => LongText(ChallengeLongDescLocFormat, Id);
}
