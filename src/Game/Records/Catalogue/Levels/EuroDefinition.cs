/*
 * Supplies the texts of a Euro node through the inherited helpers, with its Id as the number in
 * the key: node 3 gives "euro_3_title". The long text is taken from the node's practice if there
 * is one.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

public sealed class EuroDefinition : CupDefinition
{
    public const string EuroTitleLocFormat = "euro_{0}_title";
    public const string EuroLongDescLocFormat = "euro_{0}_long";

    public override Text LocalizedTitle => Text(Title, EuroTitleLocFormat, Id);
    public override Text LocalizedLongDescription => LongText(EuroLongDescLocFormat, Id);
}
