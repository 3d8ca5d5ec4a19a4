/*
 * Gives a Euro node its kind and its texts. A localized node 3 reads euro_3_long, and euro_3_title
 * only where Title is empty.
 */
namespace Vantrel.Kickvale;

public sealed class EuroDefinition : CupDefinition
{
    public const string EuroTitleLocFormat = "euro_{0}_title";
    public const string EuroLongDescLocFormat = "euro_{0}_long";

    public EuroNodeType EuroLevelType { get; init; }

    public override string LocalizedTitle => Text(Title, EuroTitleLocFormat, Id);
    public override string LocalizedLongDescription => LongText(EuroLongDescLocFormat, Id);
}
