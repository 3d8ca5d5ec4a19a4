/*
 * Supplies the texts of a Qatar node, numbered by its unchanged Id, unlike LoCDefinition, which
 * subtracts 1. A node that isn't localized shows its Title as written, in capitals, and has a long
 * text only through its practice.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

public sealed class QatarDefinition : CupDefinition
{
    public const string QatarTitleLocFormat = "qatar_{0}_title";
    public const string QatarLongDescLocFormat = "qatar_{0}_long";

    public override Text LocalizedTitle => Text(Title, QatarTitleLocFormat, Id);
    public override Text LocalizedLongDescription => LongText(QatarLongDescLocFormat, Id);
}
