/*
 * Sorts the nodes of the basics career by skill, which CareerDatabase filters on; Unknown is zero,
 * hence the default.
 */
namespace Vantrel.Kickvale;

public enum BasicsPracticeType
{
    Unknown,
    Movement,
    Pass,
    Shoot,
    Kick,
    Defend,
    Trick,
    Special,
}
