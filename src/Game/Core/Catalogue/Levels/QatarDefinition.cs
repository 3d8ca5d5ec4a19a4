/*
 * Gives a Qatar node its kind and its texts. A localized node 3 reads qatar_3_long, and
 * qatar_3_title only where Title is empty.
 */
namespace Vantrel.Kickvale;

public sealed class QatarDefinition : CupDefinition
{
    public const string QatarTitleLocFormat = "qatar_{0}_title";
    public const string QatarLongDescLocFormat = "qatar_{0}_long";

    public QatarNodeType QatarLevelType { get; init; }

    public override string LocalizedTitle => Text(Title, QatarTitleLocFormat, Id);
    public override string LocalizedLongDescription => LongText(QatarLongDescLocFormat, Id);
}
