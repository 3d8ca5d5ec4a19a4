/*
 * Tells the kinds of career node apart; a node that sets no type is Unknown, the zero value.
 */
namespace Vantrel.Kickvale;

public enum CareerNodeType
{
    Unknown,
    Info,
    Interactive,
    Pratcise,
    Reward,
    Special,
}
